/*
 * Fits the attribution plug-in, which lives in globals and answers by callback, to the app's
 * promise-based `AttributionSdk`. Each method first awaits `load`, which resolves with the global
 * object once the loader reports ready, and only then takes the SDK's classes from it. `load`
 * takes the loader for granted, so `hasAttributionSdk` has to be asked before this adapter is put
 * to use.
 */
import type { Attribution, AttributionSdk } from '../attribution-sdk';
import { inCallersZone } from './in-callers-zone';

/** What the SDK's plug-in, which has no types, puts beside the app. */
interface SdkGlobals {
  Adjust: {
    initSdk(config: object): void;
    setPushToken(token: string): void;
    trackEvent(event: object): void;
    getAdid(answered: (id: string) => void): void;
    /**
     * The status may come as text, such as '3'; both askers put it through `Number`.
     */
    getAppTrackingAuthorizationStatus(answered: (status: number | string) => void): void;
    requestAppTrackingAuthorization(answered: (status: number | string) => void): void;
  };
  AdjustConfig: new (
    appToken: string,
    environment: 'production' | 'sandbox',
  ) => {
    setLogLevel(level: 'VERBOSE'): void;
    setAttributionCallback(changed: (attribution: Attribution) => void): void;
  };
  AdjustEvent: new (token: string) => {
    addCallbackParameter(name: string, value: string): void;
    setRevenue(amount: number, currency: string): void;
  };
}

/** The loader of this older kind of plug-in. Projects to try the app are made without it. */
interface Loader {
  require?(module: 'cordova/channel'): {
    onCordovaReady: { subscribe(ready: () => void): void };
  };
}
const findLoader = () => (globalThis as { cordova?: Loader }).cordova;

export const hasAttributionSdk = (): boolean => !!findLoader()?.require;

/**
 * Set by the first call of `load` and shared by later ones, so the ready signal is subscribed to
 * once.
 */
let loading: Promise<SdkGlobals> | undefined;

/** The plug-in's script comes a moment after the app's. */
const load = (): Promise<SdkGlobals> =>
  (loading ??= new Promise((resolve) =>
    findLoader()!.require!('cordova/channel').onCordovaReady.subscribe(() =>
      resolve(globalThis as unknown as SdkGlobals),
    ),
  ));

export const phoneAttribution: AttributionSdk = {
  async getTrackingAuthorisation() {
    const { Adjust } = await load();
    return new Promise((resolve) =>
      Adjust.getAppTrackingAuthorizationStatus((status) => resolve(Number(status))),
    );
  },
  async requestTrackingAuthorisation() {
    const { Adjust } = await load();
    return new Promise((resolve) =>
      Adjust.requestAppTrackingAuthorization((status) => resolve(Number(status))),
    );
  },
  async start({ appToken, environment, attributionListener }) {
    // Wrapped before the first `await`, while the caller's zone is the current one.
    const tell = inCallersZone(attributionListener);
    const { Adjust, AdjustConfig } = await load();
    const config = new AdjustConfig(appToken, environment);
    config.setLogLevel('VERBOSE');
    // The phone's own id has to be asked for.
    config.setAttributionCallback((attribution) =>
      Adjust.getAdid((adid) => tell({ ...attribution, adid })),
    );
    // Comes last, when the log level and the callback are already on the config.
    Adjust.initSdk(config);
  },
  async setPushToken(token) {
    (await load()).Adjust.setPushToken(token);
  },
  async track({ token, callbackParameters, revenue }) {
    const { Adjust, AdjustEvent } = await load();
    const event = new AdjustEvent(token);
    for (const [name, value] of Object.entries(callbackParameters)) {
      // Null means unknown and is left out; an empty string is still sent.
      if (value !== null) event.addCallbackParameter(name, value);
    }
    // Tests the object and not the amount, so a revenue of 0 is set too.
    if (revenue) event.setRevenue(revenue.amount, revenue.currency);
    Adjust.trackEvent(event);
  },
};
