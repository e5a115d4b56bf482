/*
 * Turns an Xcode project made under ios/App into this app's own, and later stamps versions into
 * it. The constants above `finishIos` are finished pieces of plist, Swift and XML text, which it
 * inserts through `edit`, and `edit` throws when a place isn't found. `finishIos` belongs to a
 * fresh project: it inserts text, so another pass would either miss its places or add the same
 * text again. `setIosVersion` can run for every build.
 */
import { writeFileSync } from 'node:fs';
import { oldestWebViews } from '../oldest-web-views.mjs';
import { permissions } from './config.mjs';
import { edit } from './edit.mjs';

/**
 * One key and text for each iOS key: the entry for voice input gives two pairs with the same
 * reason, an entry with an empty `ios` gives none. Reasons go in unescaped, so they must be valid
 * XML text.
 */
const reasons = permissions.flatMap(({ ios, reason }) =>
  ios.map((key) => `\t<key>${key}</key>\n\t<string>${reason}</string>\n`),
);

/**
 * A single URL type that holds all the schemes, named by the app's identifier. The tabs and the
 * last line break fit the place just before the closing `</dict>` of Info.plist.
 */
const linkTypes = (id, schemes) => `\t<key>CFBundleURLTypes</key>
\t<array>
\t\t<dict>
\t\t\t<key>CFBundleURLName</key>
\t\t\t<string>${id}</string>
\t\t\t<key>CFBundleURLSchemes</key>
\t\t\t<array>
${schemes.map((scheme) => `\t\t\t\t<string>${scheme}</string>`).join('\n')}
\t\t\t</array>
\t\t</dict>
\t</array>
`;

/** The system gives the answer of the push service to the app, which has to pass it on. */
const passOnRegistration = `
    func application(_ application: UIApplication, didRegisterForRemoteNotificationsWithDeviceToken deviceToken: Data) {
        NotificationCenter.default.post(name: .capacitorDidRegisterForRemoteNotifications, object: deviceToken)
    }

    func application(_ application: UIApplication, didFailToRegisterForRemoteNotificationsWithError error: Error) {
        NotificationCenter.default.post(name: .capacitorDidFailToRegisterForRemoteNotifications, object: error)
    }

}
`;

/** Without it iPads let the app share their screen, and turn it as they like. */
const wholeScreen = `\t<key>UIRequiresFullScreen</key>\n\t<true/>\n`;

/** The local server speaks plain HTTP. */
const localServer = `\t<key>NSAppTransportSecurity</key>
\t<dict>
\t\t<key>NSAllowsLocalNetworking</key>
\t\t<true/>
\t</dict>
`;

/**
 * Without `aps-environment` iOS refuses to register the app for push messages.
 */
const entitlements = `<?xml version="1.0" encoding="UTF-8"?>
<!DOCTYPE plist PUBLIC "-//Apple//DTD PLIST 1.0//EN" "http://www.apple.com/DTDs/PropertyList-1.0.dtd">
<plist version="1.0">
<dict>
\t<key>aps-environment</key>
\t<string>development</string>
</dict>
</plist>
`;

const xcodeProject = 'ios/App/App.xcodeproj/project.pbxproj';

export const finishIos = ({ id, schemes }, isTrial) => {
  // Without the `m` flag `$` matches only the end of the file, so the new keys land in the
  // outermost `<dict>` and not in a nested one.
  edit('ios/App/App/Info.plist', [
    // The system's own dialogs and buttons follow it.
    ['<string>en</string>', '<string>ja</string>'],
    [
      /<\/dict>\s*<\/plist>\s*$/,
      `${linkTypes(id, schemes)}${reasons.join('')}${wholeScreen}${isTrial ? localServer : ''}</dict>\n</plist>\n`,
    ],
  ]);
  // The match takes away the last closing brace of the file; the inserted text brings its own, so
  // both functions end up inside the class.
  edit('ios/App/App/AppDelegate.swift', [[/\n}\s*$/, passOnRegistration]]);
  // This file counts only because CODE_SIGN_ENTITLEMENTS, set below, points to it.
  writeFileSync('ios/App/App/App.entitlements', entitlements);
  // The pods get the same minimum version as the app's deployment target below.
  edit('ios/App/Podfile', [[/platform :ios, '[^']+'/, `platform :ios, '${oldestWebViews.ios}'`]]);
  // A project file repeats these settings for each build configuration, hence the `g` flags. The
  // entitlements have no line to replace, so they are added behind the identifier.
  edit(xcodeProject, [
    [/IPHONEOS_DEPLOYMENT_TARGET = [^;]+;/g, `IPHONEOS_DEPLOYMENT_TARGET = ${oldestWebViews.ios};`],
    [
      /PRODUCT_BUNDLE_IDENTIFIER = [^;]+;/g,
      `PRODUCT_BUNDLE_IDENTIFIER = ${id};\n\t\t\t\tCODE_SIGN_ENTITLEMENTS = App/App.entitlements;`,
    ],
  ]);
};

/**
 * The patterns accept any present value, so this works again on its own result. Version 2.3.4
 * comes with build 20304, for example.
 */
export const setIosVersion = ({ version, build }) =>
  edit(xcodeProject, [
    [/MARKETING_VERSION = [^;]+;/g, `MARKETING_VERSION = ${version};`],
    [/CURRENT_PROJECT_VERSION = [^;]+;/g, `CURRENT_PROJECT_VERSION = ${build};`],
  ]);
