import { loggingStandIn } from './call-log';

/** Numbered custom dimensions of a page view, such as `dimension51`. */
export type Dimensions = Record<`dimension${number}`, unknown>;

export interface TrackerSettings {
  cookieDomain: 'auto';
  appName: string;
  /** False lets hits leave from pages that came by no HTTP, as a phone's own do. */
  checkProtocol: boolean;
  forceSSL: boolean;
}

/** The web-analytics tracker. Every hit belongs to the page that was set last. */
export interface AnalyticsTracker {
  create(trackingId: string, settings: TrackerSettings): void;
  setPage(name: string): void;
  sendPageView(dimensions: Dimensions): void;
  sendEvent(category: string, action: string, label?: string): void;
}

export const browserAnalyticsTracker = loggingStandIn<AnalyticsTracker>('analytics');
