import { type AppMode, AppType } from '../model/app-type';

/** What this build calls itself, to people and to the remote side. */
export const AppInfo = {
  appName: 'キヴォラでルミナ！お部屋探しアプリ',
  /** `controlGroup` tells groups of users apart in the engagement profile. */
  Version: { versionName: '1.0.0', controlGroup: 'A' },
} as const;

/** Links into the app begin with the scheme of the mode that they open. */
export const urlSchemes: Readonly<Record<AppMode, string>> = {
  [AppType.Student]: 'kivorastudent',
  [AppType.Society]: 'kivorasociety',
  [AppType.Couple]: 'kivoracouple',
};
