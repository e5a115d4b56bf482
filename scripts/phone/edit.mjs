import { readFileSync, writeFileSync } from 'node:fs';

/**
 * Changes a file that the shell's tool has made. A place that isn't there any more is an error: the
 * tool's next version may look different, and nothing may be left out in silence.
 * @param {string} file
 * @param {[RegExp | string, string][]} changes what to find, and what to put in its place
 */
export const edit = (file, changes) => {
  const text = changes.reduce(
    (before, [place, replacement]) => {
      const isThere =
        typeof place === 'string' ? before.includes(place) : before.search(place) >= 0;
      if (!isThere) throw new Error(`${file} has no ${place}.`);
      return before.replace(place, () => replacement);
    },
    readFileSync(file, 'utf8'),
  );
  writeFileSync(file, text);
};
