/*
 * Turns the shared code tables into the conditions that a new plan starts with, one set for each
 * mode. The sets are built once, when the module loads: each mode hands its differences to
 * `jokenConstants`, and `kihonn` filters and labels the choices before `group` marks the
 * preselected ones. Codes pass through unchanged, while the labels of limits are made here.
 */
import type { KihonJokenGroup, KodawariJokenItem } from '../model/search-plan';
import {
  chikunensuCodes,
  type CodedChoice,
  ekitohoCodes,
  kodawariList,
  madoriCodes,
  mensekiCodes,
  shumokuCodes,
  tatekouzouCodes,
} from './condition-codes';

/** The conditions that a new plan of a mode starts with. Plans edit a copy, never the table. */
export interface JokenConstants {
  readonly kihonn: readonly KihonJokenGroup[];
  readonly kodawari: readonly KodawariJokenItem[];
  readonly madoriIndex: number;
  readonly ekiTohoIndex: number;
  readonly chikunenIndex: number;
  readonly mensekiFromIndex: number;
  readonly mensekiToIndex: number;
  readonly syumokuIndex: number;
  readonly tatekouzouIndex: number;
}

/** What sets a mode's conditions apart from those of the others. */
interface ModeChoices {
  oneRoomName: string;
  /** Codes of the floor plans that a new plan has selected. */
  madori: readonly string[];
  /** Whether a floor area in square metres is offered as a limit. */
  offersMenseki: (value: number) => boolean;
}

/**
 * Wraps values in lists of one, the shape that `parseXml` gives to children. Without `selected`
 * nothing is preselected, and a selected code that `choices` lacks is ignored.
 */
const group = (
  name: string,
  displayName: string,
  choices: readonly CodedChoice[],
  selected: readonly string[] = [],
): KihonJokenGroup => ({
  NAME: [name],
  DISP_NAME: [displayName],
  ITEM_LIST: [
    {
      ITEM: choices.map((choice) => ({
        CD: [choice.code],
        NAME: [choice.name],
        SELECTED: [selected.includes(choice.code) ? 1 : 0],
      })),
    },
  ],
});

const ekitoho = ekitohoCodes.map(({ code, limit }) => ({
  code,
  name: limit === Infinity ? '指定なし' : `${limit}分以内`,
}));

const chikunensu = chikunensuCodes.map(({ code, limit }) => {
  if (limit === Infinity) return { code, name: '指定なし' };
  // A limit of 0 would read `0年以内`, so it gets the word for a new building; 3 gives `3年以内`.
  return { code, name: limit === 0 ? '新築' : `${limit}年以内` };
});

const kihonn = ({ oneRoomName, madori, offersMenseki }: ModeChoices): KihonJokenGroup[] => {
  const floorPlans = madoriCodes.map((choice) =>
    choice.code === 'km002' ? { ...choice, name: oneRoomName } : choice,
  );
  // No mode accepts 0 or Infinity, so both open ends are added by hand below. Accepting 0 would
  // list `kt040` twice.
  const areas = mensekiCodes.filter(({ value }) => offersMenseki(value));
  const lowerAreas = areas.flatMap(({ value, from }) =>
    from ? [{ code: from, name: `${value}㎡以上` }] : [],
  );
  const upperAreas = areas.flatMap(({ value, to }) =>
    to ? [{ code: to, name: `${value}㎡以下` }] : [],
  );
  // `jokenConstants` states the position of each group as a number, so moving or inserting one
  // means changing those indexes too.
  return [
    group('MADORI', '間取り', floorPlans, madori),
    group('EKITOHO', '駅徒歩', ekitoho, ['ke001']),
    group('CHIKUNENSU', '築年数', chikunensu, ['kn001']),
    group(
      'MENSEKIFROM',
      '建物面積',
      [{ code: 'kt040', name: '下限なし' }, ...lowerAreas],
      ['kt040'],
    ),
    group('MENSEKITO', '建物面積', [...upperAreas, { code: 'kt087', name: '上限なし' }], ['kt087']),
    group('SHUMOKU', '物件種目', shumokuCodes),
    group('TATEKOUZOU', '建物構造', tatekouzouCodes),
  ];
};

/**
 * All modes share this one array, so a change in place would show in each.
 */
const kodawari: readonly KodawariJokenItem[] = kodawariList.map(({ code, name }) => ({
  CD: [code],
  NAME: [name],
  SELECTED: 0,
}));

const jokenConstants = (choices: ModeChoices): JokenConstants => ({
  kihonn: kihonn(choices),
  kodawari,
  madoriIndex: 0,
  ekiTohoIndex: 1,
  chikunenIndex: 2,
  mensekiFromIndex: 3,
  mensekiToIndex: 4,
  syumokuIndex: 5,
  tatekouzouIndex: 6,
});

const forOne = { oneRoomName: '1R', madori: ['km002', 'km003', 'km004'] };

export const CoupleJokenConstants = jokenConstants({
  oneRoomName: 'ワンルーム',
  madori: [],
  offersMenseki: (value) => value >= 30 && value <= 80,
});

export const StudentJokenConstants = jokenConstants({
  ...forOne,
  offersMenseki: (value) => [20, 23, 25, 30, 40, 50].includes(value),
});

export const SocietyJokenConstants = jokenConstants({
  ...forOne,
  // Sixteen values from 15 to 30 and three more; with its open end, each list has 20 choices.
  offersMenseki: (value) => (value >= 15 && value <= 30) || [35, 40, 50].includes(value),
});
