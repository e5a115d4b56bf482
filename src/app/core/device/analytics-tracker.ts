import { loggingStandIn } from './call-log';

/** Numbered custom dimensions of a page view, such as `dimension51`. */
export type Dimensions = Record<`dimension${number}`, unknown>;

/** The web-analytics tracker. Every hit belongs to the page that was set last. */
export interface AnalyticsTracker {
  create(trackingId: string, settings: { cookieDomain: string; appName: string }): void;
  setPage(name: string): void;
  sendPageView(dimensions: Dimensions): void;
  sendEvent(category: string, action: string, label?: string): void;
}

export const browserAnalyticsTracker = loggingStandIn<AnalyticsTracker>('analytics');
