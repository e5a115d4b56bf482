// Makes TypeScript of the repository run in plain Node.
import { build } from 'esbuild';
import { mkdir, rename, writeFile } from 'node:fs/promises';
import { dirname } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = fileURLToPath(new URL('..', import.meta.url));

/**
 * Bundles a file with everything of ours that it imports, and resolves with the bundle's path.
 * @param {string} entry the file's path in the repository
 */
export const bundle = async (entry) => {
  const file = `${root}node_modules/.cache/${entry.replace('.ts', '.mjs')}`;
  const {
    outputFiles: [{ contents }],
  } = await build({
    entryPoints: [root + entry],
    outfile: file,
    write: false,
    bundle: true,
    platform: 'node',
    format: 'esm',
    target: 'node20',
    packages: 'external',
    sourcemap: 'inline',
    logLevel: 'warning',
  });
  // Journeys start several servers at once: none may read what another is still writing.
  const draft = `${file}.${process.pid}`;
  await mkdir(dirname(file), { recursive: true });
  await writeFile(draft, contents);
  await rename(draft, file);
  return file;
};
