import { loggingStandIn } from './call-log';

/** The campaign that brought the user, as the attribution SDK reports it. */
export interface Attribution {
  trackerToken: string;
  trackerName: string;
  network: string;
  campaign: string;
  adgroup: string;
  creative: string;
  clickLabel: string;
  adid: string;
}

export interface ConversionEvent {
  token: string;
  /** In the order in which they are added. */
  callbackParameters: Record<string, string | null>;
  revenue?: { amount: number; currency: 'JPY' };
}

export interface AttributionSdk {
  start(config: {
    appToken: string;
    environment: 'production' | 'sandbox';
    logLevel: 'verbose';
    attributionListener: (attribution: Attribution) => void;
  }): void;
  setPushToken(token: string): void;
  track(event: ConversionEvent): void;
}

export const browserAttributionSdk = loggingStandIn<AttributionSdk>('attribution');
