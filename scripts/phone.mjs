// Makes the phone project from the production build: npm run phone -- android|ios [--built]
import { spawnSync } from 'node:child_process';
import { copyFileSync, existsSync, rmSync, writeFileSync } from 'node:fs';
import { finishAndroid } from './phone/android.mjs';
import { createConfig, readIdentity } from './phone/config.mjs';
import { finishIos } from './phone/ios.mjs';
import { localSettings, productionSettings } from './production-settings.mjs';

const [platform, ...options] = process.argv.slice(2);
const finish = { android: finishAndroid, ios: finishIos }[platform];
if (!finish) {
  console.error('Name the phones: npm run phone -- android, or npm run phone -- ios');
  process.exit(1);
}

const isGiven = (value) =>
  typeof value === 'object' ? Object.values(value).some(isGiven) : !!value;

const run = (...args) => {
  const { status } = spawnSync(process.execPath, args, {
    stdio: 'inherit',
    // Nobody is there to answer questions.
    env: { ...process.env, CI: 'true' },
  });
  if (status !== 0) process.exit(status ?? 1);
};

/**
 * A clone without any settings of production gets a project to try, which asks the local server. When
 * only some are missing, the build stops and names them.
 */
const { settings } = productionSettings();
const isTrial = !isGiven(settings);
const build = isTrial ? 'test' : 'production';
if (!options.includes('--built')) run('scripts/build.mjs', build);
const identity = await readIdentity(isTrial ? localSettings() : settings);

/** Android's push service knows the app by this file. Without it the push plug-in would end the app. */
const pushKey = 'google-services.json';
const hasPush = platform === 'ios' || existsSync(pushKey);

writeFileSync(
  'capacitor.config.json',
  `${JSON.stringify(createConfig(identity, `dist/${build}`, { platform, hasPush, isTrial }), null, 2)}\n`,
);
// Made anew each time, so that it never differs from the settings.
rmSync(platform, { recursive: true, force: true });
// Some plug-ins for Apple's phones come as pods only.
const packages = platform === 'ios' ? ['--packagemanager', 'CocoaPods'] : [];
run('node_modules/@capacitor/cli/bin/capacitor', 'add', platform, ...packages);
finish(identity, isTrial);
if (platform === 'android' && hasPush) copyFileSync(pushKey, `android/app/${pushKey}`);

console.info(`\nThe project for ${identity.id} is in ${platform}/. README.md says how to go on.`);
if (isTrial) {
  console.info(
    'There are no settings of production here: it holds the test build, which asks the local server.',
  );
}
if (!hasPush) console.info(`It has no push notifications: there is no ${pushKey} here.`);
