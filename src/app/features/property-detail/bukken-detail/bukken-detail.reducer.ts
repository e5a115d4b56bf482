/*
 * Keeps what the open detail pages have loaded, in entries found by `stackId`. LoadedBukkenDetail
 * adds an entry and DeleteBukkenDetail removes it; the answers in between go through
 * `changeEntry`, which lays new fields over a copy. Ways are stored by the index of their goal,
 * and those that were calculated are remembered a second time as plain times, which stay when
 * another way is chosen. Nothing is changed in place, since selectors notice a change by its new
 * reference.
 */
import { createReducer, on } from '@ngrx/store';
import type { MemberInfoEntry, PropertyDetailModel } from '@app/core/model/property-detail';
import { environment } from '@environments/environment';
import type { DestinationAccess, StorageAccessData } from '../access/destination-access';
import type { ComparisonTableInfo } from '../comparison/comparison-table';
import * as Detail from './bukken-detail.actions';
import { mergeImages } from './merge-images';

/** How well the property matches the two plans, in per cent; null when nobody can tell. */
export interface ConcordanceRateInfo {
  /**
   * The server's text, not a number; an empty text is stored as null.
   */
  userConcordanceRate: string | null;
  partnerConcordanceRate: string | null;
}

/** What one detail page has loaded, and the pages that it opened read. */
export interface BukkenDetailEntry {
  stackId: string;
  /** Whether the request for all pictures has ended, be it without success. */
  imagesLoaded: boolean;
  /**
   * Its `imgAll` is replaced once the full list of pictures has come.
   */
  bukkenDetailInfo: PropertyDetailModel;
  /**
   * Null until an answer comes; a failed request leaves it as it is.
   */
  concordanceRateInfo: ConcordanceRateInfo | null;
  comparisonTableInfo: ComparisonTableInfo | null;
  /** By the goals of the plan, as is the next list. Slots may be empty. */
  destinationAccess: (DestinationAccess | undefined)[];
  /**
   * The times found so far for each goal. SetDestinationAccess replaces the way shown but leaves
   * these alone.
   */
  storageAccessData: (StorageAccessData | undefined)[];
  memberInfoList: MemberInfoEntry[];
}

/** One entry for each detail page that is open, in no order. */
export interface BukkenDetailState {
  bukkenDetailInfoList: BukkenDetailEntry[];
}

export const BukkenDetailInitialState: BukkenDetailState = { bukkenDetailInfoList: [] };

/**
 * Gives only the fields that change, worked out from the entry as it stands.
 */
type Change = (entry: BukkenDetailEntry) => Partial<BukkenDetailEntry>;

/** Answers for a page that has gone change nothing. */
const changeEntry = (
  state: BukkenDetailState,
  stackId: string,
  change: Change,
): BukkenDetailState => {
  const entry = state.bukkenDetailInfoList.find((each) => each.stackId === stackId);
  // The same reference tells the store that nothing has changed, so selectors don't emit.
  if (!entry) return state;
  const others = state.bukkenDetailInfoList.filter((each) => each.stackId !== stackId);
  // The changed entry moves to the end, so nothing may rely on positions in this list.
  return { ...state, bukkenDetailInfoList: [...others, { ...entry, ...change(entry) }] };
};

/** A copy of the list with the value in its place. */
const put = <Value>(list: readonly Value[], index: number, value: Value): Value[] => {
  const copy = [...list];
  // An index past the end is allowed and leaves a gap: a value put at 1 into an empty list gives
  // length 2, with slot 0 undefined.
  copy[index] = value;
  return copy;
};

/**
 * Puts the way into its goal's slot. With `remember` the known times of that goal are updated too,
 * starting from two nulls for a goal not seen before; without it the spread adds no field and they
 * stay.
 */
const setAccess = (
  state: BukkenDetailState,
  { stackId, destinationIndex, destinationAccess }: Detail.AccessOfGoal,
  remember?: (known: StorageAccessData) => StorageAccessData,
): BukkenDetailState =>
  changeEntry(state, stackId, (entry) => ({
    destinationAccess: put(entry.destinationAccess, destinationIndex, destinationAccess),
    ...(remember && {
      storageAccessData: put(
        entry.storageAccessData,
        destinationIndex,
        remember(entry.storageAccessData[destinationIndex] ?? { train: null, others: null }),
      ),
    }),
  }));

