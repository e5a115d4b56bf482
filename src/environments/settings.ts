/**
 * What each deployment decides for itself. The local ones are `local.settings.json`, which the local
 * server reads too; those of production reach the build from outside and never stand in code.
 */
export interface Settings {
  /** By which phones and stores know the app, such as "jp.example.rooms". */
  applicationId: string;
  /** Host names go without a scheme and all other addresses with one; none ends in a slash unless told. */
  bukkenApiHost: string;
  /** The portal's web site. */
  marvoHost: string;
  marvoDomain: string;
  /** The facade, which takes signed requests. */
  marvoApiHost: string;
  /** As signed: with the port, where it is not the usual one. */
  marvoApiDomain: string;
  marvoAPIImageDomain: string;
  /** Ends in "/pairing/". */
  couplingLink: string;
  campusPageDomain: string;
  chat: { endpoint: string };
  /** 12 characters. */
  marvoApiAccessKey: string;
  /** 8 hexadecimal digits; signs requests and is never sent. */
  marvoApiSecretKey: string;
  /** Without one, maps are drawn by the stand-in. */
  googleMapsKey: string;
  GA_APP_NAME: string;
  GA_TRACKING_ANDROID_ID: string;
  GA_TRACKING_IOS_ID: string;
  /** The engagement SDK. */
  repro: { appToken: string; senderId: string };
  /** The attribution SDK: "EnvironmentProduction" or a sandbox. */
  adjust: { appToken: string; environment: string; eventToken: string };
  facebookSdk: { appId: string };
  /** The app's own pages in the two stores. On Android this is a market link to the package. */
  appStore: StorePages;
  /** The maker's other apps. */
  makerStore: StorePages;
  /** Where the invitation sends a partner without the app. No scheme. */
  installLinkHost: string;
  /** Sender of the confirmations that people may have to let through. */
  inquiryMailDomain: string;
}

export interface StorePages {
  iOSUrl: string;
  androidUrl: string;
}
