import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { type Action, Store } from '@ngrx/store';
import { EMPTY, Subject, switchMap } from 'rxjs';
import { BukkenListConstants, type BukkenListSortKey } from '@app/core/constants/property-list';
import { AppSelectors } from '@app/state/app/app.selectors';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { injectGuarded } from '@app/state/effects';
import { CreateApiModelService } from '@app/state/plan/create-api-model.service';
import { SearchService } from '@app/state/plan/search.service';

export const defaultSort = 'gattidoAsc';

/** Asks for the rooms of the selected plan page by page, on behalf of one list page. */
@Injectable()
export abstract class PlanListLoader {
  protected readonly store = inject(Store);
  protected readonly inputs = inject(CreateApiModelService);
  protected readonly plan = this.store.selectSignal(AppSearchSelectors.getPlan);
  protected readonly user = this.store.selectSignal(AppSelectors.getUser);
  private readonly flag = this.store.selectSignal(AppSelectors.getFlag);
  private readonly searchService = inject(SearchService);

  /** What kind of area the plan has, or "None"; null until the first request. */
  type: string | null = null;
  /** What `newFlg` the next request has; null calls off the one that is being put together. */
  private readonly requests = new Subject<boolean | null>();

  constructor() {
    const createRequest = injectGuarded()(
      (newFlg: boolean) => this.createRequest(newFlg),
      () => this.createFailure(),
    );
    this.requests
      .pipe(
        // A request for another plan must not be overtaken by one that takes longer to put together.
        switchMap((newFlg) => (newFlg === null ? EMPTY : createRequest(newFlg))),
        takeUntilDestroyed(inject(DestroyRef)),
      )
      .subscribe((action) => this.store.dispatch(action));
  }

  /** The order that the user chose, or the default one. */
  get sort() {
    const stored = this.flag()?.common.bukkenListSort as BukkenListSortKey | null | undefined;
    return BukkenListConstants.sort[stored || defaultSort];
  }

  /** Begins a new list. */
  abstract restart(): void;

  /** Asks for the first page or for the next one, unless the plan has no area to look in. */
  protected request(newFlg: boolean): void {
    this.type = this.searchService.getType(this.plan());
    this.requests.next(this.type === 'None' ? null : newFlg);
  }

  protected abstract createRequest(newFlg: boolean): Promise<Action>;
  /** What tells the list that no request came about. */
  protected abstract createFailure(): Action;
}
