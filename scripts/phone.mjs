// Makes the phone project, or brings the last one up to date: npm run phone -- android|ios [--built]
import { spawnSync } from 'node:child_process';
import { copyFileSync, existsSync, readFileSync, writeFileSync } from 'node:fs';
import { finishAndroid, setAndroidVersion } from './phone/android.mjs';
import { createConfig, readIdentity } from './phone/config.mjs';
import { finishIos, setIosVersion } from './phone/ios.mjs';
import { describeOrigin } from './phone/origin.mjs';
import { localSettings, productionSettings } from './production-settings.mjs';

const [platform, ...options] = process.argv.slice(2);
const [finish, setVersion] =
  { android: [finishAndroid, setAndroidVersion], ios: [finishIos, setIosVersion] }[platform] ?? [];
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
const identity = await readIdentity(isTrial ? localSettings() : settings);

const isNew = !existsSync(platform);
const originFile = `${platform}/.made-from`;
const origin = describeOrigin(identity, isTrial);
if (!isNew && (!existsSync(originFile) || readFileSync(originFile, 'utf8') !== origin)) {
  console.error(
    `The project in ${platform}/ was made from other settings, or by another version of these scripts. ` +
      'Move it away to get a new one, and repeat there what you have changed.',
  );
  process.exit(1);
}

if (!options.includes('--built')) run('scripts/build.mjs', build);

/** Android's push service knows the app by this file. Without it the push plug-in would end the app. */
const pushKey = 'google-services.json';
const hasPush = platform === 'ios' || existsSync(pushKey);

writeFileSync(
  'capacitor.config.json',
  `${JSON.stringify(createConfig(identity, `dist/${build}`, { platform, hasPush, isTrial }), null, 2)}\n`,
);
const capacitor = 'node_modules/@capacitor/cli/bin/capacitor';
if (isNew) {
  // Some plug-ins for Apple's phones come as pods only.
  const packages = platform === 'ios' ? ['--packagemanager', 'CocoaPods'] : [];
  run(capacitor, 'add', platform, ...packages);
  finish(identity, isTrial);
  writeFileSync(originFile, origin);
} else run(capacitor, 'sync', platform);
setVersion(identity);
if (platform === 'android' && hasPush) copyFileSync(pushKey, `android/app/${pushKey}`);

console.info(
  `\nThe project for ${identity.id} is in ${platform}/. docs/phone.md says how to go on.`,
);
if (isTrial) {
  console.info(
    'There are no settings of production here: it holds the test build, which asks the local server.',
  );
}
if (!hasPush) console.info(`It has no push notifications: there is no ${pushKey} here.`);
