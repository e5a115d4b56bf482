// For daily work: rebuilds on every change, beside the local server. `npm run dev [-- ng serve options]`
import { spawn } from 'node:child_process';
import { startServer } from './server.mjs';

await startServer();
const ng = 'node_modules/@angular/cli/bin/ng.js';
spawn(process.execPath, [ng, 'serve', '--port', '8781', ...process.argv.slice(2)], {
  stdio: 'inherit',
}).on('exit', (code) => process.exit(code ?? 1));
