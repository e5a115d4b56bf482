import { permissions } from './config.mjs';
import { edit } from './edit.mjs';

/** Links with one of our schemes open the app. */
const linkFilter = (schemes) => `
            <intent-filter>
                <action android:name="android.intent.action.VIEW" />
                <category android:name="android.intent.category.DEFAULT" />
                <category android:name="android.intent.category.BROWSABLE" />
${schemes.map((scheme) => `                <data android:scheme="${scheme}" />`).join('\n')}
            </intent-filter>

        </activity>`;

const asked = permissions.flatMap(({ android, reason }) =>
  android.map(
    (name) =>
      `    <!-- ${reason} -->\n    <uses-permission android:name="android.permission.${name}" />\n`,
  ),
);

export const finishAndroid = ({ schemes, version, build }, isTrial) => {
  edit('android/app/src/main/AndroidManifest.xml', [
    ['\n        </activity>', linkFilter(schemes)],
    ['</manifest>', `${asked.join('')}</manifest>`],
    // The local server speaks plain HTTP.
    ...(isTrial
      ? [['<application', '<application\n        android:usesCleartextTraffic="true"']]
      : []),
  ]);
  // The library of the in-app browser can't be built into an app for older phones.
  edit('android/variables.gradle', [['minSdkVersion = 24\n', 'minSdkVersion = 26\n']]);
  edit('android/app/build.gradle', [
    ['versionCode 1\n', `versionCode ${build}\n`],
    ['versionName "1.0"', `versionName "${version}"`],
  ]);
};
