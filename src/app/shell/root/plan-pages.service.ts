import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { filter, fromEvent, merge, pairwise } from 'rxjs';
import type { PageNavigator } from '@app/core/model/page';
import { NavigatorService } from '@app/navigation/navigator.service';
import { editingPages, type PageName } from '@app/navigation/pages';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { ResetSelectSearchIndex } from '@app/state/app-search/app-search.actions';
import type { AppSearchState } from '@app/state/app-search/app-search.reducer';
import { AppSearchSelectors, getAppSearch } from '@app/state/app-search/app-search.selectors';

const selectedId = ({ searchArray, selectSearchIndex }: AppSearchState) =>
  searchArray[selectSearchIndex].id;

/**
 * Keeps a plan and the pages that edit it together: what was chosen for one must never get into
 * another. They go when another plan is selected, by whatever way, and a plan that a student is adding
 * goes with the page of its first step.
 */
@Injectable({ providedIn: 'root' })
export class PlanPagesService {
  private readonly store = inject(Store);
  private readonly navigators = inject(NavigatorService);
  private readonly modals = inject(ModalService);
  private readonly addedPlan = this.store.selectSignal(AppSearchSelectors.getAddedPlan);

  start(): void {
    merge(fromEvent(document, 'postpush'), fromEvent(document, 'postpop'))
      .pipe(filter(() => !!this.addedPlan()))
      .subscribe(() =>
        this.withNavigator(({ pages }) => {
          const hasFirstStep = pages.some(({ data }) => data['newPlanFlg']);
          if (!hasFirstStep) this.store.dispatch(ResetSelectSearchIndex());
        }),
      );
    this.store
      .select(getAppSearch)
      .pipe(
        pairwise(),
        // A mode that starts or ends has other plans, but its pages come and go with it.
        filter(([before, now]) => !before.firstFlg && !now.firstFlgLoading),
        filter(([before, now]) => selectedId(before) !== selectedId(now)),
      )
      .subscribe(() => this.withNavigator((navigator) => this.leaveEditing(navigator)));
  }

  private leaveEditing(navigator: PageNavigator): void {
    const pages = navigator.pages.filter(({ __kvPageId }) =>
      editingPages.includes(__kvPageId as PageName),
    );
    // A picker would go on with the new plan.
    if (pages.includes(navigator.topPage!)) this.modals.dismissAll();
    // Whoever selects a plan to open a page asks for that next: it covers these before they go.
    queueMicrotask(() => pages.forEach((page) => void navigator.removePage(page)));
  }

  private withNavigator(use: (navigator: PageNavigator) => void): void {
    this.navigators.getCurrentNavigator().subscribe(use);
  }
}
