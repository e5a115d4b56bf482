/*
 * Holds the two tables, one for working adults and one for students, by which questionnaire
 * answers become search conditions. Each rule joins a test on the answers with the codes to write
 * when it holds. PlanCheckJokenService picks the matching rules and writes them in table order
 * into the plan, so moving a rule can change the result.
 */
import { madoriCodes, type PreferenceCode } from '@app/core/constants/condition-codes';
import { KodawariCodes as kodawari } from '@app/core/constants/plan-condition';
import type { BoxField, PlanningCheck } from './planning-check';

/** Codes that are selected in the named groups of basic conditions, in place of all others. */
export type BasicSelection = Readonly<Record<string, readonly string[]>>;

/** What an answer means for a plan: basic conditions, and preferences by how much they matter. */
export interface JokenRule {
  /**
   * Sees the answers only, never the conditions that other rules have written; the service runs
   * all tests before the first write.
   */
  readonly when: (answers: PlanningCheck) => boolean;
  /**
   * A group that is left out keeps its selection, while an empty list clears the group.
   */
  readonly basic?: BasicSelection;
  /**
   * The three lists of a rule are written in the order need, possible, either, so a code named in
   * two of them would end at the later level.
   */
  readonly need?: readonly PreferenceCode[];
  readonly possible?: readonly PreferenceCode[];
  /**
   * Not the same as leaving a code out: this sets the preference back to the neutral level,
   * whatever it was before.
   */
  readonly either?: readonly PreferenceCode[];
}

/** The conditions before any answer. The walk to the station stays as the user set it. */
export const unansweredJoken: BasicSelection = {
  MADORI: ['km002', 'km003', 'km004'],
  CHIKUNENSU: ['kn001'],
  MENSEKIFROM: ['kt040'],
  MENSEKITO: ['kt087'],
  SHUMOKU: [],
  TATEKOUZOU: [],
};

/** Rules apply from the first to the last: a later one has the last word on what both set. */
export const societyJokenRules: readonly JokenRule[] = [
  {
    // The marks of `lifeStyle` are independent, so several of its rules can match and their
    // preferences add up. BATHROOM_AND_TOILET is only possible here, but a later rule raises it to
    // need when `madori[1]` is ticked too.
    when: ({ lifeStyle }) => lifeStyle[0],
    // Buildings that keep the voices in.
    basic: { SHUMOKU: ['kb002', 'kb003'], TATEKOUZOU: ['kh001', 'kh002', 'kh004'] },
    need: [kodawari.CONVENIENCE_STORE_400],
    possible: [kodawari.BATHROOM_AND_TOILET],
  },
  {
    when: ({ lifeStyle }) => lifeStyle[1],
    need: [kodawari.SUPERMARK_400, kodawari.CONVENIENCE_STORE_400],
    possible: [kodawari.TWO_GAS_STOVE, kodawari.INTERNET],
  },
  {
    when: ({ lifeStyle }) => lifeStyle[2],
    need: [kodawari.CONVENIENCE_STORE_400],
    possible: [kodawari.BATHROOM_DRYER, kodawari.DELIVERY_BOX, kodawari.THROW_GARBAGES_ANYTIME],
  },
  { when: ({ lifeStyle }) => lifeStyle[3], possible: [kodawari.INTERNET] },
  { when: ({ buget }) => buget === 0, possible: [kodawari.STORAGE_SPACE_ALL] },
  {
    // In this table 0 is a real answer and null means unanswered, so the tests compare with `===`.
    // WOODEN_FLOOR, possible here, becomes need if `other[3]` is ticked as well.
    when: ({ pet }) => pet === 0,
    need: [kodawari.PET_NEGOTIABLE],
    possible: [kodawari.WOODEN_FLOOR, kodawari.AIR_CONDITIONING, kodawari.STORAGE_SPACE_ALL],
  },
  {
    // Has to stand before the `madori[1]` rules, which replace this range: kt353 to kt381 becomes
    // kt041 to kt071. An `imaSize` of 2 matches no rule and keeps kt040 to kt087 from the reset.
    when: ({ imaSize }) => imaSize === 0,
    basic: { MENSEKIFROM: ['kt353'], MENSEKITO: ['kt381'] },
  },
  {
    when: ({ imaSize }) => imaSize === 1,
    basic: { MENSEKIFROM: ['kt058'], MENSEKITO: ['kt087'] },
  },
  {
    when: ({ useSales }) => useSales === 0,
    need: [kodawari.CONVENIENCE_STORE_400],
    possible: [kodawari.DELIVERY_BOX],
  },
  { when: ({ wash }) => wash === 0, possible: [kodawari.BATHROOM_DRYER] },
  { when: ({ wash }) => wash === 1, possible: [kodawari.HOUSE_FACING_SOUTH] },
  {
    when: ({ security }) => security === 0,
    need: [kodawari.ABOVE_SECOND_FLOOR, kodawari.AUTOMATIC_LOCK],
    possible: [kodawari.BATHROOM_DRYER, kodawari.MONITOR_INTERCOM],
  },
  {
    // Differs from the answer 0 in one point: AUTOMATIC_LOCK is possible instead of need.
    when: ({ security }) => security === 1,
    need: [kodawari.ABOVE_SECOND_FLOOR],
    possible: [kodawari.BATHROOM_DRYER, kodawari.AUTOMATIC_LOCK, kodawari.MONITOR_INTERCOM],
  },
  { when: ({ chikunen }) => chikunen === 0, basic: { CHIKUNENSU: ['kn002'] } },
  { when: ({ chikunen }) => chikunen === 1, basic: { CHIKUNENSU: ['kn003'] } },
  { when: ({ chikunen }) => chikunen === 2, basic: { CHIKUNENSU: ['kn005'] } },
  { when: ({ bike }) => bike[0], possible: [kodawari.BICYCLE_PARKING] },
  { when: ({ bike }) => bike[1], possible: [kodawari.MOTORCYCLE_PARKING] },
  { when: ({ bike }) => bike[2], possible: [kodawari.PARKING_LOT] },
  {
    // Built once, when the module loads, from the full code list. A code added to `madoriCodes` is
    // therefore selected here too, unless it is filtered out.
    when: ({ madori }) => madori[0],
    // Only in a one-room flat do kitchen and room share one space.
    basic: { MADORI: madoriCodes.map(({ code }) => code).filter((code) => code !== 'km002') },
  },
  {
    // A toilet of its own takes about three square metres more.
    when: ({ madori, imaSize }) => madori[1] && imaSize === 0,
    basic: { MENSEKIFROM: ['kt041'], MENSEKITO: ['kt071'] },
  },
  {
    // With `imaSize` 2 or unanswered, neither combined rule matches, and `madori[1]` adds only the
    // preference below.
    when: ({ madori, imaSize }) => madori[1] && imaSize === 1,
    basic: { MENSEKIFROM: ['kt042'], MENSEKITO: ['kt087'] },
  },
  { when: ({ madori }) => madori[1], need: [kodawari.BATHROOM_AND_TOILET] },
  { when: ({ other }) => other[0], need: [kodawari.WASHING_MACHINE_AREA] },
  { when: ({ other }) => other[1], need: [kodawari.WASHSTAND] },
  { when: ({ other }) => other[2], need: [kodawari.BIDET_TOILET] },
  { when: ({ other }) => other[3], need: [kodawari.WOODEN_FLOOR] },
];

