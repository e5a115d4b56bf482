// Runs before `npm start` and `npm test`, on whatever Node the machine has: only its own modules here.
import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { findBrowser } from './browser.mjs';

/**
 * True only for exit code 0: a program that can't be started has the status null and so counts as
 * failed. On Windows npm is a command script, which needs a shell.
 */
const run = (command, ...args) =>
  spawnSync(command, args, { stdio: 'inherit', shell: process.platform === 'win32' }).status === 0;

const fail = (message) => {
  console.error(`\n${message}\n`);
  process.exit(1);
};

/**
 * Lies in the folder that `npm ci` deletes first, so an install that breaks off leaves no mark and
 * the next run installs again.
 */
const mark = 'node_modules/.installed-from';
const wanted = createHash('sha256').update(readFileSync('package-lock.json')).digest('hex');
if (!existsSync(mark) || readFileSync(mark, 'utf8') !== wanted) {
  console.info('Installing packages …');
  if (!run('npm', 'ci', '--loglevel', 'error')) {
    fail('The packages could not be installed. Is the npm registry within reach?');
  }
  writeFileSync(mark, wanted);
}

if (process.argv.includes('--browser') && !findBrowser()) {
  console.info('Installing a browser for the journeys …');
  // Each step runs only if the one before succeeded; without apt-get none does.
  const installed =
    existsSync('/usr/bin/apt-get') &&
    run('apt-get', 'update', '-qq') &&
    run('apt-get', 'install', '-y', '-qq', 'chromium', 'fonts-noto-cjk');
  if (!installed || !findBrowser()) {
    fail('The journeys need Chromium or Chrome: install one, or name its program in CHROME_BIN.');
  }
}
