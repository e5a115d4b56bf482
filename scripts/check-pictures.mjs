// Fails where app code names a picture that isn't there: nothing else would tell before somebody
// sees the gap on a screen. Part of `npm run lint`.
import { readdirSync, readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

const src = fileURLToPath(new URL('../src/', import.meta.url));
const files = readdirSync(src, { recursive: true }).map((file) => file.replaceAll('\\', '/'));
const pictures = files.filter((file) => /^assets\/\w+\/img\/.*\.\w+$/.test(file));

// Some names are put together. An address may have holes, and may end where its text ends; a file's
// name alone, with or without its ending, may belong to any folder.
const hole = /\$\{[^}]*\}|\{\{[^}]*\}\}/;
const address = new RegExp(`assets/\\w+/img/(?:${hole.source}|[\\w./-])*`, 'g');
const fileName = /(?<=['"`])(?:img|icon|logo)_[\w-]+(?:\.\w+)?(?=['"`])/g;

const escape = (text) => text.replace(/[.]/g, '\\.');
const isThere = (name) => {
  const start = name.startsWith('assets/') ? '^' : '/';
  const end = /\.\w+$/.test(name) ? '$' : '';
  const pattern = new RegExp(start + name.split(hole).map(escape).join('[^/]*') + end);
  return pictures.some((picture) => pattern.test(picture));
};

const faults = files
  .filter((file) => /\.(ts|html|css)$/.test(file) && !file.endsWith('.spec.ts'))
  .flatMap((file) => {
    const code = readFileSync(src + file, 'utf8');
    return [...code.matchAll(address), ...code.matchAll(fileName)]
      .filter(([name]) => !isThere(name))
      .map(
        ({ 0: name, index }) => `src/${file}:${code.slice(0, index).split('\n').length}: ${name}`,
      );
  });

if (faults.length) {
  console.error(`Pictures that are named but not there:\n${faults.join('\n')}`);
  process.exit(1);
}
