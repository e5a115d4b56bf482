// The journeys of a user in a real browser: `npm run e2e [-- playwright options, such as a file's name]`
import { spawnSync } from 'node:child_process';

const run = (...args) => {
  const { status } = spawnSync(process.execPath, args, { stdio: 'inherit' });
  if (status !== 0) process.exit(status ?? 1);
};

const options = process.argv.slice(2);
const built = options.indexOf('--built');
if (built >= 0) options.splice(built, 1);
else run('scripts/build.mjs', 'test');
run('node_modules/@playwright/test/cli.js', 'test', ...options);