/**
 * Adds the ride to those known, but the walk only once for each station. Rides from stations A and
 * B to the same goal station leave two entries in `routeInfo` and one in `destinationWalkingTime`.
 */
const rememberTrain =
  ({ train }: DestinationAccess) =>
  (known: StorageAccessData): StorageAccessData => {
    if (!train) return known;
    // `known.train` is null before the first ride; the empty object lets both defaults apply.
    const { routeInfo = [], destinationWalkingTime: walks = [] } = known.train ?? {};
    const { rideTime, walkingTimeDestination } = train;
    const destinationValCd = train.destinationNearestStation.valCd;
    // The walk begins at the goal's station, so it is the same whichever station the ride starts
    // from.
    const isKnown = walks.some((walk) => walk.destinationValCd === destinationValCd);
    return {
      ...known,
      train: {
        routeInfo: [
          ...routeInfo,
          { bukkenValCd: train.bukkenNearestStation.valCd, destinationValCd, rideTime },
        ],
        destinationWalkingTime: isKnown
          ? walks
          : [...walks, { destinationValCd, walkingTimeDestination }],
      },
    };
  };

/**
 * Keeps the last trip alone, while rides add up.
 */
const rememberOthers =
  ({ others }: DestinationAccess) =>
  (known: StorageAccessData): StorageAccessData => ({
    ...known,
    others: others && { travelTime: others.travelTime, distance: others.distance },
  });

/**
 * Of the failures only that of the pictures has a case, so the others leave the entry untouched.
 * The rates use `||` and not `??`, as an empty text has to become null too.
 */
export const BukkenDetailReducer = createReducer(
  BukkenDetailInitialState,

  on(Detail.LoadedBukkenDetail, (state, { payload: { stackId, propertyDetailInfo } }) => ({
    ...state,
    bukkenDetailInfoList: [
      ...state.bukkenDetailInfoList,
      {
        stackId,
        imagesLoaded: false,
        bukkenDetailInfo: propertyDetailInfo,
        concordanceRateInfo: null,
        comparisonTableInfo: null,
        destinationAccess: [],
        storageAccessData: [],
        memberInfoList: [],
      },
    ],
  })),
  on(Detail.DeleteBukkenDetail, (state, { payload: { stackId } }) => ({
    ...state,
    bukkenDetailInfoList: state.bukkenDetailInfoList.filter((entry) => entry.stackId !== stackId),
  })),

  on(Detail.LoadedGetAllImage, (state, { payload: { stackId, propertyImage } }) =>
    changeEntry(state, stackId, ({ bukkenDetailInfo: room }) => ({
      imagesLoaded: true,
      bukkenDetailInfo: {
        ...room,
        imgAll: mergeImages(
          propertyImage,
          room.circumferenceInstitutionList,
          environment.marvoApiHost,
        ),
      },
    })),
  ),
  on(Detail.LoadedGetFailedAllImage, (state, { payload: { stackId } }) =>
    changeEntry(state, stackId, () => ({ imagesLoaded: true })),
  ),

  on(Detail.LoadedConcordanceRate, (state, { payload: { stackId, concordanceRateList } }) =>
    changeEntry(state, stackId, () => ({
      concordanceRateInfo: {
        userConcordanceRate: concordanceRateList[0]?.concordanceRate || null,
        partnerConcordanceRate: concordanceRateList[0]?.partnerConcordanceRate || null,
      },
    })),
  ),
  on(Detail.SetComparisonTable, (state, { payload: { stackId, comparisonTableInfo } }) =>
    changeEntry(state, stackId, () => ({ comparisonTableInfo })),
  ),

  on(Detail.SetDestinationAccess, (state, { payload }) => setAccess(state, payload)),
  on(Detail.CreateAccessTrainSuccess, (state, { payload }) =>
    setAccess(state, payload, rememberTrain(payload.destinationAccess)),
  ),
  on(Detail.CreateAccessOthersSuccess, (state, { payload }) =>
    setAccess(state, payload, rememberOthers(payload.destinationAccess)),
  ),

  on(
    Detail.LoadedMemberInfoList,
    Detail.AddedMemberInfo,
    (state, { payload: { stackId, memberInfoList } }) =>
      changeEntry(state, stackId, () => ({ memberInfoList })),
  ),
);
