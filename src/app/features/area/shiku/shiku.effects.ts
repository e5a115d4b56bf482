import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { concatMap, forkJoin, ignoreElements, map, merge, of, switchMap, take } from 'rxjs';
import { SearchCityListService } from '@app/core/api/areas.service';
import type { ShikuAreaEntry, ShikuKenEntry } from '@app/core/model/areas';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { injectEffectOf } from '@app/state/effects';
import { ProcessingShikuListService } from './processing-shiku-list.service';
import * as Shiku from './shiku.actions';
import { getCoupleShiku } from './shiku.selectors';

@Injectable()
export class CoupleShikuEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject(Store);
  private readonly cityList = inject(SearchCityListService);
  private readonly processing = inject(ProcessingShikuListService);
  private readonly effectOf = injectEffectOf();

  private readonly state = this.store.selectSignal(getCoupleShiku);
  private readonly plan = this.store.selectSignal(AppSearchSelectors.getPlan);

  /** Ends, without a value, when the next tick has reached the store. */
  private readonly nextApplied$ = this.actions$.pipe(
    ofType(Shiku.ShikuSelected),
    take(1),
    ignoreElements(),
  );

  // A new load takes the place of one that is still running.
  readonly getShiku$ = this.effectOf(
    Shiku.GetShiku,
    ({ payload: { prefectures, model } }) =>
      forkJoin(prefectures.map(({ cd }) => this.cityList.getShiku(cd, model))).pipe(
        map((replies) => Shiku.SetShiku({ payload: { shikuList: this.fillList(replies) } })),
      ),
    () => Shiku.GetShikuFail(),
    switchMap,
  );

  /** Ticks the cities of the plan once they are there to be ticked. */
  readonly setShikuSync$ = this.effectOf(Shiku.SetShiku, () =>
    (this.plan()?.planShiku?.selectShiku ?? []).map(({ shikuCd }) =>
      Shiku.ShikuSelect({ payload: { shikuCd, checked: true } }),
    ),
  );

  // Ticks come in a row after a load, and the store takes up all of them before the answer to the
  // first. So each waits until the one before is in the store, and goes on from there.
  readonly shikuSelect$ = this.effectOf(
    Shiku.ShikuSelect,
    ({ payload }) => merge(this.nextApplied$, of(this.applyTick(payload))),
    () => Shiku.EndAction(),
    concatMap,
  );

  /** The replies stand in the order of the list. */
  private fillList(replies: ShikuAreaEntry[][]): ShikuKenEntry[] {
    const { shikuList, selectShiku } = this.state();
    return replies.reduce(
      (list, areas, index) =>
        this.processing.addShikuData(list, areas, shikuList[index].CD, selectShiku),
      shikuList,
    );
  }

  private applyTick({ shikuCd, checked }: { shikuCd: string; checked: boolean }) {
    const { shikuList, selectingShiku } = this.state();
    return Shiku.ShikuSelected({
      payload: this.processing.checkShikuData(shikuList, selectingShiku, shikuCd, checked),
    });
  }
}
