import { inject } from '@angular/core';
import type { Dimensions } from '@app/core/device/analytics-tracker';
import { DEVICE } from '@app/core/device/device';
import { GoogleAnalyticsBaseService } from './google-analytics-base.service';

/** Base of the pages' own analytics services. Hits belong to the page that was named last. */
export abstract class PageGaService {
  private readonly tracker = inject(DEVICE).analytics;
  private readonly base = inject(GoogleAnalyticsBaseService);

  protected setPage(name: string): void {
    this.tracker.setPage(name);
  }

  /** Adds the page's own dimensions to those that all pages have. */
  protected sendPageView(dimensions: Dimensions = {}): void {
    this.base
      .getBaseCustomDimension$()
      .subscribe((base) => this.tracker.sendPageView({ ...base, ...dimensions }));
  }

  protected sendEvent(category: string, action: string, label?: string): void {
    this.tracker.sendEvent(category, action, label);
  }
}
