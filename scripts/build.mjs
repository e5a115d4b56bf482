// Builds the app: node scripts/build.mjs local|test|production|made-up [further options of `ng build`]
import { spawnSync } from 'node:child_process';
import { existsSync, globSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { completePolicy } from './content-policy.mjs';
import { completeLicences } from './licences.mjs';
import { findTooNew, oldestWebViews } from './oldest-web-views.mjs';
import { localSettings, madeUpSettings, productionSettings } from './production-settings.mjs';

const builds = {
  local: { settings: localSettings() },
  test: { settings: localSettings() },
  production: productionSettings(),
  // Shows that production builds, in a folder that nobody takes for one to deploy.
  'made-up': { settings: madeUpSettings() },
};
const [build = 'production', ...options] = process.argv.slice(2);
const stop = (message) => {
  console.error(message);
  process.exit(1);
};
if (!(build in builds)) {
  stop(`There is no build "${build}": name one of ${Object.keys(builds).join(', ')}.`);
}
const { settings, missing = [] } = builds[build];
if (missing.length) {
  stop(
    `The production build lacks ${missing.map(({ path, variable }) => `"${path}" (${variable})`).join(', ')}: ` +
      'set the variables, or write settings.production.json like src/environments/local.settings.json.',
  );
}
const isProduction = build === 'production' || build === 'made-up';
if (isProduction) options.push('--define', `productionSettings=${JSON.stringify(settings)}`);
const configuration = build === 'made-up' ? 'production,made-up' : build;
const folder = `dist/${build}`;

/**
 * Lets the browser compile all functions of a script while it loads it, beside the page's own thread,
 * instead of each at its first call. Most pages load while the phone is idle: a tap finds them ready.
 */
const compileEarly = () => {
  for (const name of readdirSync(folder).filter((name) => name.endsWith('.js'))) {
    const file = `${folder}/${name}`;
    // Whoever wants to find the lines of the source has them moved by none.
    if (existsSync(`${file}.map`)) continue;
    writeFileSync(file, `//# allFunctionsCalledOnLoad\n${readFileSync(file, 'utf8')}`);
  }
};

const ng = 'node_modules/@angular/cli/bin/ng.js';
const { status } = spawnSync(process.execPath, [ng, 'build', '-c', configuration, ...options], {
  stdio: 'inherit',
});
if (status === 0) {
  completePolicy(folder, settings);
  completeLicences(folder);
  compileEarly();
}
if (status === 0 && isProduction) {
  const tooNew = await findTooNew(globSync(`${folder}/*.{js,css}`));
  if (tooNew.length) {
    stop(
      `${tooNew.join(', ')}: the phones' oldest web views (${Object.entries(oldestWebViews).flat().join(' ')}) ` +
        'lack some of this syntax. Avoid it, or raise them in scripts/oldest-web-views.mjs.',
    );
  }
}
process.exit(status ?? 1);
