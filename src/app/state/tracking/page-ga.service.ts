import { inject, Injectable } from '@angular/core';
import type { Dimensions } from '@app/core/device/analytics-tracker';
import { DEVICE } from '@app/core/device/device';
import { GoogleAnalyticsBaseService } from './google-analytics-base.service';

/**
 * The web analytics of pages. Most pages only call `countViews` of the base page; those with events
 * of their own inject this service too, or derive one from it. Hits belong to the page that was
 * named last.
 */
@Injectable({ providedIn: 'root' })
export class PageGaService {
  private readonly tracker = inject(DEVICE).analytics;
  private readonly base = inject(GoogleAnalyticsBaseService);

  setPage(name: string): void {
    this.tracker.setPage(name);
  }

  /** Adds the page's own dimensions to those that all pages have. */
  sendPageView(dimensions: Dimensions = {}): void {
    this.base
      .getBaseCustomDimension$()
      .subscribe((base) => this.tracker.sendPageView({ ...base, ...dimensions }));
  }

  countView(name: string, dimensions?: Dimensions): void {
    this.setPage(name);
    this.sendPageView(dimensions);
  }

  sendEvent(category: string, action: string, label?: string): void {
    this.tracker.sendEvent(category, action, label);
  }
}
