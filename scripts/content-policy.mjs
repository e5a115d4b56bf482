import { readFileSync, writeFileSync } from 'node:fs';

/** What the map service asks of pages with a strict policy. */
const mapService = {
  'script-src': ["'unsafe-eval'", 'blob:'],
  'worker-src': ['blob:'],
  'frame-src': ['https://*.google.com'],
  'font-src': ['https://fonts.gstatic.com'],
  'style-src': ['https://fonts.googleapis.com'],
  'connect-src': [
    'https://*.googleapis.com',
    'https://*.gstatic.com',
    'https://*.google.com',
    'data:',
    'blob:',
  ],
};

/** The pages' own origin. On Apple's phones the shell has a scheme that not every version counts in. */
const own = ["'self'", 'capacitor://localhost'];

const createSources = ({ marvoHost, marvoApiHost, marvoAPIImageDomain, chat, googleMapsKey }) => {
  const origins = (...addresses) => [
    ...own,
    ...new Set(addresses.map((address) => new URL(address).origin)),
  ];
  const sources = {
    'default-src': own,
    // Components bring their styles with them.
    'style-src': [...own, "'unsafe-inline'"],
    'font-src': [...own, 'data:'],
    // Agents keep the pictures of their rooms wherever they like.
    'img-src': [
      ...origins(marvoAPIImageDomain, marvoApiHost, marvoHost),
      'https:',
      'data:',
      'blob:',
    ],
    'connect-src': origins(marvoApiHost, marvoHost, chat.endpoint),
    'frame-src': origins(marvoHost),
    'form-action': ["'none'"],
  };
  sources['script-src'] = ['capacitor:'];
  if (!googleMapsKey) return sources;
  for (const [directive, added] of Object.entries(mapService)) {
    sources[directive] = [...(sources[directive] ?? []), ...added];
  }
  return sources;
};

/**
 * Completes the policy of a built start page. Angular's build knows the app's own scripts and lets
 * no others run; the settings know the servers that the app may ask and show pictures of.
 */
export const completePolicy = (folder, settings) => {
  const file = `${folder}/index.html`;
  const page = readFileSync(file, 'utf8');
  const { 'script-src': scripts = [], ...sources } = createSources(settings);
  const added = Object.entries(sources).map((directive) => directive.flat().join(' '));
  const completed = page.replace(
    /(http-equiv="Content-Security-Policy" content=")script-src ([^"]+)"/,
    (_, start, policy) =>
      `${start}${['script-src', ...scripts, policy].join(' ')}${added.join(';')}"`,
  );
  if (completed === page) throw new Error(`${file} has no content security policy.`);
  writeFileSync(file, completed);
};
