// Everything that must hold before a change lands: `npm test`.
import { spawnSync } from 'node:child_process';
import { madeUpVariables } from './production-settings.mjs';

const step = (title, script, args = [], variables = {}) => {
  console.info(`\n■ ${title}`);
  const { status } = spawnSync('npm', ['run', '--silent', script, ...args], {
    stdio: 'inherit',
    env: { ...process.env, ...variables },
    shell: process.platform === 'win32',
  });
  if (status !== 0) {
    console.error(`\n✘ ${title}: failed. Alone: npm run ${script}`);
    process.exit(1);
  }
};

step('Types', 'types');
step('Lint and format', 'lint');
step('Unit tests of the app', 'unit');
step('Unit tests of the local server', 'unit:server');
step('Production build', 'build', [], madeUpVariables());
step('Size of the first load', 'first-load');
step('Journeys', 'e2e');
console.info('\n✔ All checks passed');
