import { Injectable } from '@angular/core';
import { AppType } from '@app/core/model/app-type';
import { PageGaService } from '@app/state/tracking/page-ga.service';
import type { PlanningCheck } from '../plan-check/planning-check';
import type { Answer, Question } from './question';

/** Analytics of the preference questionnaire: every question counts as a page of its own. */
@Injectable({ providedIn: 'root' })
export class PlanningSelectGaService extends PageGaService {
  /** Without a question the page is the start. */
  countQuestion(question?: Question): void {
    this.countView(`お部屋プラン診断_${question?.subject ?? 'トップ'}`);
  }

  setAnswer({ subject }: Question, answer: Answer): void {
    this.sendEvent(this.category, subject, answer.event);
  }

  /** One event for each answer given to a question that takes several. */
  setAnswers({ subject, events = [] }: Question, answers: PlanningCheck): void {
    const given = events.filter(([, holds]) => holds(answers)).map(([label]) => label);
    for (const label of given.length ? given : ['未選択']) {
      this.sendEvent(this.category, subject, label);
    }
  }

  private get category(): string {
    return appType === AppType.Student ? 'お部屋診断（学生）' : 'お部屋診断（社会人）';
  }
}
