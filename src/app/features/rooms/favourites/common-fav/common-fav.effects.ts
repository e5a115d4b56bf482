/*
 * Turns the two requests for favourites into calls to the server and their replies into actions
 * for the reducer. Both first build the search conditions from the payload, and report failure
 * without a call when there are none. The payload then goes along a second time, to say which
 * properties are meant.
 */
import { inject, Injectable } from '@angular/core';
import {
  FavoriteBukkenListAppService,
  GetFavoriteBukkenComparisonAppService,
} from '@app/core/api/favourites.service';
import { injectEffectOf } from '@app/state/effects';
import { CreateApiModelService } from '@app/state/plan/create-api-model.service';
import { map } from 'rxjs';
import {
  GetedFailedFavData,
  GetedFailedFavDataComparison,
  GetedFavData,
  GetedFavDataComparison,
  GetFavData,
  GetFavDataComparison,
} from './common-fav.actions';

@Injectable()
export class CommonFavEffects {
  private readonly lists = inject(FavoriteBukkenListAppService);
  private readonly comparisons = inject(GetFavoriteBukkenComparisonAppService);
  private readonly inputs = inject(CreateApiModelService);
  private readonly effectOf = injectEffectOf();

  readonly loadFavList$ = this.effectOf(
    GetFavData,
    ({ payload }) => {
      const input = this.inputs.returnUseInput(payload);
      // The array serves as a stream of one action, like the piped reply below.
      if (!input) return [GetedFailedFavData()];
      return this.lists
        .getFav(input, payload)
        .pipe(
          map(({ bukken_list }) =>
            bukken_list
              ? GetedFavData({ payload: { favList: bukken_list.bukken } })
              : GetedFailedFavData(),
          ),
        );
    },
    () => GetedFailedFavData(),
  );

  readonly loadFavListComparison$ = this.effectOf(
    GetFavDataComparison,
    ({ payload }) => {
      const input = this.inputs.returnUseInput(payload);
      if (!input) return [GetedFailedFavDataComparison()];
      // The comparison takes only these two groups of conditions, under names in lower case.
      const { KIHON: kihon, KODAWARI: kodawari } = input;
      return this.comparisons
        .getFav({ kihon, kodawari }, payload)
        .pipe(map((favList) => GetedFavDataComparison({ payload: { favList } })));
    },
    () => GetedFailedFavDataComparison(),
  );
}
