/*
 * Runs the pipe on hand-made answers in a stubbed mode and checks which text, if any, explains a
 * condition code. Each row names only the answers that matter; the others come from the initial
 * state. The last test checks the length of the texts themselves.
 */
import { PlanCheckInitialState } from './plan-check.reducer';
import type { PlanningCheck } from './planning-check';
import { ShindanAdvicePipe } from './shindan-advice.pipe';
import { SocietyAdviceTextConstants } from './society-advice';
import { StudentAdviceTextConstants } from './student-advice';

const advise = (mode: string, answers: Partial<PlanningCheck>, cd: string) => {
  // transform reads the global on each call, so the mode has to be set first.
  vi.stubGlobal('appType', mode);
  const planningCheck = { ...PlanCheckInitialState.planningCheck, ...answers };
  return new ShindanAdvicePipe().transform(planningCheck, cd);
};

afterEach(() => vi.unstubAllGlobals());

// An answer of 0 counts as given: numbers are looked up in `select`, not tested for truth.
it.each<[string, string, Partial<PlanningCheck>, string]>([
  ['society', 'O40', { lifeStyle: [false, true, true, false] }, '休日は'],
  ['society', 'B03', { wash: 0, security: 0 }, '部屋干し'],
  ['society', 'S01', { security: 1 }, 'オートロック'],
  ['society', 'O03', { pet: 0, other: [false, false, false, true] }, '犬や猫'],
  ['society', 'MENSEKITO', { imaSize: 1 }, '居間が8畳'],
  ['society', 'B01', { madori: [false, true] }, 'お風呂'],
  ['student', 'K18', { cookType: 2 }, 'コンロ'],
  ['student', 'S03', { deliveryBoxType: true }, '宅配ボックス'],
])('in %s mode %s is explained by %j: "%s…"', (mode, cd, answers, text) => {
  expect(advise(mode, answers, cd)).toMatch(new RegExp(`^${text}`));
});

// Couples have no advice at all, and a student's cookType of 2 misses O39, whose `select` holds
// only 1.
it.each<[string, string, Partial<PlanningCheck>]>([
  ['couple', 'P02', { security: 0, securityType: 1 }],
  ['society', 'P02', { securityType: 1 }],
  ['society', 'CHIKUNENSU', { chikunen: 3 }],
  ['student', 'MENSEKIFROM', { roomSizeType: 4 }],
  ['student', 'O39', { cookType: 2 }],
  ['student', 'TATEKOUZOU', { soundproofType: 2 }],
  ['student', 'S03', {}],
])('in %s mode nothing explains %s with %j', (mode, cd, answers) => {
  expect(advise(mode, answers, cd)).toBe('');
});

it('every advice fits into its balloon', () => {
  const texts = [...SocietyAdviceTextConstants, ...StudentAdviceTextConstants].map(
    ({ text }) => text,
  );
  // Comparing with an empty list makes a failure print the offending texts.
  expect(texts.filter((text) => text.length < 12 || text.length > 50)).toEqual([]);
});
