import type { Action } from '@ngrx/store';
import type { PlanningCheck } from '../plan-check/planning-check';

/** One slide of the questionnaire. */
export interface Question {
  /** What analytics call the question. */
  readonly subject: string;
  /** One text for each line; small screens run them together. */
  readonly text: readonly string[];
  /** Number of the picture. */
  readonly picture: number;
  readonly answers: readonly Answer[];
  /**
   * Only a question with several answers has these: what analytics learn when the user leaves it,
   * in this order, each with whether it holds.
   */
  readonly events?: readonly (readonly [string, (answers: PlanningCheck) => boolean])[];
  readonly notes?: readonly string[];
}

export interface Answer {
  /** One text for each line. */
  readonly label: readonly string[];
  /** What analytics call it, where it's the only answer. */
  readonly event?: string;
  /** What stores the answer, given whether its box is ticked now. */
  readonly update: (isTicked: boolean) => Action;
}

type Creator<Value> = (props: { payload: { type: Value } }) => Action;

/** The only answer of a question, with its name in analytics. */
export const choice = (
  creator: Creator<number>,
  type: number,
  label: string,
  event: string,
): Answer => ({ label: [label], event, update: () => creator({ payload: { type } }) });

/** One of several answers, each tap on which turns its mark over. */
export const mark = (creator: Creator<number>, type: number, ...label: string[]): Answer => ({
  label,
  update: () => creator({ payload: { type } }),
});

/** One of several answers that are stored as they are ticked. */
export const box = (creator: Creator<boolean>, label: string): Answer => ({
  label: [label],
  update: (type) => creator({ payload: { type } }),
});
