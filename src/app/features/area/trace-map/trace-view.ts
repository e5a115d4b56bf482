import type { PlaceRecord, PlanFreeWord, SearchPlan } from '@app/core/model/search-plan';
import type { MapView } from '@app/shared/map/map-view';

/** What a map shows, in the words of the request that saves it. */
export interface TraceView {
  latmax: number;
  latmin: number;
  lonmax: number;
  lonmin: number;
  centerLat: number;
  centerLon: number;
  zoom: number;
}

/** Needs the map's bounds. */
export const readView = (view: MapView): TraceView => {
  const { north, south, east, west, center, zoom } = view.getState();
  return {
    latmax: north,
    latmin: south,
    lonmax: east,
    lonmin: west,
    centerLat: center.latitude(),
    centerLon: center.longitude(),
    zoom,
  };
};

/** The plan as it would search in the view, whatever area it has so far. */
export const planInView = (plan: SearchPlan, place: PlaceRecord, view: TraceView): SearchPlan => {
  const planFreeWord: PlanFreeWord = {
    inputWord: null,
    // Areas that were stored for the place count no more: those on the map do.
    selectPlace: { ...place, TRACE_ID: null },
    latMax: view.latmax,
    lonMax: view.lonmax,
    latMin: view.latmin,
    lonMin: view.lonmin,
    centerLat: view.centerLat,
    centerLon: view.centerLon,
    zoom: view.zoom,
  };
  return { ...plan, planEkiRosen: null, planShiku: null, planRepeatPlace: null, planFreeWord };
};
