import { inject, Injectable } from '@angular/core';
import { catchError, map, type Observable, of, switchMap } from 'rxjs';
import type { FavoriteBukkenMenu, FavoriteComparisonRow } from '@app/core/model/favourites';
import type { PropertyIds } from '@app/core/model/properties';
import type { RequestInput } from '@app/core/model/request-inputs';
import { ApiServiceId } from './api-service-id';
import { readComparedFavourites, readFavourites } from './favourite-records';
import type { ComparisonCondition } from './match.service';
import { whenPresent, whenSet } from './parameters';
import { record, texts, within } from './readers';
import { AREA, areaOf, preferences, rental } from './search-parameters';
import { acceptedMain, dataMain } from './selectors';
import { StudentApiFacadeService } from './student-api-facade.service';

/** The favourites of a plan that are still listed. */
@Injectable({ providedIn: 'root' })
export class FavoriteBukkenListAppService {
  private readonly api = inject(StudentApiFacadeService);

  /**
   * The server gives so many at once, so those that are missing are asked for until it has given all
   * that it counts. Fewer cards than the count mean that the rest could not be had.
   */
  readonly getFav = (input: RequestInput, ids: PropertyIds): Observable<FavoriteBukkenMenu> =>
    this.getPart(input, ids).pipe(
      switchMap((part) => {
        const cards = part.bukken_list.bukken;
        const asked = ids.bukkenId.split(',');
        const missing = asked.filter((no) => !cards.some(({ cd }) => cd === no));
        const lacksSome = cards.length < Number(part.bukken_count);
        if (!lacksSome || !missing.length || missing.length === asked.length) return of(part);
        return this.getFav(input, { ...ids, bukkenId: missing.join() }).pipe(
          map(({ bukken_count, bukken_list }) => ({
            bukken_count: String(cards.length + Number(bukken_count)),
            bukken_list: { bukken: [...cards, ...bukken_list.bukken] },
          })),
          // Whatever is wrong with the others, those that have come stay.
          catchError(() => of(part)),
        );
      }),
    );

  private getPart(
    input: RequestInput,
    { bukkenId, uuid, coupleId }: PropertyIds,
  ): Observable<FavoriteBukkenMenu> {
    const { DOWN, area } = areaOf(input);
    return this.api.postJSONContent(
      {
        SERVICE: ApiServiceId.FavoriteBukkenListAppService,
        bukken_no: bukkenId,
        ...rental,
        AREA,
        KEN: input.KEN,
        UID: uuid,
        'partition-count': 36,
        PAGENO: 0,
        // Without an order the favourites come as they were asked for.
        ...whenPresent({ SORT: input.SORT }),
        ...whenSet({ COUPLE_ID: coupleId }),
        ...input.KIHON,
        ...preferences(input),
        KODAWARI_ITEM: input.KODAWARI.KODAWARI,
        DOWN,
        ...area,
      },
      { successSelector: dataMain(within(['menu'], readFavourites)) },
    );
  }
}

/** How the favourites compare with the plan's conditions. */
@Injectable({ providedIn: 'root' })
export class GetFavoriteBukkenComparisonAppService {
  private readonly api = inject(StudentApiFacadeService);

  getFav(
    { kihon, kodawari }: ComparisonCondition,
    { bukkenId }: PropertyIds,
  ): Observable<FavoriteComparisonRow[]> {
    return this.api.getJSONContent(
      {
        SERVICE: ApiServiceId.GetFavoriteBukkenComparisonAppService,
        bukken_no: bukkenId,
        ...rental,
        ...kihon,
        ...preferences({ KODAWARI: kodawari }),
        KODAWARI_ITEM: kodawari.KODAWARI,
      },
      { successSelector: dataMain(within(['menu', 'BUKKEN_LIST'], readComparedFavourites)) },
    );
  }
}

/** "1" when the change was made. */
export interface FavouriteChange {
  RETURN: string;
}
const change = record<FavouriteChange>(texts('RETURN'));

/** In spite of its name it serves every mode, as does the next. */
@Injectable({ providedIn: 'root' })
export class SetFavoriteBukkenStudentService {
  private readonly api = inject(StudentApiFacadeService);

  setFavoriteBukken(UID: string, PLAN_ID: string, BUKKEN_NO: string): Observable<FavouriteChange> {
    return this.api.postJSONContent(
      { SERVICE: ApiServiceId.SetFavoriteBukkenStudentService, UID, PLAN_ID, BUKKEN_NO },
      { successSelector: acceptedMain(change) },
    );
  }
}

@Injectable({ providedIn: 'root' })
export class DelFavoriteBukkenStudentService {
  private readonly api = inject(StudentApiFacadeService);

  /** `BUKKEN_NO` may name several properties, joined by ",". */
  delFavoriteBukken(UID: string, PLAN_ID: string, BUKKEN_NO: string): Observable<FavouriteChange> {
    return this.api.postJSONContent(
      { SERVICE: ApiServiceId.DelFavoriteBukkenStudentService, UID, PLAN_ID, BUKKEN_NO },
      { successSelector: acceptedMain(change) },
    );
  }
}
