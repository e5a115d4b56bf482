/*
 * Converts the parts that old stored plans of the different modes share: lines, places,
 * favourites, the commute and the conditions. Lists from storage pass through recordsOf before
 * they are mapped. Conditions should go through readOldJoken first, because convertKihon and
 * convertKodawari read the first name, code and item list of an entry without checking that they
 * exist.
 */
import type { JokenConstants } from '@app/core/constants/joken';
import type {
  FavoriteEntry,
  GoalEki,
  GoalSetting,
  Joken,
  KihonJokenGroup,
  KihonJokenItem,
  KodawariJokenItem,
  PlaceRecord,
  SearchPlan,
  SelectedEnsen,
} from '@app/core/model/search-plan';
import { recordsOf } from '../../storage/stored-form';
import { emptyGoal } from '../empty-goal';
import { withLabel } from '../read-plan';
import type { OldCommute, OldFavourite, OldLine, OldPlace } from './old-plans';

export const stationsOf = ({ eki }: OldLine) => recordsOf<OldLine['eki'][0]>(eki);

export const convertLines = (lines: OldLine[] | undefined): SelectedEnsen[] =>
  recordsOf<OldLine>(lines).map((line) => ({
    ensenCd: line.ensen_cd,
    ensenNm: line.ensen_nm,
    type: 'list',
    selectEki: stationsOf(line).map(({ eki_cd, eki_nm }) => ({ ekiCd: eki_cd, ekiNm: eki_nm })),
  }));

/**
 * Leaving out traceId keeps the id stored with the place, while passing null discards it, since a
 * default applies only to undefined.
 */
export const convertPlace = (place: OldPlace, traceId = place.trace_id): PlaceRecord => ({
  NAME: place.name,
  ICON_TYPE: place.icon_type,
  ADDRESS: place.address,
  KEN: place.ken,
  KEN_NM: place.ken_nm,
  LAT: place.lat,
  LON: place.lon,
  TRACE_ID: traceId ?? null,
});

const convertFavourite = (favourite: OldFavourite): FavoriteEntry => ({
  bukkenId: favourite.MARVO_BUKKENCD,
  roomId: null,
  tatemonoId: null,
  type: favourite.TYPE,
  comparsionOrder: favourite.Comparsion_Order,
  dropFlg: favourite.DROP_FLG,
  updateTime: favourite.UPDATE_TIME,
});

/** What old plans of every mode have in common with new ones. */
export const convertRest = (old: {
  BUKKEN_FAV?: OldFavourite[];
  PRICEFROM: number;
  PRICETO: number;
  PRICEOPT: SearchPlan['priceOpt'];
  COMPARISON_CONF: SearchPlan['comparisonConf'];
}) => ({
  newPushFlg: 1,
  visitedId: [],
  favId: recordsOf<OldFavourite>(old.BUKKEN_FAV).map(convertFavourite),
  shareId: [],
  priceFrom: old.PRICEFROM,
  priceTo: old.PRICETO,
  priceOpt: old.PRICEOPT,
  comparisonConf: old.COMPARISON_CONF,
});

/**
 * Old records name the line of the nearest station but hold no code for it and no position, hence
 * the nulls.
 */
export const nearestStation = (old: OldCommute): GoalEki => ({
  valkenCd: old.NEAREST_VALKEN_CD,
  ekiCd: old.NEAREST_KEN_ENSENEKI_CD,
  ekiName: old.NEAREST_STATION ?? '',
  ensenCd: null,
  ensenNm: old.NEAREST_ENSEN,
  ekiLat: null,
  ekiLon: null,
});

