import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { AppType } from '@app/core/model/app-type';
import type { IconName } from '@app/shared/ui/icons/icons';
import { IonIcon } from '@ionic/angular/ion-icon';

interface Step {
  icon: IconName;
  /** One text for each line. */
  lines: readonly string[];
}

const area: Step = { icon: 'map-marker', lines: ['エリア'] };
const rent: Step = { icon: 'yen', lines: ['家賃'] };
const conditions: Step = { icon: 'paperclip', lines: ['こだわり条件'] };
const questions: Step = { icon: 'paperclip', lines: ['こだわり診断'] };

/** What a new user sets, and in which order. */
const firstSettings: Readonly<Record<string, readonly Step[]>> = {
  [AppType.Couple]: [area, rent, conditions],
  [AppType.Society]: [rent, questions, { ...area, lines: ['住みたい', 'エリア'] }],
  [AppType.Student]: [questions, area, rent],
};

/** Tells a new user how far the first setting of the mode has come. */
@Component({
  selector: 'part-first-setting-breadcumb',
  imports: [IonIcon],
  templateUrl: './first-setting-breadcumb.component.html',
  styleUrl: './first-setting-breadcumb.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PartFirstSettingBreadcumbComponent {
  /** The step to mark, counted from 1. */
  readonly activeIndex = input(1);
  readonly selectedApp = input<string>(AppType.Couple);
  /** How many questions the questionnaire has, and which one is on screen. */
  readonly questionLength = input(0);
  readonly currentQuestionIndex = input(0);

  protected get steps(): readonly Step[] {
    return firstSettings[this.selectedApp()] ?? [];
  }

  protected get hasCounter(): boolean {
    return (
      this.selectedApp() === AppType.Society &&
      this.activeIndex() === 2 &&
      this.questionLength() > 0
    );
  }
}
