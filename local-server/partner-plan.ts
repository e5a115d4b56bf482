/*
 * Builds one search plan per pairing mode for the partner device and adds it to the plans in the
 * state. The conditions start as a copy of the mode's constants and get a fixed selection on top.
 * Conditions, price and area are then stored as JSON strings inside the plan.
 */
import { CoupleJokenConstants, StudentJokenConstants } from '../src/app/core/constants/joken';
import { AppType } from '../src/app/core/model/app-type';
import type { Joken, PlanShiku } from '../src/app/core/model/search-plan';
import { hana } from './partner-device';
import type { State } from './state';

const shiku = (shikuCd: string, shikuNm: string, lat: number) => ({
  kenCd: '13',
  shikuCd,
  shikuNm,
  lat,
  lon: 139.72,
  selectTown: [],
});

/** Two cities of the town. */
export const planShiku: PlanShiku = {
  kenCd: '13',
  areaCd: '0',
  selectShiku: [shiku('13101', '桜川区', 35.66), shiku('13106', '白樺区', 35.69)],
};

const chosen: Record<string, string[]> = { MADORI: ['km002', 'km003'], EKITOHO: ['ke005'] };
const wished = ['O39', 'B01', 'S01', 'A01', 'T11', 'S03'];

/** Other conditions than those of a new plan, so that the partners' match degrees differ. */
const conditions = ({ kihonn, kodawari }: typeof StudentJokenConstants): Joken => {
  // The constants are shared by whoever imports them, so the selections below must be written to a
  // deep copy.
  const [groups, preferences] = structuredClone([kihonn, kodawari]) as Joken;
  for (const { NAME, ITEM_LIST } of groups) {
    // A group without an entry in the table keeps the selection it has in the constants.
    const codes = chosen[NAME[0]];
    if (codes)
      ITEM_LIST[0].ITEM.forEach((item) => (item.SELECTED = [codes.includes(item.CD[0]) ? 1 : 0]));
  }
  // Preferences are only switched on here; one that is not wished keeps its value from the
  // constants.
  preferences
    .filter(({ CD }) => wished.includes(CD[0]))
    .forEach((preference) => (preference.SELECTED = 1));
  return [groups, preferences];
};

/** Gives the partner device a plan in the form in which the app uploads its own. */
export const seedPartnerPlans = (state: State): void => {
  // The const assertion keeps each pair a tuple, so mode and conditions have their own types.
  for (const [mode, joken] of [
    [AppType.Student, StudentJokenConstants],
    [AppType.Couple, CoupleJokenConstants],
  ] as const) {
    const planId = `plan-${mode}`;
    const plan = {
      uid: hana.uid,
      planNo: '1',
      planId,
      joken: JSON.stringify(conditions(joken)),
      price: JSON.stringify({ priceFrom: '0', priceTo: '110000', priceOpt: { kanrihi: true } }),
      planShiku: JSON.stringify(planShiku),
    };
    state.plans.push({ mode, uid: hana.uid, planId, plan, at: Date.now() });
  }
};
