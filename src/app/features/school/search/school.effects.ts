/*
 * Carries out the requests of the school search. LoadSchool asks for a page of schools, and a
 * count of zero becomes SelectFreeword, which the second effect answers with places. To the page
 * this is one search that stays loading across both requests, and ClearSchoolList ends whichever
 * is open.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { map, switchMap, takeUntil } from 'rxjs';
import { GetPlacesInfoService } from '@app/core/api/areas.service';
import { SearchSchoolService } from '@app/core/api/schools.service';
import { injectEffectOf } from '@app/state/effects';
import * as School from './school.actions';

@Injectable()
export class SchoolEffects {
  private readonly schools = inject(SearchSchoolService);
  private readonly places = inject(GetPlacesInfoService);
  private readonly effectOf = injectEffectOf();
  /** What is found for an earlier keyword must not appear under the new one. */
  private readonly cleared$ = inject(Actions).pipe(ofType(School.ClearSchoolList));

  /**
   * The count arrives as text, hence the comparison with '0'. takeUntil belongs on the inner
   * request: clearing ends that one, while the effect goes on listening for the next action.
   */
  readonly loadSchool$ = this.effectOf(
    School.LoadSchool,
    ({ payload: { requestParam, pagetoken } }) =>
      this.schools.search(requestParam).pipe(
        map((returnData) =>
          returnData.SCHOOL_COUNT[0] === '0'
            ? this.searchPlaces(requestParam.inputValue, pagetoken)
            : School.LoadedSchool({ payload: { returnData } }),
        ),
        takeUntil(this.cleared$),
      ),
    () => School.LoadedFailedSchool(),
    switchMap,
  );

  readonly placesCouple$ = this.effectOf(
    School.SelectFreeword,
    ({ payload: { cnd } }) =>
      this.places.getPlacesInfo(cnd).pipe(
        map((places) => School.SelectedFreeword({ payload: { places } })),
        takeUntil(this.cleared$),
      ),
    () => School.SelectedFailedFreeword(),
    switchMap,
  );

  /**
   * Searches by keyword alone, so the fields for type and position stay null.
   */
  private searchPlaces(query: string, pagetoken: string | null) {
    const cnd = { query, type: null, lat: null, lon: null, radius: null, pagetoken };
    return School.SelectFreeword({ payload: { cnd } });
  }
}