/** The way to one goal; the second slot stays empty. */
export const convertCommute = (
  old: OldCommute,
  goal: Pick<GoalSetting, 'place' | 'ekiList' | 'goalEkiList'> & { scale: number | string },
): SearchPlan['planRepeatPlace'] => {
  // Zero, empty text and unreadable text all count as missing. With TERM '' and TRAIN_ACT_TIME 30
  // the first gives 0, so the result is 30; if both fail it is null, and time is null with it.
  const minutes = Number(old.TERM) || Number(old.TRAIN_ACT_TIME) || null;
  return {
    goalSettings: [
      {
        place: goal.place,
        term: minutes,
        type: old.TYPE,
        time: minutes === null ? null : String(minutes),
        // Text in old records; the last step of every conversion makes it a number.
        rideChangeCount: old.RIDE_CHANGE_COUNT as number | null,
        ekiList: goal.ekiList,
        goalEkiList: goal.goalEkiList,
        scale: Number(goal.scale),
      },
      emptyGoal(),
    ],
  };
};

/** Orders items by the place of their code in a table; unknown codes come first. */
export const sortByTable = <Item extends { CD: string[] }>(
  items: readonly Item[],
  table: readonly { CD: string[] }[],
): Item[] => {
  // An unknown code gets position -1, which is what puts it ahead of the known ones.
  const position = ({ CD }: { CD: string[] }) => table.findIndex((entry) => entry.CD[0] === CD[0]);
  // Sorts a copy, so the caller's list keeps its order. Items with equal positions, such as
  // several unknown codes, stay in their stored order.
  return [...items].sort((one, other) => position(one) - position(other));
};

/**
 * These names take precedence over the label that convertKodawari finds in the table.
 */
const kodawariNames: Record<string, string> = {
  O39: 'スーパーからの近さ(400m以内)',
  O40: 'コンビニからの近さ(400m以内)',
};

export const convertKodawari = (
  items: readonly KodawariJokenItem[],
  { kodawari }: JokenConstants,
): KodawariJokenItem[] =>
  items.map((item) => {
    // The code is replaced before the label is looked up, so that an item stored as I02 gets the
    // label of I14. Its SELECTED value is carried along.
    const code = item.CD[0] === 'I02' ? 'I14' : item.CD[0];
    const labelled = withLabel({ ...item, CD: [code] }, kodawari);
    return { ...labelled, NAME: [kodawariNames[code] ?? labelled.NAME[0]] };
  });

export const convertKihon = (
  groups: readonly KihonJokenGroup[],
  table: JokenConstants,
): KihonJokenGroup[] =>
  groups.map((group) => {
    // Groups are matched by name, not by position, so a stored plan may have them in another
    // order. A group the table does not know is kept, with an empty list to look its labels up in.
    const known = table.kihonn.find(({ NAME }) => NAME[0] === group.NAME[0])?.ITEM_LIST[0].ITEM;
    // Items without a code are dropped first, since labelling and sorting both go by it.
    const items = recordsOf<KihonJokenItem>(group.ITEM_LIST[0].ITEM)
      .filter(({ CD }) => CD?.[0])
      .map((item) => withLabel(item, known ?? []));
    switch (group.NAME[0]) {
      // Only this group is put in the order of the table; the others keep the order they were
      // stored in.
      case 'TATEKOUZOU':
        return { ...group, ITEM_LIST: [{ ITEM: sortByTable(items, known ?? []) }] };
      case 'MENSEKIFROM':
      case 'MENSEKITO': {
        // Old labels contain the square metre as an HTML entity, which would be displayed
        // literally: 15m&sup2;以上 becomes 15㎡以上.
        const renamed = items.map((item) => ({
          ...item,
          NAME: item.NAME.map((name) => name.replaceAll('m&sup2;', '㎡')),
        }));
        return { ...group, ITEM_LIST: [{ ITEM: renamed }] };
      }
      default:
        return { ...group, ITEM_LIST: [{ ITEM: items }] };
    }
  });

/** The conditions of an old plan as far as they can be read; those of a new one when it had none. */
export const readOldJoken = (stored: Joken | null | undefined, table: JokenConstants): Joken =>
  stored
    ? [
        recordsOf<KihonJokenGroup>(stored[0]).filter(
          ({ NAME, ITEM_LIST }) => NAME?.[0] && ITEM_LIST?.[0]?.ITEM,
        ),
        recordsOf<KodawariJokenItem>(stored[1]).filter(({ CD }) => CD?.[0]),
      ]
    : structuredClone([[...table.kihonn], [...table.kodawari]]);
