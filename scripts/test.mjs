// Everything that must hold before a change lands: `npm test`.
import { spawn } from 'node:child_process';

/** Runs one of the package's scripts; fails with its output, unless that has been seen already. */
const step = (title, script, { isWatched = false } = {}) =>
  new Promise((resolve, reject) => {
    const start = Date.now();
    const task = spawn('npm', ['run', '--silent', script], {
      stdio: isWatched ? 'inherit' : ['ignore', 'pipe', 'pipe'],
      env: { ...(process.stdout.isTTY && { FORCE_COLOR: '1' }), ...process.env },
      shell: process.platform === 'win32',
    });
    let output = '';
    for (const stream of [task.stdout, task.stderr]) {
      stream?.setEncoding('utf8').on('data', (text) => (output += text));
    }
    task.on('close', (status) => {
      const seconds = Math.round((Date.now() - start) / 1000);
      console.info(`${status === 0 ? '✔' : '✘'} ${title} (${seconds} s)`);
      if (status === 0) resolve();
      else reject(new Error(`${output}\n✘ ${title}: failed. Alone: npm run ${script}`));
    });
  });

const results = await Promise.allSettled([
  step('Types', 'types'),
  step('Lint and format', 'lint'),
  step('Unit tests of the app', 'unit'),
  step('Unit tests of the local server', 'unit:server'),
  step('Production build', 'build:made-up').then(() =>
    step('Size of the first load', 'first-load'),
  ),
]);
// The journeys need the whole machine, and nobody waits for them when something else is wrong.
if (results.every(({ status }) => status === 'fulfilled')) {
  results.push(...(await Promise.allSettled([step('Journeys', 'e2e', { isWatched: true })])));
}
const failures = results.filter(({ status }) => status === 'rejected');
for (const { reason } of failures) console.error(`\n${reason.message}`);
if (!failures.length) console.info('\n✔ All checks passed');
process.exitCode = failures.length ? 1 : 0;
