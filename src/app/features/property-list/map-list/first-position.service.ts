import { inject, Injectable } from '@angular/core';
import { AppType } from '@app/core/model/app-type';
import type { BuildMenu } from '@app/core/model/rooms';
import type { SearchPlan } from '@app/core/model/search-plan';
import { positionOf } from '@app/shared/map/position';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { defer, EMPTY, filter, map, merge, of, take, takeUntil, type Observable } from 'rxjs';
import { getCoupleBuildList } from '../build-list/build-list.selectors';
import { LoadedStationCordinates, LoadStationCordinates } from './app-map-list.actions';

export type Position = google.maps.LatLngLiteral;

/** The place of the first building in the list that may be shown on a map. */
const firstBuildingOf = ({ TATEMONO_LIST }: BuildMenu): Position | null => {
  for (const { STATUS } of TATEMONO_LIST[0].TATEMONO) {
    const place = STATUS?.[0];
    if (!place || Number(place.MAP_SFUKA_FL?.[0])) continue;
    const position = positionOf(place.LAT?.[0], place.LON?.[0]);
    if (position) return position;
  }
  return null;
};

/** Where the map of the plan's rooms begins. */
@Injectable({ providedIn: 'root' })
export class FirstPosition {
  private readonly store = inject(Store);
  private readonly actions$ = inject(Actions);

  /** The middle of the plan's area, until the building list tells the place of the best match. */
  find(plan: SearchPlan): Observable<Position> {
    const building$ = this.store.select(getCoupleBuildList).pipe(
      filter(({ loadBuildendFlg, failedBuildFlg }) => loadBuildendFlg || failedBuildFlg),
      take(1),
      map(({ buildMenu }) => firstBuildingOf(buildMenu)),
      filter((position) => !!position),
    );
    const area$ = this.findArea(plan).pipe(filter((position) => !!position));
    return merge(area$.pipe(takeUntil(building$)), building$);
  }

  private findArea(plan: SearchPlan): Observable<Position | null> {
    const { planEkiRosen, planFreeWord, planShiku, planRepeatPlace } = plan;
    if (planEkiRosen) return this.findStation(planEkiRosen.selectEnsen[0]?.selectEki[0]?.ekiCd);
    if (planFreeWord) return of(positionOf(planFreeWord.centerLat, planFreeWord.centerLon));
    if (planShiku) {
      const [city] = planShiku.selectShiku;
      return of(positionOf(city?.lat, city?.lon));
    }
    const goal = planRepeatPlace?.goalSettings.find(({ place, type }) => place && type);
    if (goal?.type === 'eki' && appType !== AppType.Student) {
      return this.findStation(goal.ekiList[0]?.ekiCd);
    }
    const place = goal?.place ?? plan.schoolInfo?.place;
    return of(positionOf(place?.LAT, place?.LON));
  }

  private findStation(kenEnsenCd: string | undefined): Observable<Position | null> {
    if (!kenEnsenCd) return of(null);
    const answer$ = this.actions$.pipe(
      ofType(LoadedStationCordinates),
      take(1),
      map(({ payload }) => payload.ekiLatLng.MAIN),
      map(({ LAT, LON }) => positionOf(LAT, LON)),
    );
    const request$ = defer(() => {
      this.store.dispatch(LoadStationCordinates({ payload: { kenEnsenCd } }));
      return EMPTY;
    });
    return merge(answer$, request$);
  }
}
