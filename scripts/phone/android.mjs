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

/**
 * Taken up again from the list of recent apps, the app would get the link or the notification that once
 * opened it, and follow it again. New ones come to a running activity, or start one without a past.
 */
const forgetOldLinks = `import android.content.Intent;
import android.os.Bundle;
import com.getcapacitor.BridgeActivity;

public class MainActivity extends BridgeActivity {

    @Override
    protected void onCreate(Bundle savedInstanceState) {
        boolean isFromRecentApps = (getIntent().getFlags() & Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0;
        if (savedInstanceState != null || isFromRecentApps) setIntent(new Intent(Intent.ACTION_MAIN));
        super.onCreate(savedInstanceState);
    }
}
`;

const asked = permissions.flatMap(({ android, reason }) =>
  android.map(
    (name) =>
      `    <!-- ${reason} -->\n    <uses-permission android:name="android.permission.${name}" />\n`,
  ),
);

export const finishAndroid = ({ id, schemes }, isTrial) => {
  edit(`android/app/src/main/java/${id.replaceAll('.', '/')}/MainActivity.java`, [
    [/import com\.getcapacitor[^]+/, forgetOldLinks],
  ]);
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
};

export const setAndroidVersion = ({ version, build }) =>
  edit('android/app/build.gradle', [
    [/versionCode \d+/, `versionCode ${build}`],
    [/versionName "[^"]*"/, `versionName "${version}"`],
  ]);
