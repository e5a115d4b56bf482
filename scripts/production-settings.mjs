import { existsSync, readFileSync } from 'node:fs';

const read = (file) => JSON.parse(readFileSync(file, 'utf8'));

/** The settings of all other builds. They name everything that a deployment has to decide. */
export const localSettings = () => read('src/environments/local.settings.json');

const pathsOf = (record, parents = []) =>
  Object.entries(record).flatMap(([name, value]) =>
    typeof value === 'object' ? pathsOf(value, [...parents, name]) : [[...parents, name]],
  );

/** `repro.appToken` is REPRO_APP_TOKEN in the environment. */
const variableOf = (path) =>
  path
    .join('_')
    .replace('iOS', 'IOS')
    .replace(/([a-z])([A-Z])/g, '$1_$2')
    .replace(/([A-Z])([A-Z][a-z])/g, '$1_$2')
    .toUpperCase();

/** The settings of production: from environment variables, else from a file that is not committed. */
export function productionSettings(
  variables = process.env,
  file = existsSync('settings.production.json') ? read('settings.production.json') : {},
) {
  const settings = {};
  const missing = [];
  for (const path of pathsOf(localSettings())) {
    const variable = variableOf(path);
    const value = variables[variable] || path.reduce((record, name) => record?.[name], file);
    if (!value) missing.push({ path: path.join('.'), variable });
    const parents = path.slice(0, -1);
    const record = parents.reduce((parent, name) => (parent[name] ??= {}), settings);
    record[path.at(-1)] = value;
  }
  return { settings, missing };
}

/** Enough to see that the production build builds; only it can't do without a key for the maps. */
export const madeUpSettings = () => ({ ...localSettings(), googleMapsKey: 'made-up' });
