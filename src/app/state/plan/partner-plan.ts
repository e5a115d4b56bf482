/*
 * Reads a plan received from the server into typed data, field by field. Small readers for places,
 * stations, lines, cities and goals are combined into larger ones, and readPartnerPlan joins them
 * all. They are built while the module loads, so each has to stand below those it uses. The result
 * still has the server's shape: prices are text and places have lower-case names, so it can't
 * serve as a SearchPlan without conversion.
 */
import {
  each,
  flag,
  list,
  number,
  optional,
  placesOf,
  type Reader,
  record,
  text,
  texts,
} from '@app/core/api/readers';
import type {
  GoalEki,
  GoalSetting,
  PlanEkiRosen,
  PlanFreeWord,
  PlanShiku,
  SearchPlan,
  SelectedEki,
  SelectedEnsen,
  SelectedShiku,
  TransportType,
} from '@app/core/model/search-plan';

/** A plan as the server keeps it. Its places have names of their own. */
export interface PartnerPlanData extends Pick<SearchPlan, 'planEkiRosen' | 'planShiku'> {
  UID: string;
  VISITED_BUKKENID: SearchPlan['visitedId'];
  /** Yen, as text. */
  price: { priceFrom: string; priceTo: string; priceOpt: { kanrihi: boolean } };
  /** To be read with the conditions of a new plan, which fill what it lacks. */
  joken: unknown;
  /**
   * Only the place differs from the app's own form, so the rest of the type is taken over and
   * follows changes made there.
   */
  planFreeWord: (Omit<PlanFreeWord, 'selectPlace'> & { selectPlace: UploadedPlace }) | null;
  planRepeatPlace: { goalSettings: UploadedGoal[] } | null;
}

export interface UploadedPlace {
  name: string;
  iconType: string;
  address: string;
  ken: string;
  kenNm: string;
  lat: string;
  lon: string;
  traceId: number | null;
}

/** An empty slot has no place. */
export type UploadedGoal = Omit<GoalSetting, 'place'> & { place: UploadedPlace | null };

/**
 * Turns the undefined of an optional value into null, which the plan types use for "nothing".
 * Because of ??, a 0 or an empty text that the reader returns is kept.
 */
const orNull =
  <Value>(read: Reader<Value>): Reader<Value | null> =>
  (value) =>
    optional(read)(value) ?? null;

const place = record<UploadedPlace>({
  ...texts('name', 'iconType', 'address', 'ken', 'kenNm', 'lat', 'lon'),
  traceId: orNull(number),
});

/**
 * Unlike the stations of a goal, these leave a missing code or position undefined, not null.
 */
const chosenStation = record<SelectedEki>({
  ...texts('ekiCd', 'ekiNm'),
  ...each(['valkenCd', 'lat', 'lon'], optional(text)),
});
const lines = record<PlanEkiRosen>({
  ...texts('kenCd', 'areaCd'),
  // Any text other than 'map' is read as 'list'.
  type: (value) => (text(value) === 'map' ? 'map' : 'list'),
  selectEnsen: list(
    record<SelectedEnsen>({
      ...texts('ensenCd', 'ensenNm'),
      selectEki: list(chosenStation, ({ ekiCd }) => ekiCd),
    }),
  ),
});

const cities = record<PlanShiku>({
  ...texts('kenCd', 'areaCd'),
  selectShiku: list(
    record<SelectedShiku>({
      ...texts('kenCd', 'shikuCd', 'shikuNm', 'lat', 'lon'),
      selectTown: list((town) => town),
    }),
    ({ shikuCd }) => shikuCd,
  ),
});

/**
 * Serves both station lists of a goal, with the station code as the key of an entry.
 */
const goalStations = list(
  record<GoalEki>({
    ...texts('ekiCd', 'ekiName', 'ensenNm'),
    ...each(['valkenCd', 'ensenCd', 'ekiLat', 'ekiLon'], orNull(text)),
  }),
  ({ ekiCd }) => ekiCd,
);
/**
 * Nearly everything may be null, so that an empty slot can still be read and keep its position.
 */
const goal = record<UploadedGoal>({
  place: orNull(place),
  term: orNull(number),
  type: orNull(text as Reader<TransportType>),
  time: orNull(text),
  rideChangeCount: orNull(number),
  ekiList: goalStations,
  goalEkiList: goalStations,
  scale: orNull(number),
});

export const readPartnerPlan = record<PartnerPlanData>({
  UID: text,
  VISITED_BUKKENID: list(
    record(texts('bukkenId', 'roomId', 'tatemonoId')),
    ({ bukkenId }) => bukkenId,
  ),
  price: record({ ...texts('priceFrom', 'priceTo'), priceOpt: record({ kanrihi: flag }) }),
  // Passed on unread, since filling the gaps takes the conditions of a new plan, which this reader
  // doesn't have.
  joken: (value) => value,
  planEkiRosen: orNull(lines),
  planShiku: orNull(cities),
  planFreeWord: orNull(
    record({
      inputWord: orNull(text),
      selectPlace: place,
      ...each(['latMax', 'lonMax', 'latMin', 'lonMin', 'centerLat', 'centerLon', 'zoom'], number),
    }),
  ),
  planRepeatPlace: orNull(
    // The position of a goal tells which of the two it is, so an empty one stays.
    record({ goalSettings: (value) => placesOf(value).map(goal) }),
  ),
});
