import { transform } from 'esbuild';
import { readFileSync } from 'node:fs';

/**
 * The oldest that can show the app, as versions of iOS and of Chrome. Older iPhones stay blank, as they
 * know no look-behind; older Androids know no `color-mix`, and leave whole surfaces without a colour.
 */
export const oldestWebViews = { ios: '16.4', chrome: '111' };

/**
 * Names the built files in which those lack some of the syntax. Angular chooses by itself for which
 * browsers it builds, and with each of its versions it chooses newer ones.
 */
export const findTooNew = async (files) => {
  const target = Object.entries(oldestWebViews).map((version) => version.join(''));
  const isTooNew = async (file) => {
    const text = readFileSync(file, 'utf8');
    const loader = file.endsWith('.css') ? 'css' : 'js';
    const [asItIs, forOldest] = await Promise.all(
      ['esnext', target].map((target) => transform(text, { loader, target, logLevel: 'silent' })),
    );
    return asItIs.code !== forOldest.code;
  };
  const answers = await Promise.all(files.map(isTooNew));
  return files.filter((_, index) => answers[index]);
};
