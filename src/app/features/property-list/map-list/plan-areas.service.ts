import { inject, Injectable } from '@angular/core';
import { AppType } from '@app/core/model/app-type';
import type { PlaceRecord, SearchPlan } from '@app/core/model/search-plan';
import { RepeatPlaceService } from '@app/features/commute/repeat-place/repeat-place.service';
import type { GoogleMapBaseComponent } from '@app/shared/map/google-map-base.component';
import { AppDatabase } from '@app/state/storage/app-database';

const rangeStyle = {
  strokeColor: '#26a8cd',
  strokeOpacity: 0.8,
  strokeWeight: 2,
  fillColor: '#0097a7',
  fillOpacity: 0.35,
};

/** Draws where a plan looks for rooms. */
@Injectable({ providedIn: 'root' })
export class PlanAreas {
  private readonly database = inject(AppDatabase);
  private readonly repeatPlace = inject(RepeatPlaceService);

  /** The places to which the user goes from the room. */
  setPlaceIcon(map: GoogleMapBaseComponent, { schoolInfo, planRepeatPlace }: SearchPlan): void {
    const isStudent = appType === AppType.Student;
    const goals = (planRepeatPlace?.goalSettings ?? []).filter(({ type }) => type);
    const places = isStudent ? [schoolInfo?.place] : goals.map(({ place }) => place);
    const icon = isStudent
      ? 'assets/common/img/bukken-detail/icon_school.svg'
      : 'assets/common/img/common-parts/bukken-list/icon_goal_marker.svg';
    places
      .filter((place): place is PlaceRecord => !!place)
      .forEach(({ LAT: latitude, LON: longitude }) =>
        map.markers.addSecondaryMarker({
          id: 'goal',
          latitude,
          longitude,
          icon,
          zIndex: 0,
          clickable: false,
        }),
      );
  }

  /** What lies within reach of the goals. The map has come to its place by then, and stays there. */
  async setgoalSettingPolygon(
    map: GoogleMapBaseComponent,
    { planRepeatPlace }: SearchPlan,
  ): Promise<void> {
    if (!planRepeatPlace) return;
    // A failed request has had its alert; the map does without the area.
    const areas = await this.repeatPlace.getRangeList(planRepeatPlace.goalSettings).catch(() => []);
    for (const area of areas) {
      const options = { ...rangeStyle, isLeavePrePolygon: true, isNoFitBound: true };
      map.areas.showRange(this.repeatPlace.getLocationList(area), options);
    }
  }

  /** Draws the outlines of the plan's place and gives their points; none when the phone lost them. */
  async drawOutlines(
    map: GoogleMapBaseComponent,
    { planFreeWord }: SearchPlan,
  ): Promise<google.maps.LatLngLiteral[]> {
    const id = planFreeWord?.selectPlace.TRACE_ID;
    const trace = id ? await this.database.getMapTrace(id).catch(() => undefined) : undefined;
    const outlines = trace ? [trace.latLng1, trace.latLng2].filter(({ length }) => length) : [];
    outlines.forEach((points) => map.tracing.getPolylineGon(points));
    return outlines.flat();
  }
}
