import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { distinctUntilChanged, filter, fromEvent, merge, pairwise } from 'rxjs';
import type { PageNavigator } from '@app/core/model/page';
import { NavigatorService } from '@app/navigation/navigator.service';
import { ResetSelectSearchIndex } from '@app/state/app-search/app-search.actions';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';

/** The page with which a new plan begins. Those of its other steps lie above it. */
const firstStep = (navigator: PageNavigator): number =>
  navigator.pages.findIndex(({ data }) => data['newPlanFlg']);

/**
 * A plan that a student is adding and the pages of its steps go together, whichever way they leave:
 * else they would look at an empty plan, or give the school of a new plan to one that they have.
 */
@Injectable({ providedIn: 'root' })
export class NewPlanExitService {
  private readonly store = inject(Store);
  private readonly navigators = inject(NavigatorService);
  private readonly plans = this.store.selectSignal(AppSearchSelectors.getSearchArray);
  private readonly addedPlan = this.store.selectSignal(AppSearchSelectors.getAddedPlan);

  start(): void {
    merge(fromEvent(document, 'postpush'), fromEvent(document, 'postpop'))
      .pipe(filter(() => !!this.addedPlan()))
      .subscribe(() =>
        this.withNavigator((navigator) => {
          if (firstStep(navigator) < 0) this.store.dispatch(ResetSelectSearchIndex());
        }),
      );
    this.store
      .select(AppSearchSelectors.getAddedPlan)
      .pipe(
        distinctUntilChanged(),
        pairwise(),
        // A plan that was completed leads on by itself.
        filter(([added]) => !!added && !this.plans().some(({ id }) => id === added.id)),
      )
      .subscribe(() =>
        this.withNavigator((navigator) => {
          const first = firstStep(navigator);
          if (first > 0) navigator.pages.slice(first).forEach((page) => navigator.removePage(page));
        }),
      );
  }

  private withNavigator(use: (navigator: PageNavigator) => void): void {
    this.navigators.getCurrentNavigator().subscribe(use);
  }
}
