import { ErrorHandler, inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { firstValueFrom, type Observable, zip } from 'rxjs';
import {
  FavoriteBukkenListAppService,
  GetFavoriteBukkenComparisonAppService,
} from '@app/core/api/favourites.service';
import type { FavoriteBukkenItem } from '@app/core/model/favourites';
import type { SearchPlan } from '@app/core/model/search-plan';
import type { UserRecord } from '@app/core/model/user';
import { AppSelectors } from '@app/state/app/app.selectors';
import { OverwriteFav } from '@app/state/app-search/app-search.actions';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import type { FavouriteSnapshots } from '@app/state/app-search/favourite-snapshots';
import { CreateApiModelService } from '@app/state/plan/create-api-model.service';
import { CommonBukkenFavService } from './common-bukken-fav.service';

/** Keeps a snapshot of each favourite, so that it can still be shown when its listing has ended. */
@Injectable({ providedIn: 'root' })
export class ConsiderBoxService implements FavouriteSnapshots {
  private readonly store = inject(Store);
  private readonly lists = inject(FavoriteBukkenListAppService);
  private readonly comparisons = inject(GetFavoriteBukkenComparisonAppService);
  private readonly inputs = inject(CreateApiModelService);
  private readonly favourites = inject(CommonBukkenFavService);
  private readonly errorHandler = inject(ErrorHandler);

  /**
   * The snapshot in work. They follow one another: a favourite that is removed at once must not get
   * its snapshot afterwards.
   */
  private work: Promise<void> = Promise.resolve();

  coupleAddLocalDB(bukkenId: string, planId: string): Promise<void> {
    return this.enqueue(() => this.takeSnapshot(bukkenId, planId));
  }

  coupleDelLocalDB(bukkenId: string, planId: string): Promise<void> {
    return this.enqueue(() => this.favourites.deleteFav(bukkenId, planId));
  }

  /**
   * Completes a loaded list with the favourites that have ended, and marks them in the plan. A list
   * of another plan stays as it is, and what was not asked for counts as listed.
   */
  async addDrop(
    cards: FavoriteBukkenItem[],
    { id }: Pick<SearchPlan, 'id'>,
    askedFor: readonly string[],
  ): Promise<FavoriteBukkenItem[]> {
    const plan = await firstValueFrom(this.getSearch());
    if (plan.id !== id) return cards;
    const dropped = this.favourites
      .createDropBukkenList(cards, plan.favId)
      .filter((code) => askedFor.includes(code));
    if (!plan.favId.some((each) => each.dropFlg || dropped.includes(each.bukkenId))) return cards;

    const bukkenFavArray = this.favourites.updateFavState(plan.favId, dropped);
    this.store.dispatch(OverwriteFav({ payload: { bukkenFavArray } }));
    return this.favourites.addDropFav(cards, id, bukkenFavArray);
  }

  getUser(): Observable<UserRecord> {
    return this.store.select(AppSelectors.getUser);
  }

  getSearch(): Observable<SearchPlan> {
    return this.store.select(AppSearchSelectors.getPlan);
  }

  private enqueue(step: () => Promise<void>): Promise<void> {
    // Whoever changes a favourite doesn't wait for this, and needs not know when it fails.
    this.work = this.work.then(step).catch((error) => this.errorHandler.handleError(error));
    return this.work;
  }

  private async takeSnapshot(bukkenId: string, planId: string): Promise<void> {
    const mode = appType;
    const plans = await firstValueFrom(this.store.select(AppSearchSelectors.getSearchArray));
    const plan = plans.find(({ id }) => id === planId);
    if (!plan) return;
    const { UUID: uuid } = await firstValueFrom(this.getUser());
    const input = this.inputs.returnUseInput(await this.inputs.createApiModelBySearch(plan));
    if (!input) return;
    const { KIHON: kihon, KODAWARI: kodawari } = input;
    const ids = { bukkenId, uuid };
    const [{ bukken_list }, rows] = await firstValueFrom(
      zip(this.lists.getFav(input, ids), this.comparisons.getFav({ kihon, kodawari }, ids)),
    );
    // Snapshots belong to the mode in use, which may have changed by now.
    if (appType === mode) {
      await this.favourites.saveFavForLocalDB(bukken_list.bukken, rows, bukkenId, planId);
    }
  }
}
