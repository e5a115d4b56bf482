// Builds the app and shows it, together with the local server: `npm start`.
import { spawnSync } from 'node:child_process';
import { startServer } from './server.mjs';

// First, since a taken port would make the build a waste of time.
const server = await startServer(['--app', 'dist/local']).catch(() => process.exit(1));

const { status } = spawnSync(process.execPath, ['scripts/build.mjs', 'local'], {
  stdio: 'inherit',
});
if (status) process.exit(status);

console.info('\nOpen http://localhost:8781/ (phone size looks best). Ctrl+C ends everything.\n');
server.on('exit', (code) => process.exit(code ?? 1));
