import { readFileSync } from 'node:fs';
import { bundle } from '../bundle.mjs';
import { oldestWebViews } from '../oldest-web-views.mjs';

/**
 * What the app asks the phone's owner for, and why. Apple's phones show the reason when they ask;
 * Android asks in words of its own.
 */
export const permissions = [
  {
    // The app only reads, but its plug-in asks for both, and the shell refuses what isn't declared.
    android: ['READ_CONTACTS', 'WRITE_CONTACTS'],
    ios: ['NSContactsUsageDescription'],
    reason: 'ペアリングの招待を送る相手の電話番号を、電話帳から選ぶために使用します。',
  },
  {
    android: ['RECORD_AUDIO'],
    ios: ['NSMicrophoneUsageDescription', 'NSSpeechRecognitionUsageDescription'],
    reason: '検索する言葉を声で入力するために使用します。',
  },
  {
    android: ['POST_NOTIFICATIONS'],
    ios: [],
    reason: '新着物件やパートナーからのメッセージをお知らせするために使用します。',
  },
  {
    android: [],
    ios: ['NSUserTrackingUsageDescription'],
    reason: 'どの広告からアプリを知っていただいたかを確かめるために使用します。',
  },
];

/** How the phone knows the app: its identifier, name, version and the schemes of links into it. */
export const readIdentity = async ({ applicationId }) => {
  const { AppInfo, urlSchemes } = await import(await bundle('src/app/core/constants/app-info.ts'));
  const [, name] = /<title>(.+)<\/title>/.exec(readFileSync('src/index.html', 'utf8'));
  const version = AppInfo.Version.versionName;
  const [major, minor, patch] = version.split('.').map(Number);
  return {
    id: applicationId,
    name,
    version,
    /** Stores take only a higher number than the last. */
    build: major * 10_000 + minor * 100 + patch,
    schemes: Object.values(urlSchemes),
  };
};

const pushPlugin = '@capacitor/push-notifications';
/** Who only tries the app came by no campaign. */
const attributionPlugin = 'com.adjust.sdk';

const readPlugins = () =>
  Object.keys(JSON.parse(readFileSync('package.json', 'utf8')).dependencies).filter(
    (name) =>
      name === attributionPlugin ||
      (name.includes('capacitor') && !/^@capacitor\/(core|android|ios)$/.test(name)),
  );

export const createConfig = ({ id, name }, webDir, { platform, hasPush, isTrial }) => ({
  appId: id,
  appName: name,
  webDir,
  includePlugins: readPlugins().filter(
    (plugin) => (hasPush || plugin !== pushPlugin) && (!isTrial || plugin !== attributionPlugin),
  ),
  // Tablets would call themselves desktop computers, and the app would take them for Android.
  ios: { preferredContentMode: 'mobile' },
  android: { minWebViewVersion: Number(oldestWebViews.chrome) },
  server: {
    // Apple's shell would show it whenever a page fails to load.
    ...(platform === 'android' && { errorPath: 'assets/common/old-web-view.html' }),
    // The local server speaks plain HTTP, which web views may refuse to pages that came by HTTPS.
    ...(isTrial && { androidScheme: 'http' }),
  },
  plugins: {
    CapacitorSQLite: {
      // Where earlier versions of the app kept the copy of local storage.
      iosDatabaseLocation: 'Library/LocalDatabase',
      iosIsEncryption: false,
      androidIsEncryption: false,
    },
    // The app shows itself what comes while it is open.
    PushNotifications: { presentationOptions: [] },
  },
});
