import type { BasicConditionCode, PreferenceCode } from '@app/core/constants/condition-codes';
import type { PlanningCheck } from './planning-check';

/** Why a condition is set as it is: one sentence of at most 50 characters. */
export interface Advice {
  readonly cds: readonly (BasicConditionCode | PreferenceCode)[];
  readonly question: keyof PlanningCheck;
  /** The answers that it explains; a ticked box needs none. */
  readonly select?: readonly number[];
  readonly text: string;
}
