/*
 * Runs the server calls behind the building list and returns their results to the store as
 * actions. A request for a page starts the list call; its answer goes to the reducer, which shows
 * the buildings, and also starts the call for the match degrees of that page. Both calls stop when
 * a new list begins or the list is reset, so a late answer cannot mix with the next list. The page
 * number is read from the store, not from the action.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { filter, map, takeUntil } from 'rxjs';
import { GetConcordanceRateService } from '@app/core/api/match.service';
import { GetTatemonoBukkenListAppService } from '@app/core/api/plan-rooms.service';
import { injectEffectOf } from '@app/state/effects';
import { CreateApiModelService } from '@app/state/plan/create-api-model.service';
import * as BuildList from './build-list.actions';
import { getCoupleBuildList } from './build-list.selectors';

/** A page of buildings takes two requests: the second one completes what shows already. */
@Injectable()
export class CoupleBuildListEffects {
  private readonly buildings = inject(GetTatemonoBukkenListAppService);
  private readonly rates = inject(GetConcordanceRateService);
  private readonly inputs = inject(CreateApiModelService);
  private readonly effectOf = injectEffectOf();
  private readonly state = inject(Store).selectSignal(getCoupleBuildList);

  /**
   * A reset has no payload and passes at once; a request passes only with `newFlg` set. Asking for
   * a next page does not emit, so match degrees still on their way for earlier pages are not cut
   * off here.
   */
  private readonly listEnds$ = inject(Actions).pipe(
    ofType(BuildList.GetBuildList, BuildList.ResetBuildList),
    filter((action) => !('payload' in action) || action.payload.newFlg),
  );

  readonly loadBuildList$ = this.effectOf(
    BuildList.GetBuildList,
    ({ payload: { newFlg: _, ...query } }) => {
      const input = this.inputs.returnUseInput(query);
      if (!input) return [BuildList.EndBuildAction()];
      // Reducers run before effects, so this request is counted already: for the second page
      // `pageno` is 2 here.
      const { pageno, buildMenu } = this.state();
      const listed = buildMenu.TATEMONO_LIST[0].TATEMONO.length;
      return this.buildings.getBuildList(input, pageno, listed).pipe(
        map((buildMenu) => BuildList.GetedBuildList({ payload: { ...query, buildMenu } })),
        takeUntil(this.listEnds$),
      );
    },
    () => BuildList.GetedFailBuildList(),
  );

  readonly getedBuildList$ = this.effectOf(
    BuildList.GetedBuildList,
    ({ payload }) => {
      // The same `buildMenu` object has to travel on in the payload: the reducer finds the
      // buildings to rate by identity, and copies would match none.
      const { uuid, coupleId, buildMenu } = payload;
      const rooms = buildMenu.TATEMONO_LIST[0].TATEMONO.flatMap(
        ({ BUKKEN_LIST }) => BUKKEN_LIST[0].BUKKEN,
      );
      const bukkenId = rooms.map(({ CD }) => CD[0]).join(',');
      // The payload still carries the query fields that gave an input for the list call, hence the
      // assertion.
      const input = this.inputs.returnUseInput(payload)!;
      return this.rates.getConcordanceRate(input, { bukkenId, uuid, coupleId }).pipe(
        map((concordanceRates) =>
          BuildList.GetedConcordanceRate({ payload: { ...payload, concordanceRates } }),
        ),
        takeUntil(this.listEnds$),
      );
    },
    () => BuildList.GetedFailConcordanceRate(),
  );
}
