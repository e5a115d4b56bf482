/*
 * Draws the ways from a room to the goals and keeps a row with time and distance for each. show
 * clears what was there, draws all ways at the same time, fills in the rows as the results come,
 * then adds the goal markers and gives the bounds for the view. remove cancels open requests and
 * empties the rows, which is how a show still under way learns that it is out of date.
 */
import { inject, Injectable, signal } from '@angular/core';
import { firstValueFrom, Subject, takeUntil } from 'rxjs';
import { GetRouteInfoService, type RouteRequest } from '@app/core/api/surroundings.service';
import type { GoalSetting } from '@app/core/model/search-plan';
import { positionOf, textOfPosition } from '@app/core/position';
import type { ListedRoom } from '@app/features/rooms/room-summary';
import type { GoogleMapBaseComponent } from '@app/shared/map/google-map-base.component';
import { topmost } from '@app/shared/map/map-markers';
import { injectGuarded } from '@app/state/effects';
import { createRouteRows, type RouteRow } from './route-rows';

const strokeWeight = 5;
/**
 * Found by the id of the row, so a row's id has to be 0 or 1.
 */
const goalIds = ['goal_0', 'goal_1'];
const goalIcon = 'assets/common/img/common-parts/bukken-list/icon_goal_marker.svg';

/** Draws the ways from a room to the goals of the plan. */
@Injectable()
export class RoomRoutes {
  private readonly routes = inject(GetRouteInfoService);
  private readonly removals = new Subject<void>();
  /** Null when there is no route to be had. */
  private readonly findRoute = injectGuarded()(
    (request: RouteRequest) =>
      this.routes.callGetRouteInfoService(request).pipe(takeUntil(this.removals)),
    () => null,
  );

  readonly rows = signal<readonly RouteRow[]>([]);
  /** Whether a route is still on its way. */
  readonly isWaiting = signal(false);

  /** Gives the bounds of all that was drawn; nothing when there is no route, or another room came. */
  async show(
    map: GoogleMapBaseComponent,
    room: ListedRoom,
    goals: readonly GoalSetting[],
  ): Promise<google.maps.LatLngBounds | null> {
    // Has to come first: it ends the requests of an earlier call and removes its lines before new
    // ones are asked for.
    this.remove(map);
    const rows = createRouteRows(room, goals);
    this.rows.set(rows);
    this.isWaiting.set(true);
    const start = { lat: Number(room.lat), lng: Number(room.lon) };
    const bounds = new google.maps.LatLngBounds().extend(start);
    // The draws share bounds, and each one widens it by its own way.
    const drawn = await Promise.all(rows.map((row) => this.draw(map, start, row, bounds)));
    // Compared by the goals' places: the rows have got their times since.
    if (this.rows()[0]?.to !== rows[0].to) return null;
    // Set only after the comparison, so an outdated call does not end the waiting of a newer one.
    this.isWaiting.set(false);
    // One drawn way is enough to go on; the markers below are then set for each goal with a usable
    // position, even if its own way failed.
    if (!drawn.some(Boolean)) return null;
    rows.forEach(({ id, to: { lat: latitude, lng: longitude } }) => {
      if (!positionOf(latitude, longitude)) return;
      bounds.extend({ lat: latitude, lng: longitude });
      map.markers.addSecondaryMarker({
        id: goalIds[id],
        latitude,
        longitude,
        icon: goalIcon,
        zIndex: topmost,
        clickable: false,
      });
    });
    return bounds;
  }

  remove(map: GoogleMapBaseComponent): void {
    this.rows.set([]);
    this.isWaiting.set(false);
    // Only requests already running are ended: a Subject does not repeat its value to those that
    // subscribe later.
    this.removals.next();
    map.routes.removeAllRoute();
    map.markers.clearPartSecondaryMarkers(goalIds);
  }

  private async draw(
    map: GoogleMapBaseComponent,
    start: google.maps.LatLngLiteral,
    row: RouteRow,
    all: google.maps.LatLngBounds,
  ): Promise<boolean> {
    // With a travelMode the map finds the way itself; without one it is requested from the route
    // service and its answer is drawn. Either way tell widens the bounds, fills in the row and
    // gives the label for the line.
    const { id, to, color, directions, travelMode } = row;
    const tell = (time: string, distance: string, bounds: google.maps.LatLngBounds) => {
      all.union(bounds);
      const told = { time, distance };
      // The row is found by its goal object, so a late result whose row is gone changes nothing.
      this.rows.update((rows) =>
        rows.map((each) => (each.to === to ? { ...each, ...told } : each)),
      );
      return `${directions}\u00a0${time}`;
    };
    if (travelMode) {
      const mode = google.maps.TravelMode[travelMode];
      return map.routes.setRoute(start, to, mode, id, color, strokeWeight, tell);
    }
    const request = {
      start: textOfPosition(start),
      goal: textOfPosition(to),
      mode: row.requestMode!,
    };
    // A cancelled request completes without a value, which would make firstValueFrom reject; the
    // default turns that into null, the same as no route.
    const route = await firstValueFrom(this.findRoute(request), { defaultValue: null });
    if (!route) return false;
    try {
      const format = (bounds: google.maps.LatLngBounds) =>
        tell(route.TIME, route.DISTANCE && `約${route.DISTANCE}`, bounds);
      map.routes.naviTimeSetRoute(route, to, id, color, strokeWeight, format);
      return true;
    } catch {
      return false; // Its shape can't be read.
    }
  }
}
