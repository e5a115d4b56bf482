/*
 * Turns a property's preferences and the server's comparison into tables for the property, the
 * user and the partner. `createComparisonTable` builds the property's rows first, since the empty
 * table for a side without a plan takes its length from them. The other sides get one result code
 * for each preference row, found from the comparison and from how strongly the plan asks for the
 * preference. Throughout, the two distances to a supermarket share the row of `SUPERMARK_400`.
 */
import { ComparisonConstants, KodawariCodes } from '@app/core/constants/plan-condition';
import type { BukkenKodawari } from '@app/core/model/properties';
import type { PropertyDetailModel } from '@app/core/model/property-detail';
import type { KodawariBlock } from '@app/core/model/request-inputs';
import type { ComparisonRow } from '@app/core/model/rooms';
import type { IconName } from '@app/shared/ui/icons/icons';
import { preferenceRows } from './preference-rows';

/** What a property offers of the plan's preferences, and how it does by the user and the partner. */
export interface ComparisonTableInfo {
  bukkenTableInfo: BukkenTableRow[];
  userTableInfo: ResultRow[];
  partnerTableInfo: ResultRow[];
}

export interface BukkenTableRow {
  id: number;
  jokenCd: string;
  jokenName: string;
  JokenVal: string;
  /** The name of its icon. */
  classVal: IconName;
}

/**
 * The id and the code are null in the rows of an empty table, where only the position ties a row
 * to the property's.
 */
export interface ResultRow {
  id: number | null;
  jokenCd: string | null;
  /** One of the result codes of `ComparisonConstants`. */
  comparisonResulType: string;
}

type PropertyPreferences = BukkenKodawari['BUKKEN'][number];

const { RESULT_ICON_CIRCLE, RESULT_ICON_TRIANGLE, RESULT_ICON_CROSS, RESULT_ICON_HYPHEN } =
  ComparisonConstants;
const { SUPERMARK_400, SUPERMARK_800 } = KodawariCodes;

/** Preferences that the server knows and the app doesn't are left out. */
export const createBukkenKodawariTable = (
  { KODAWARI }: PropertyPreferences,
  room: PropertyDetailModel,
): BukkenTableRow[] => {
  // The value is compared as a number, so '1' counts as met, while '0', an empty text and a code
  // that isn't listed do not.
  const isMet = (code: string) =>
    KODAWARI.some(({ CODE, VALUE }) => CODE === code && Number(VALUE) === 1);
  // The row of `SUPERMARK_400` stays even if the server names neither distance. It is answered as
  // met when either distance is: with only `SUPERMARK_800` at '1' the property still counts as
  // near.
  return preferenceRows
    .filter(({ cd }) => cd === SUPERMARK_400 || KODAWARI.some(({ CODE }) => CODE === cd))
    .map(({ id, cd, name, answer, icon }) => ({
      id,
      jokenCd: cd,
      jokenName: name,
      JokenVal: answer(isMet(cd) || (cd === SUPERMARK_400 && isMet(SUPERMARK_800)), room),
      classVal: icon,
    }));
};

export const setComparisonResultType = (
  code: string,
  result: ComparisonRow['comparisonResult'],
  { KODAWARI_MUST, KODAWARI_POSSIBLE }: KodawariBlock,
): string => {
  // Whole codes are compared: 'B01,B06' contains 'B01' but not 'B0'. An empty list splits into one
  // empty text, which matches no real code.
  const isIn = (codes: string) => codes.split(',').includes(code);
  // This is the mark for a preference that isn't met. The must list is looked at first, so a code
  // in both lists gets the cross, not the triangle.
  const missed = isIn(KODAWARI_MUST)
    ? RESULT_ICON_CROSS
    : isIn(KODAWARI_POSSIBLE)
      ? RESULT_ICON_TRIANGLE
      : RESULT_ICON_HYPHEN;
  // A preference that the plan doesn't ask for keeps the hyphen even when its result is 'true'.
  // For the others, any result but 'true' counts as missed.
  return missed !== RESULT_ICON_HYPHEN && result === 'true' ? RESULT_ICON_CIRCLE : missed;
};

export const createUserKodawariTable = (
  preferences: KodawariBlock,
  comparison: readonly ComparisonRow[],
): ResultRow[] => {
  const resultOf = (code: string): string => {
    // The tag name is checked as well, so a row of another kind with the same code isn't taken for
    // a preference.
    const row = comparison.find(
      ({ jokenTagName, jokenCode }) => jokenTagName === 'KODAWARI' && jokenCode === code,
    );
    return row
      ? setComparisonResultType(code, row.comparisonResult, preferences)
      : RESULT_ICON_HYPHEN;
  };
  return preferenceRows.map(({ id, cd }) => {
    // A plan asks for one of the two distances.
    const farther = cd === SUPERMARK_400 ? resultOf(SUPERMARK_800) : RESULT_ICON_HYPHEN;
    // The farther distance decides whenever it has a mark, even a cross. Only when it has a
    // hyphen, being neither asked for nor compared, does the row's own code count.
    const comparisonResulType = farther === RESULT_ICON_HYPHEN ? resultOf(cd) : farther;
    return { id, jokenCd: cd, comparisonResulType };
  });
};

/** For somebody without a plan: nothing is preferred. */
export const createUserEmptyTable = (rows: readonly BukkenTableRow[]): ResultRow[] =>
  rows.map(() => ({ id: null, jokenCd: null, comparisonResulType: RESULT_ICON_HYPHEN }));

export const createComparisonTable = (
  room: PropertyDetailModel,
  offered: PropertyPreferences,
  preferences: KodawariBlock,
  partnerPreferences: KodawariBlock | null,
  comparison: readonly ComparisonRow[],
  partnerComparison: readonly ComparisonRow[],
  /** Whether the user has no plan yet. */
  firstFlg: boolean,
): ComparisonTableInfo => {
  const bukkenTableInfo = createBukkenKodawariTable(offered, room);
  // The user and the partner may both get this same array, so changing it for one side would
  // change it for the other.
  const empty = createUserEmptyTable(bukkenTableInfo);
  // A partner is marked only with both a comparison and preferences. The request that goes out
  // before the partner's plan arrives has no preferences, so that side stays empty until then. A
  // side with a plan has one row for each preference, which can be more than the property has, so
  // rows are matched by `jokenCd`, not by position.
  return {
    bukkenTableInfo,
    userTableInfo: firstFlg ? empty : createUserKodawariTable(preferences, comparison),
    partnerTableInfo:
      partnerComparison.length && partnerPreferences
        ? createUserKodawariTable(partnerPreferences, partnerComparison)
        : empty,
  };
};
