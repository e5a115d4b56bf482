import { inject, Injectable } from '@angular/core';
import { AppType } from '@app/core/model/app-type';
import type { BuildMenu } from '@app/core/model/rooms';
import type { SearchPlan } from '@app/core/model/search-plan';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { filter, map, merge, of, shareReplay, switchMap, take, type Observable } from 'rxjs';
import { getCoupleBuildList } from '../build-list/build-list.selectors';
import {
  LoadedFailStationCordinates,
  LoadedStationCordinates,
  LoadStationCordinates,
} from './app-map-list.actions';

export type Position = google.maps.LatLngLiteral;
type Degrees = string | number | null | undefined;

/** Nothing where the record has no position. */
export const positionOf = (lat: Degrees, lng: Degrees): Position | null =>
  Number(lat) && Number(lng) ? { lat: Number(lat), lng: Number(lng) } : null;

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

  /** The best match of the building list, else the middle of the plan's area; null without either. */
  find(plan: SearchPlan): Observable<Position | null> {
    const area$ = this.findArea(plan).pipe(shareReplay(1));
    area$.subscribe();
    return this.store.select(getCoupleBuildList).pipe(
      filter(({ loadBuildendFlg, failedBuildFlg }) => loadBuildendFlg || failedBuildFlg),
      take(1),
      map(({ buildMenu }) => firstBuildingOf(buildMenu)),
      switchMap((building) => (building ? of(building) : area$)),
    );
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
    const answer$ = merge(
      this.actions$.pipe(
        ofType(LoadedStationCordinates),
        map(({ payload }) => payload.ekiLatLng.MAIN),
        map(({ LAT, LON }) => positionOf(LAT, LON)),
      ),
      this.actions$.pipe(
        ofType(LoadedFailStationCordinates),
        map(() => null),
      ),
    ).pipe(take(1), shareReplay(1));
    answer$.subscribe();
    this.store.dispatch(LoadStationCordinates({ payload: { kenEnsenCd } }));
    return answer$;
  }
}
