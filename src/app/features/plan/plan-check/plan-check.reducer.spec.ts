/*
 * Runs the reducer, the service and the rule tables together on a real default plan. A row names
 * only the answers that differ from the initial state and the codes that differ from the
 * unanswered conditions. Before each run the plan is filled with unwanted selections and then
 * reset, so anything left over shows up in the comparison. A last test covers turning marks over
 * and taking all answers back.
 */
import type { Joken } from '@app/core/model/search-plan';
import { DefaultSearchPlan } from '@app/state/plan/default-search-plan';
import * as PlanCheck from './plan-check.actions';
import { PlanCheckInitialState, PlanCheckReducer } from './plan-check.reducer';
import { PlanCheckJokenService } from './plan-check-joken.service';
import type { PlanningCheck } from './planning-check';

/**
 * Group names lead to a string of codes, preference codes to a number, both in one flat record.
 */
type Codes = Record<string, string | number>;

/** The selected codes of each group, and the preferences that matter with their levels. */
const codesOf = ([groups, preferences]: Joken): Codes =>
  Object.fromEntries([
    ...groups.map(({ NAME: [name], ITEM_LIST: [{ ITEM }] }) => {
      // A group with nothing selected still appears, with an empty string, while a preference at
      // level 0 is left out. A code missing from an expected row therefore means level 0.
      const selected = ITEM.filter(({ SELECTED }) => SELECTED[0] === 1);
      return [name, selected.map(({ CD }) => CD[0]).join(' ')];
    }),
    ...preferences
      .filter(({ SELECTED }) => SELECTED !== 0)
      .map(({ CD, SELECTED }) => [CD[0], SELECTED]),
  ]);

/**
 * The reset yields all of these except EKITOHO, whose ke004 is put there by the test's own setup.
 */
const unanswered: Codes = {
  MADORI: 'km002 km003 km004',
  EKITOHO: 'ke004',
  CHIKUNENSU: 'kn001',
  MENSEKIFROM: 'kt040',
  MENSEKITO: 'kt087',
  SHUMOKU: '',
  TATEKOUZOU: '',
};
/**
 * Codes follow the order of the plan's items, not that of the rule, which names kh001 first.
 */
const quietBuildings = { SHUMOKU: 'kb002 kb003', TATEKOUZOU: 'kh002 kh001 kh004' };

/**
 * The second row gives each choice a number that no rule tests, so it must end like the row
 * without answers. Rows with two answers check the order of the rules: `pet` alone gives O03 level
 * 1, together with `other[3]` it gives 2.
 */
const societyAnswers: [Partial<PlanningCheck>, Codes][] = [
  [{}, {}],
  [{ buget: 1, pet: 1, imaSize: 2, useSales: 1, wash: 2, security: 2, chikunen: 3 }, {}],
  [{ lifeStyle: [true, false, false, false] }, { ...quietBuildings, O40: 2, B01: 1 }],
  [{ lifeStyle: [false, true, false, false] }, { O39: 2, O40: 2, K18: 1, T11: 1 }],
  [{ lifeStyle: [false, false, true, false] }, { O40: 2, B03: 1, S03: 1, C32: 1 }],
  [{ lifeStyle: [false, false, false, true] }, { T11: 1 }],
  [{ buget: 0 }, { I14: 1 }],
  [{ pet: 0 }, { O03: 1, A01: 1, I14: 1, C08: 2 }],
  [{ useSales: 0 }, { O40: 2, S03: 1 }],
  [{ wash: 0 }, { B03: 1 }],
  [{ wash: 1 }, { D14: 1 }],
  [{ security: 0 }, { B03: 1, P02: 2, S01: 2, S02: 1 }],
  [{ security: 1 }, { B03: 1, P02: 2, S01: 1, S02: 1 }],
  [{ chikunen: 0 }, { CHIKUNENSU: 'kn002' }],
  [{ chikunen: 1 }, { CHIKUNENSU: 'kn003' }],
  [{ chikunen: 2 }, { CHIKUNENSU: 'kn005' }],
  [{ bike: [true, true, true] }, { O23: 1, O51: 1, O20: 1 }],
  [
    { madori: [true, false] },
    {
      MADORI: 'km003 km004 km005 km008 km009 km010 km013 km014 km015 km018 km019 km021',
    },
  ],
  [{ other: [true, true, true, true] }, { E23: 2, B15: 2, B06: 2, O03: 2 }],
  // The size of the living room grows with a toilet of its own.
  [{ imaSize: 0 }, { MENSEKIFROM: 'kt353', MENSEKITO: 'kt381' }],
  [{ imaSize: 1 }, { MENSEKIFROM: 'kt058' }],
  [
    { imaSize: 0, madori: [false, true] },
    { MENSEKIFROM: 'kt041', MENSEKITO: 'kt071', B01: 2 },
  ],
  [
    { imaSize: 1, madori: [false, true] },
    { MENSEKIFROM: 'kt042', B01: 2 },
  ],
  [{ imaSize: 2, madori: [false, true] }, { B01: 2 }],
  // The later answer has the last word.
  [
    { lifeStyle: [true, false, false, false], madori: [false, true] },
    { ...quietBuildings, O40: 2, B01: 2 },
  ],
  [
    { pet: 0, other: [false, false, false, true] },
    { O03: 2, A01: 1, I14: 1, C08: 2 },
  ],
];

