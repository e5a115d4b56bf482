// Starts the local server, which stands in for the remote side. Other scripts call `startServer`.
import { build } from 'esbuild';
import { spawn } from 'node:child_process';
import { mkdir, rename, writeFile } from 'node:fs/promises';
import { fileURLToPath } from 'node:url';

const root = fileURLToPath(new URL('..', import.meta.url));
const folder = `${root}node_modules/.cache/local-server`;
const bundle = `${folder}/main.mjs`;

const writeBundle = async () => {
  const {
    outputFiles: [{ contents }],
  } = await build({
    entryPoints: [`${root}local-server/main.ts`],
    outfile: bundle,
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
  const draft = `${folder}/${process.pid}.mjs`;
  await mkdir(folder, { recursive: true });
  await writeFile(draft, contents);
  await rename(draft, bundle);
};

/**
 * Bundles the local server and starts it in a process of its own.
 * Resolves with that process as soon as it answers; rejects when it cannot start.
 * @param {string[]} options those of local-server/main.ts, such as `--app dist/local`
 */
export const startServer = async (options = []) => {
  await writeBundle();
  const server = spawn(process.execPath, ['--enable-source-maps', bundle, ...options], {
    cwd: root,
    stdio: ['ignore', 'inherit', 'inherit', 'ipc'],
  });
  await new Promise((resolve, reject) => {
    server.once('message', resolve);
    server.once('exit', () => reject(new Error('The local server did not start.')));
  });
  return server;
};

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  await startServer(process.argv.slice(2)).then(
    (server) => server.on('exit', (code) => process.exit(code ?? 1)),
    () => process.exit(1),
  );
}
