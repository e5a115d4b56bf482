/*
 * Finds where the map begins, as a stream that may answer twice: with the middle of the plan's
 * area, then with the first mappable room of the best matches. The room wins whenever it comes,
 * and missing places are filtered out, so the stream may also end without an answer.
 */
import { inject, Injectable } from '@angular/core';
import { filter, map, merge, type Observable, of, takeUntil } from 'rxjs';
import { GetStationCoordinatesService } from '@app/core/api/areas.service';
import { AppType } from '@app/core/model/app-type';
import type { RoomMain } from '@app/core/model/rooms';
import type { SearchPlan } from '@app/core/model/search-plan';
import { positionOf } from '@app/core/position';
import { fromRoomList } from '@app/features/rooms/room-summary';
import { injectGuarded } from '@app/state/effects';

export type Position = google.maps.LatLngLiteral;

/** The place of the first room in the list that may be shown on a map. */
const firstPlaceOf = (rooms: RoomMain | null): Position | null => {
  const room = rooms?.roomList.map(fromRoomList).find(({ isMapped }) => isMapped);
  return room ? positionOf(room.lat, room.lon) : null;
};

/** Where the map of the plan's rooms begins. */
@Injectable({ providedIn: 'root' })
export class FirstPosition {
  private readonly stations = inject(GetStationCoordinatesService);
  /**
   * A failed lookup becomes null, so it can't break the merged stream and a room may still answer.
   */
  private readonly findPlace = injectGuarded()(
    (station: string) => this.stations.getStationEnsenEki(station),
    () => null,
  );

  /** The middle of the plan's area, until the rooms tell the place of the best match. */
  find(plan: SearchPlan, bestRooms$: Observable<RoomMain | null>): Observable<Position> {
    // Subscribed to twice below, by takeUntil and by merge, so bestRooms$ should replay its value,
    // as the loader's does with shareReplay.
    const room$ = bestRooms$.pipe(
      map(firstPlaceOf),
      filter((position) => !!position),
    );
    const area$ = this.findArea(plan).pipe(filter((position) => !!position));
    // takeUntil listens to the rooms before it starts the area, so a room that is already known
    // keeps the area from answering at all. A list that ends without such a room does not stop the
    // area.
    return merge(area$.pipe(takeUntil(room$)), room$);
  }

  private findArea(plan: SearchPlan): Observable<Position | null> {
    const { planEkiRosen, planFreeWord, planShiku, planRepeatPlace } = plan;
    // The first kind of place the plan has decides, and only its first entry counts.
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
    return this.findPlace(kenEnsenCd).pipe(
      map((found) => found && positionOf(found.MAIN.LAT, found.MAIN.LON)),
    );
  }
}
