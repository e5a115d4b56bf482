/*
 * Turns the JSON texts of an uploaded plan back into a search. `storedSearch` reads conditions,
 * price and preferences itself and leaves the place to `areaOf`, which takes the first kind it
 * finds: cities, then stations of lines, then a box, and goals last. Each goal becomes a test of
 * its own, and a room has to meet them all. Nothing is kept between calls, so the texts are parsed
 * anew each time.
 */
import { type AppMode, AppType } from '../../src/app/core/model/app-type';
import type { TraceRange } from '../../src/app/core/model/plan-upload';
import type {
  GoalEki,
  GoalSetting,
  Joken,
  PlanEkiRosen,
  PlanFreeWord,
  PlanShiku,
  TransportType,
} from '../../src/app/core/model/search-plan';
import { isPaired, membership, partnerOf } from '../pairings';
import type { Context } from '../service';
import {
  atPlaces,
  atStations,
  byTrain,
  inBox,
  inCities,
  inOutlines,
  meetsAll,
  reach,
} from './area';
import { type CodesOf, readConditions, rentTest, type Test } from './conditions';
import { boxOf } from './geometry';
import type { Search } from './search';
import type { World } from './world';

/** The parameters of an upload; each part of the plan is a JSON text of its own. */
export type StoredPlan = Record<string, string>;

/** Uploads spell places in lower case. */
interface StoredPlace {
  lat: string;
  lon: string;
}

/**
 * The change count and both station lists may be absent; `goalTest` then assumes any number of
 * changes and no stations.
 */
interface StoredGoal extends Partial<
  Pick<GoalSetting, 'rideChangeCount' | 'ekiList' | 'goalEkiList'>
> {
  place: StoredPlace;
  term: number;
  type: TransportType;
}

/**
 * A null `traceRangeList` means that nothing was drawn, and `boxAround` falls back on the four
 * bounds.
 */
interface StoredFreeWord extends Omit<PlanFreeWord, 'selectPlace'> {
  selectPlace: { traceRangeList: TraceRange[] | null };
}

interface StoredPrice {
  priceFrom: string;
  priceTo: string;
  priceOpt: { kanrihi: boolean };
}

/**
 * An absent or empty text gives null, which callers read as "not chosen"; malformed JSON throws.
 */
export const partOf = <T>(plan: StoredPlan, name: string): T | null =>
  plan[name] ? JSON.parse(plan[name]) : null;

/** The plan that the other member of the pair uploaded last in this mode. */
export const partnerPlan = (
  { state }: Context,
  mode: AppMode,
  uid: string,
  coupleId: string,
): { uid: string; plan: StoredPlan } | undefined => {
  const pairing = membership(state, coupleId, uid);
  if (!pairing || !isPaired(pairing)) return undefined;
  const partner = partnerOf(pairing.record, uid);
  // Counts on `state.plans` being in order of upload, as the last match is taken for the newest.
  return state.plans.findLast((stored) => stored.mode === mode && stored.uid === partner);
};

/** The goals of a plan that begins at a school start there, whatever place they name. */
export const goalsOf = (plan: StoredPlan): (StoredGoal | null)[] => {
  const goals = partOf<{ goalSettings: (StoredGoal | null)[] }>(plan, 'planRepeatPlace');
  const school = partOf<{ place: StoredPlace }>(plan, 'schoolInfo');
  // Empty goals stay null here, so the others keep their positions; `areaOf` drops them later.
  return (goals?.goalSettings ?? []).map(
    (goal) => goal && { ...goal, place: school?.place ?? goal.place },
  );
};

/**
 * Stations without a `valkenCd` are left out, as the tests look places up by that code.
 */
const placesOf = (stations: GoalEki[] = []) =>
  stations.flatMap(({ valkenCd }) => (valkenCd ? [valkenCd] : []));

