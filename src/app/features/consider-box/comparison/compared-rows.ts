/*
 * Builds the comparison table from the fixed condition blocks, the user's plan and one column for
 * each favourite. Hidden blocks and rows are left out first; each remaining row then gets its
 * badges from the plan and one cell per column, in column order. A cell holds the favourite's own
 * text and a mark that weighs its result against what the plan asks for.
 */
import { KodawariCodes, PlanConditionConstants } from '@app/core/constants/plan-condition';
import type { ComparedCondition, FavoriteComparisonRow } from '@app/core/model/favourites';
import type { SearchPlan } from '@app/core/model/search-plan';
import { preferenceLevel } from '@app/features/plan/preferences';
import {
  type ConditionBlock,
  conditionBlocks,
  type ConditionGroup,
  type ConditionRow,
} from './condition-rows';
import type { DisplaySetting } from './display-setting';
import { badgesOf, isLeftOpen, type PlanBadge } from './plan-badges';

const { need, comparisonRollNo: result } = PlanConditionConstants;
const { SUPERMARK_400, SUPERMARK_800 } = KodawariCodes;

export type Mark = 'circle' | 'triangle' | 'times';

export interface ComparedCell {
  text: string;
  mark?: Mark;
}
export interface ComparedRow extends ConditionRow {
  badges: PlanBadge[];
  cells: ComparedCell[];
}
export type ComparedBlock = Omit<ConditionBlock, 'groups'> & {
  groups: (Omit<ConditionGroup, 'rows'> & { rows: ComparedRow[] })[];
};

/** The row of the supermarket tells of the distance that the plan asks for. */
const entryOf = (plan: SearchPlan, { entry }: ConditionRow): string =>
  entry === SUPERMARK_400 && preferenceLevel(plan, SUPERMARK_800) === need ? SUPERMARK_800 : entry;

/** A basic condition always counts, a preference only when the plan has it. */
const markOf = (
  { FINALLY_RESULT: met }: ComparedCondition,
  isBasic: boolean,
  isOpen: boolean,
): Mark | undefined => {
  // The two negative results are tested first, so they show even for a condition that is left
  // open.
  if (met === result.needNon) return 'times';
  if (met === result.possibleNon) return 'triangle';
  const isMet = met === result.needExist || met === result.possibleExist;
  // A result of "either" earns a circle in the basic block. For a preference it earns one only
  // when the condition is open, and otherwise the cell has no mark.
  return isMet || isOpen || (isBasic && met === result.either) ? 'circle' : undefined;
};

/** What the favourites make of the conditions, without the rows that the user hid. */
export const compareRows = (
  plan: SearchPlan,
  columns: readonly FavoriteComparisonRow[],
  setting: DisplaySetting,
): ComparedBlock[] =>
  conditionBlocks
    .filter(({ kind }) => !setting.isBlockHidden(kind))
    .map((block) => {
      const isBasic = block.kind === 'base';
      const compared = (row: ConditionRow): ComparedRow => {
        // Only the lookup in the columns uses this entry; badges, openness and hiding go by the
        // row's code.
        const entry = entryOf(plan, row);
        const isOpen = isLeftOpen(plan, row.code);
        const cells = columns.map((column): ComparedCell => {
          const conditions: Partial<Record<string, ComparedCondition>> =
            (isBasic ? column.BSC_COND : column.DTL_COND) ?? {};
          const condition = conditions[entry];
          // A favourite without this entry still gets a cell, so that the cells stay in line with
          // the columns.
          return condition
            ? { text: condition.BUKKEN_VALUE, mark: markOf(condition, isBasic, isOpen) }
            : { text: '' };
        });
        return { ...row, badges: badgesOf(plan, row.code), cells };
      };
      // A group whose rows are all hidden goes too, and its title with it.
      const groups = block.groups
        .map(({ title, rows }) => ({
          title,
          rows: rows.filter(({ code }) => !setting.isHidden(code)).map(compared),
        }))
        .filter(({ rows }) => rows.length);
      return { ...block, groups };
    });
