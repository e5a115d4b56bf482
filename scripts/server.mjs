// Starts the local server, which stands in for the remote side. Other scripts call `startServer`.
import { spawn } from 'node:child_process';
import { fileURLToPath } from 'node:url';
import { bundle, root } from './bundle.mjs';

/**
 * Bundles the local server and starts it in a process of its own.
 * Resolves with that process as soon as it answers; rejects when it cannot start.
 * @param {string[]} options those of local-server/main.ts, such as `--app dist/local`
 */
export const startServer = async (options = []) => {
  const main = await bundle('local-server/main.ts');
  const server = spawn(process.execPath, ['--enable-source-maps', main, ...options], {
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
