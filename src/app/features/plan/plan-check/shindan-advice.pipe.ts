import { Pipe, type PipeTransform } from '@angular/core';
import type { Advice } from './advice';
import type { PlanningCheck } from './planning-check';
import { SocietyAdviceTextConstants } from './society-advice';
import { StudentAdviceTextConstants } from './student-advice';

/** Only these modes have a questionnaire. */
const advices: Readonly<Record<string, readonly Advice[] | undefined>> = {
  society: SocietyAdviceTextConstants,
  student: StudentAdviceTextConstants,
};

/**
 * Explains a condition by the questionnaire's answers: `answers | shindanAdvice: 'MADORI'`, with
 * the name of a basic group or the code of a preference. Without an answer that led to the
 * condition there is nothing to explain, and the text is empty.
 */
@Pipe({ name: 'shindanAdvice' })
export class ShindanAdvicePipe implements PipeTransform {
  transform(answers: PlanningCheck | null | undefined, cd: string | null | undefined): string {
    if (!answers || !cd) return '';
    const explains = (advice: Advice) =>
      advice.cds.some((one) => one === cd) && isAnswered(answers, advice);
    return advices[appType]?.find(explains)?.text ?? '';
  }
}

function isAnswered(answers: PlanningCheck, { question, select }: Advice): boolean {
  const answer = answers[question];
  if (Array.isArray(answer)) return !!select?.some((index) => answer[index]);
  return typeof answer === 'number' ? !!select?.includes(answer) : !!answer;
}