/**
 * Exactly one of the two rules matches, so a box always writes its code: ticked as need, unticked
 * as either. A box that was never touched is false and counts as unticked.
 */
const box = (field: BoxField, code: PreferenceCode): JokenRule[] => [
  { when: (answers) => answers[field], need: [code] },
  { when: (answers) => !answers[field], either: [code] },
];

/**
 * Choices count from 1 here, not from 0 as in the table above.
 */
export const studentJokenRules: readonly JokenRule[] = [
  {
    when: ({ cookType }) => cookType === 1,
    need: [kodawari.TWO_GAS_STOVE, kodawari.SUPERMARK_400],
  },
  {
    when: ({ cookType }) => cookType === 2,
    possible: [kodawari.TWO_GAS_STOVE],
    either: [kodawari.SUPERMARK_400],
  },
  {
    when: ({ cookType }) => cookType === 3,
    either: [kodawari.TWO_GAS_STOVE, kodawari.SUPERMARK_400],
  },
  {
    when: ({ securityType }) => securityType === 1,
    need: [kodawari.ABOVE_SECOND_FLOOR, kodawari.AUTOMATIC_LOCK],
    possible: [kodawari.MONITOR_INTERCOM],
  },
  {
    when: ({ securityType }) => securityType === 2,
    need: [kodawari.ABOVE_SECOND_FLOOR],
    possible: [kodawari.AUTOMATIC_LOCK, kodawari.MONITOR_INTERCOM],
  },
  {
    // An explicit 3 sets all three preferences back, while an unanswered question leaves them as
    // they are in the plan.
    when: ({ securityType }) => securityType === 3,
    either: [kodawari.ABOVE_SECOND_FLOOR, kodawari.AUTOMATIC_LOCK, kodawari.MONITOR_INTERCOM],
  },
  {
    when: ({ roomSizeType }) => roomSizeType === 1,
    basic: { MENSEKIFROM: ['kt040'], MENSEKITO: ['kt088'] },
  },
  {
    when: ({ roomSizeType }) => roomSizeType === 2,
    basic: { MENSEKIFROM: ['kt041'], MENSEKITO: ['kt071'] },
  },
  {
    when: ({ roomSizeType }) => roomSizeType === 3,
    basic: { MENSEKIFROM: ['kt058'], MENSEKITO: ['kt087'] },
  },
  {
    // The same range as in `unansweredJoken`; on a plan that was just reset, this answer changes
    // nothing.
    when: ({ roomSizeType }) => roomSizeType === 4,
    basic: { MENSEKIFROM: ['kt040'], MENSEKITO: ['kt087'] },
  },
  { when: ({ soundproofType }) => soundproofType === 1, basic: { TATEKOUZOU: ['kh001'] } },
  {
    // Null also differs from 1, so an unanswered question selects these three codes as well.
    when: ({ soundproofType }) => soundproofType !== 1,
    basic: { TATEKOUZOU: ['kh002', 'kh003', 'kh004'] },
  },
  { when: ({ unitBusType }) => unitBusType === 1, need: [kodawari.BATHROOM_AND_TOILET] },
  { when: ({ unitBusType }) => unitBusType === 2, possible: [kodawari.BATHROOM_AND_TOILET] },
  { when: ({ unitBusType }) => unitBusType === 3, either: [kodawari.BATHROOM_AND_TOILET] },
  ...box('roomWashingType', kodawari.WASHING_MACHINE_AREA),
  ...box('spaceType', kodawari.STORAGE_SPACE_ALL),
  ...box('washRoomType', kodawari.WASHSTAND),
  ...box('convenienceStoreType', kodawari.CONVENIENCE_STORE_400),
  ...box('internetType', kodawari.INTERNET),
  ...box('deliveryBoxType', kodawari.DELIVERY_BOX),
];
