import { createHash } from 'node:crypto';
import { globSync, readFileSync } from 'node:fs';

/**
 * Tells what a project was made from. It is made once, so that people can change it; later builds
 * only bring their pages, plug-ins and version. All else that we want in it has to be there already.
 */
export const describeOrigin = ({ id, name, schemes }, isTrial) => {
  const hash = createHash('sha256').update(JSON.stringify({ id, name, schemes, isTrial }));
  for (const file of ['scripts/oldest-web-views.mjs', ...globSync('scripts/phone/*.mjs').sort()]) {
    hash.update(readFileSync(file));
  }
  return hash.digest('hex');
};
