import { loggingStandIn } from './call-log';

/** What the attribution SDK tells of the campaign that brought the user. */
export const attributionNames = [
  'trackerToken',
  'trackerName',
  'network',
  'campaign',
  'adgroup',
  'creative',
  'clickLabel',
  'adid',
] as const;
export type Attribution = Partial<Record<(typeof attributionNames)[number], string>>;

export interface ConversionEvent {
  token: string;
  /** In the order in which they are added. */
  callbackParameters: Record<string, string | null>;
  revenue?: { amount: number; currency: 'JPY' };
}

/** How Apple's phones number the user's answer to the question about tracking. */
export const TrackingAuthorisation = { NOT_ASKED: 0, AUTHORISED: 3 } as const;

export interface AttributionSdk {
  getTrackingAuthorisation(): Promise<number>;
  /** Asks the user, unless there is an answer already. */
  requestTrackingAuthorisation(): Promise<number>;
  start(config: {
    appToken: string;
    environment: 'production' | 'sandbox';
    logLevel: 'verbose';
    attributionListener: (attribution: Attribution) => void;
  }): void;
  setPushToken(token: string): void;
  track(event: ConversionEvent): void;
}

export const browserAttributionSdk = loggingStandIn<AttributionSdk>('attribution', {
  getTrackingAuthorisation: async () => TrackingAuthorisation.AUTHORISED,
  requestTrackingAuthorisation: async () => TrackingAuthorisation.AUTHORISED,
});