/**
 * The rule for every answer but 1 also matches null, so all student rows expect these codes except
 * the one with `soundproofType` 1.
 */
const notSoundproof = { TATEKOUZOU: 'kh003 kh002 kh004' };

/**
 * The row with three answers of 3 expects no preference, since those answers set their codes to
 * level 0.
 */
const studentAnswers: [Partial<PlanningCheck>, Codes][] = [
  [{}, notSoundproof],
  [{ cookType: 1 }, { ...notSoundproof, K18: 2, O39: 2 }],
  [{ cookType: 2 }, { ...notSoundproof, K18: 1 }],
  [{ securityType: 1 }, { ...notSoundproof, P02: 2, S01: 2, S02: 1 }],
  [{ securityType: 2 }, { ...notSoundproof, P02: 2, S01: 1, S02: 1 }],
  [{ cookType: 3, securityType: 3, unitBusType: 3 }, notSoundproof],
  [{ roomSizeType: 1 }, { ...notSoundproof, MENSEKITO: 'kt088' }],
  [{ roomSizeType: 2 }, { ...notSoundproof, MENSEKIFROM: 'kt041', MENSEKITO: 'kt071' }],
  [{ roomSizeType: 3 }, { ...notSoundproof, MENSEKIFROM: 'kt058' }],
  [{ roomSizeType: 4, soundproofType: 2 }, notSoundproof],
  [{ soundproofType: 1 }, { TATEKOUZOU: 'kh001' }],
  [{ unitBusType: 1 }, { ...notSoundproof, B01: 2 }],
  [{ unitBusType: 2 }, { ...notSoundproof, B01: 1 }],
  [
    { roomWashingType: true, washRoomType: true, internetType: true },
    { ...notSoundproof, E23: 2, B15: 2, T11: 2 },
  ],
  [
    { spaceType: true, convenienceStoreType: true, deliveryBoxType: true },
    { ...notSoundproof, I14: 2, O40: 2, S03: 2 },
  ],
];

// The stubbed `appType` is a global and would otherwise stay set for later tests.
afterEach(() => vi.unstubAllGlobals());

// The update actions carry no payload, so one object can serve all rows of a mode.
describe.each([
  { mode: 'society', update: PlanCheck.UpdateSocietyJoken(), answers: societyAnswers },
  { mode: 'student', update: PlanCheck.UpdateStudentJoken(), answers: studentAnswers },
])('the conditions of a $mode plan', ({ mode, update, answers }) => {
  it.each(answers)('for the answers %j', (given, expected) => {
    // Set before the plan is built, so that whatever reads the mode from here on finds it.
    vi.stubGlobal('appType', mode);
    const plan = new DefaultSearchPlan().defaultSearch;
    const [groups, preferences] = plan.joken!;
    // What an earlier run or the user left behind; only the walk to the station may stay.
    groups.forEach(({ ITEM_LIST: [{ ITEM }] }) => ITEM.forEach((item) => (item.SELECTED = [1])));
    // Replaces the all-selected state of this one group, because neither the reset nor a rule
    // touches it; the unary plus turns the comparison into 1 or 0.
    groups[1].ITEM_LIST[0].ITEM.forEach((item) => (item.SELECTED = [+(item.CD[0] === 'ke004')]));
    preferences.forEach((item) => (item.SELECTED = 2));

    // Called directly, as no action of the reducer resets a plan. Without it, the level 2 given to
    // every preference above would stay wherever no rule writes.
    new PlanCheckJokenService().resetJoken(plan);
    const planningCheck = { ...PlanCheckInitialState.planningCheck, ...given };
    const state = PlanCheckReducer(
      { planningCheck, appSearch: null },
      PlanCheck.SetAppSearch({ payload: { type: plan } }),
    );
    // This call also does the writing, so it must run before the conditions are read on the next
    // line. The answers have to come through unchanged.
    expect(PlanCheckReducer(state, update)).toEqual({ planningCheck, appSearch: plan });
    // The row is spread last, so its codes replace the unanswered ones of the same group.
    expect(codesOf(plan.joken!)).toEqual({ ...unanswered, ...expected });
  });
});

it('a second tap takes a mark back, and no state is edited', () => {
  const tap = PlanCheck.UpdateOther({ payload: { type: 2 } });
  // An undefined state makes the reducer start from its initial state.
  const once = PlanCheckReducer(undefined, tap);
  // Both taps come before the first expectation: if the second edited the marks in place, `once`
  // would have lost its mark by then.
  const twice = PlanCheckReducer(once, tap);
  expect(once.planningCheck.other).toEqual([false, false, true, false]);
  expect(twice).toEqual(PlanCheckInitialState);
  expect(PlanCheckReducer(once, PlanCheck.InitAction())).toEqual(PlanCheckInitialState);
});