const goalTest =
  (world: World, mode: AppMode) =>
  ({ place, term, type, rideChangeCount, ekiList, goalEkiList }: StoredGoal): Test => {
    // Goals of other types than a station are judged by the outline that can be reached from the
    // place within the term.
    if (type !== 'eki') {
      const start = { lat: Number(place.lat), lon: Number(place.lon) };
      return inOutlines([reach(start, term, type)]);
    }
    // Students' rides are worked out here from the goal stations, and a null change count sets no
    // limit. In other modes the plan already lists the allowed stations, so the term isn't looked
    // at again.
    return mode === AppType.Student
      ? byTrain(world, placesOf(goalEkiList), term, rideChangeCount ?? Infinity)
      : atPlaces(new Set(placesOf(ekiList)));
  };

/** Both drawn areas arrive in one list of points, so only the box around them is known. */
const boxAround = ({ selectPlace, latMin, latMax, lonMin, lonMax }: StoredFreeWord) => {
  const points = selectPlace.traceRangeList?.flatMap(({ locationList }) => locationList);
  // Drawn points outweigh the bounds: latitudes 35.6, 35.7 and 35.65 give a box from 35.6 to 35.7.
  if (!points) return boxOf(latMin, latMax, lonMin, lonMax);
  const lats = points.map(({ lat }) => Number(lat));
  const lons = points.map(({ lng }) => Number(lng));
  return boxOf(Math.min(...lats), Math.max(...lats), Math.min(...lons), Math.max(...lons));
};

const areaOf = (plan: StoredPlan, world: World, mode: AppMode): Test => {
  const cities = partOf<PlanShiku>(plan, 'planShiku');
  // A part that is present decides, even with nothing selected in it; the later parts are then not
  // read.
  if (cities) return inCities(cities.selectShiku.map(({ shikuCd }) => shikuCd));
  const lines = partOf<PlanEkiRosen>(plan, 'planEkiRosen')?.selectEnsen;
  if (lines) {
    const stations = lines.flatMap(({ selectEki }) => selectEki.map(({ ekiCd }) => ekiCd));
    return atStations(world, stations);
  }
  const place = partOf<StoredFreeWord>(plan, 'planFreeWord');
  if (place) return inBox(boxAround(place));
  const goals = goalsOf(plan).filter((goal) => goal !== null);
  // A student's train search knows one goal only.
  const counted = mode === AppType.Student && goals[0]?.type === 'eki' ? goals.slice(0, 1) : goals;
  return meetsAll(counted.map(goalTest(world, mode)));
};

/** The search that a stored plan stands for, in the form in which requests are judged. */
export const storedSearch = (plan: StoredPlan, world: World, mode: AppMode): Search => {
  const joken = partOf<Joken>(plan, 'joken');
  const price = partOf<StoredPrice>(plan, 'price');
  // The first half of `joken` wraps its values in arrays, hence the many `[0]`. Only items whose
  // `SELECTED` is [1] give their codes; an absent `joken` gives none.
  const codes: CodesOf = (name) =>
    (joken?.[0] ?? [])
      .filter(({ NAME }) => NAME[0] === name)
      .flatMap(({ ITEM_LIST }) => ITEM_LIST[0].ITEM)
      .flatMap(({ CD, SELECTED }) => (SELECTED[0] === 1 ? CD : []));
  // The second half has plain numbers instead: level 2 is required, level 1 only wished for.
  const marked = (level: number) =>
    (joken?.[1] ?? []).flatMap(({ CD, SELECTED }) => (SELECTED === level ? CD : []));
  // The price has a part of its own in the upload. It's spread after the other conditions so that
  // its `PRICE` replaces one read from them; a null price adds nothing.
  return {
    area: areaOf(plan, world, mode),
    conditions: {
      ...readConditions(codes),
      ...(price && {
        PRICE: rentTest(Number(price.priceFrom), Number(price.priceTo), !!price.priceOpt?.kanrihi),
      }),
    },
    required: marked(2),
    wished: marked(1),
  };
};
