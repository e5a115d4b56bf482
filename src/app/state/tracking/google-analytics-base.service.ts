/*
 * Gathers the analytics dimensions that every page view shares. `getBaseCustomDimension$` joins
 * the app type and the current plan from the store into one value, and `PageGaService` spreads it
 * beneath the page's own dimensions.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { combineLatest, map, type Observable, take } from 'rxjs';
import { AppTypeShortNames } from '@app/core/constants/app-types';
import type { Dimensions } from '@app/core/device/analytics-tracker';
import { AppType } from '@app/core/model/app-type';
import { AppSelectors } from '../app/app.selectors';
import { AppSearchSelectors } from '../app-search/app-search.selectors';

/** What every page view carries: the mode, and the school of a student. */
@Injectable({ providedIn: 'root' })
export class GoogleAnalyticsBaseService {
  /**
   * Must stand before `appType$`, whose initializer already reads it.
   */
  private readonly store = inject(Store);

  private readonly appType$ = this.store.select(AppSelectors.getAppType);

  /** Yields once. */
  getBaseCustomDimension$(): Observable<Dimensions> {
    // Without `take(1)`, each later change of mode or plan would send the same page view again,
    // since `sendPageView` never unsubscribes.
    return combineLatest([this.appType$, this.store.select(AppSearchSelectors.getPlan)]).pipe(
      take(1),
      map(([type, plan]) => {
        // A student without a plan gets undefined for the school, everybody else null, even when
        // the plan names a school.
        const isStudent = type === AppType.Student;
        return {
          dimension51: this.getAppTypeAttribute(type),
          dimension1: isStudent ? plan?.schoolInfo?.schoolNm : null,
          dimension2: isStudent ? plan?.schoolInfo?.campusNm : null,
        };
      }),
    );
  }

  getAppTypeAttribute(type: string): string {
    // The cast checks nothing; a type without a short name, such as `AppType.None`, gives '0'.
    return AppTypeShortNames[type as AppType] ?? '0';
  }
}
