import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { map } from 'rxjs';
import { AppType } from '@app/core/model/app-type';
import { BaseComponent } from '@app/navigation/base.component';
import { DarkModeService } from '@app/shared/ui/dark-mode.service';
import { PartFirstSettingBreadcumbComponent } from '@app/shared/ui/first-setting-breadcumb/first-setting-breadcumb.component';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { EventTrackingService } from '@app/state/tracking/event-tracking.service';
import {
  InitAction,
  SetAppSearch,
  UpdateSocietyJoken,
  UpdateStudentJoken,
} from '../plan-check/plan-check.actions';
import { PlanCheckSelectors } from '../plan-check/plan-check.selectors';
import { PlanCheckJokenService } from '../plan-check/plan-check-joken.service';
import { PlanningSelectGaService } from './planning-select-ga.service';
import type { Answer, Question } from './question';
import { societyQuestions } from './society-questions';
import { studentQuestions } from './student-questions';

/**
 * Asks how the user lives and makes conditions of it for the selected plan. Nothing changes before
 * the end, and nothing is saved here: the conditions page, which follows, shows the result first.
 */
@Component({
  selector: '[planning-select]',
  imports: [
    AsyncPipe,
    IonButton,
    IonContent,
    IonFooter,
    IonHeader,
    IonIcon,
    PartHeaderComponent,
    PartFirstSettingBreadcumbComponent,
  ],
  templateUrl: './planning-select.page.html',
  styleUrl: './planning-select.page.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PlanningSelectComponent extends BaseComponent {
  private readonly store = inject(Store);
  private readonly analytics = inject(PlanningSelectGaService);
  private readonly joken = inject(PlanCheckJokenService);
  private readonly tracking = inject(EventTrackingService);
  private readonly planningCheck = this.store.selectSignal(PlanCheckSelectors.getPlanningCheck);
  private readonly plan = this.store.selectSignal(AppSearchSelectors.getPlan);

  protected readonly isStudent = appType === AppType.Student;
  protected readonly questions = this.isStudent ? studentQuestions : societyQuestions;
  /** Pictures that stand on the page's ground have a second version for the dark. */
  protected readonly look$ = inject(DarkModeService)
    .getDarkModeFlag()
    .pipe(map((isDark) => (isDark ? '_dm' : '')));

  /** The slide on view, or the one that the carousel moves to. Slide 0 is the start. */
  protected slide = 0;
  /** Where the carousel last came to rest. */
  private restingSlide = 0;

  constructor() {
    super();
    this.store.dispatch(InitAction());
  }

  override onResume(): void {
    // A page that is covered in the middle of a move never hears of its end.
    this.restingSlide = this.slide;
    this.countPage(this.slide);
  }

  protected onBack(): void {
    if (this.slide > 0) {
      this.slide--;
    } else {
      void this.pop({ animation: 'slide' });
    }
  }

  protected onMoved({ target, currentTarget }: Event): void {
    // The answers' own transitions end here too.
    if (target === currentTarget) this.restingSlide = this.slide;
  }

  /**
   * Only a slide at rest takes taps: the second tap of a double tap would answer the next question,
   * which slides in under the finger.
   */
  protected takesTaps(slide: number): boolean {
    return slide === this.slide && slide === this.restingSlide;
  }

  protected start(): void {
    if (this.isStudent) {
      this.slide = 1;
    } else {
      this.moveOn();
    }
  }

  protected give(question: Question, answer: Answer, isTicked: boolean): void {
    this.store.dispatch(answer.update(isTicked));
    if (!question.events) {
      this.analytics.setAnswer(question, answer);
      this.moveOn();
    }
  }

  /** Leaves a question with several answers. */
  protected leave(): void {
    if (!this.takesTaps(this.slide)) return;
    const question = this.questions[this.slide - 1];
    if (this.slide === this.questions.length) {
      this.finish();
    } else {
      this.moveOn();
    }
    this.analytics.setAnswers(question, this.planningCheck());
  }

  private moveOn(): void {
    this.countPage(this.slide++);
  }

  private countPage(slide: number): void {
    this.analytics.countQuestion(this.questions[slide - 1]);
  }

  private finish(): void {
    const plan = structuredClone(this.plan());
    this.joken.resetJoken(plan);
    this.store.dispatch(SetAppSearch({ payload: { type: plan } }));
    this.store.dispatch(this.isStudent ? UpdateStudentJoken() : UpdateSocietyJoken());
    const { joken } = plan;
    this.push('PlanConditionSettingComponent', { animation: 'slide', data: { joken } });
    void this.tracking.ShindanDone();
  }
}
