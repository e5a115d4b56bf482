/*
 * Answers the three requests of the favourites page by calling the API services. Each effect makes
 * an input from the query with returnUseInput, hands both to its service and wraps what comes back
 * in the success action. Without an input the failure action goes out at once, and the same action
 * is supplied for calls that fail. The loader waits for an outcome of list and comparison, so a
 * request must not end in silence.
 */
import { inject, Injectable } from '@angular/core';
import { map, switchMap } from 'rxjs';
import {
  FavoriteBukkenListAppService,
  GetFavoriteBukkenComparisonAppService,
} from '@app/core/api/favourites.service';
import { GetConcordanceRateService } from '@app/core/api/match.service';
import { ComparisonProcessingService } from '@app/features/rooms/comparison/comparison-processing.service';
import { injectEffectOf } from '@app/state/effects';
import { CreateApiModelService } from '@app/state/plan/create-api-model.service';
import * as ConsiderBox from './consider-box.actions';

/**
 * A newer question takes the place of the one under way, which may be about another plan. List and
 * table ask for the match degrees of the same favourites, so one answer does for both.
 */
@Injectable()
export class CoupleConsiderBoxEffects {
  private readonly lists = inject(FavoriteBukkenListAppService);
  private readonly comparisons = inject(GetFavoriteBukkenComparisonAppService);
  private readonly rates = inject(GetConcordanceRateService);
  private readonly processing = inject(ComparisonProcessingService);
  private readonly inputs = inject(CreateApiModelService);
  private readonly effectOf = injectEffectOf();

  readonly loadFavList$ = this.effectOf(
    ConsiderBox.GetConsiderBox,
    ({ payload }) => {
      const input = this.inputs.returnUseInput(payload);
      // An array will do here, as switchMap takes any iterable: it emits the one failure and no
      // request is sent.
      if (!input) return [ConsiderBox.GetedFailedConsiderBox()];
      return this.lists
        .getFav(input, payload)
        .pipe(map((favList) => ConsiderBox.GetedConsiderBox({ payload: { favList } })));
    },
    () => ConsiderBox.GetedFailedConsiderBox(),
    switchMap,
  );

  readonly loadComparison$ = this.effectOf(
    ConsiderBox.GetConsiderBoxComparison,
    ({ payload }) => {
      const input = this.inputs.returnUseInput(payload);
      if (!input) return [ConsiderBox.GetedFailedConsiderBoxComparison()];
      // The comparison service gets just these two parts of the input, under lower-case names,
      // whereas the list and the rates get it whole.
      const { KIHON: kihon, KODAWARI: kodawari } = input;
      return this.comparisons.getFav({ kihon, kodawari }, payload).pipe(
        map((rows) => this.processing.favListComparisonFix(payload.search, rows)),
        map((favList) => ConsiderBox.GetedConsiderBoxComparison({ payload: { favList } })),
      );
    },
    () => ConsiderBox.GetedFailedConsiderBoxComparison(),
    switchMap,
  );

  /**
   * The loader does not wait for this answer: it goes on to show cards and columns whether or not
   * the degrees have come.
   */
  readonly getConcordance$ = this.effectOf(
    ConsiderBox.GetConcordanceRate,
    ({ payload }) => {
      const input = this.inputs.returnUseInput(payload);
      if (!input) return [ConsiderBox.GetedFailConcordanceRate()];
      return this.rates
        .getConcordanceRate(input, payload)
        .pipe(
          map((concordanceRates) =>
            ConsiderBox.GetedConcordanceRate({ payload: { ...payload, concordanceRates } }),
          ),
        );
    },
    () => ConsiderBox.GetedFailConcordanceRate(),
    switchMap,
  );
}
