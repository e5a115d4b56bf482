import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { type PlanSection, planSections } from '@app/core/constants/plan-display';
import { type AppMode, AppType } from '@app/core/model/app-type';
import type { IconName } from '@app/shared/ui/icons/icons';

interface Step {
  section: PlanSection;
  icon: IconName;
  /** One text for each line. */
  lines: readonly string[];
}

const stepOf = (section: PlanSection, mode: AppMode): Step => {
  switch (section) {
    case 'area': {
      const isQuestion = mode === AppType.Society;
      return {
        section,
        icon: 'map-marker',
        lines: isQuestion ? ['住みたい', 'エリア'] : ['エリア'],
      };
    }
    case 'price':
      return { section, icon: 'yen', lines: ['家賃'] };
    case 'condition': {
      const line = mode === AppType.Couple ? 'こだわり条件' : 'こだわり診断';
      return { section, icon: 'paperclip', lines: [line] };
    }
  }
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
  /** The section that the page sets. */
  readonly section = input.required<PlanSection>();
  readonly selectedApp = input.required<string>();
  /** How many questions the questionnaire has, and which one is on screen. */
  readonly questionLength = input(0);
  readonly currentQuestionIndex = input(0);

  protected readonly steps = computed(() => {
    const mode = this.selectedApp() as AppMode;
    return planSections[mode].map((section) => stepOf(section, mode));
  });

  protected readonly hasCounter = computed(
    () => this.selectedApp() === AppType.Society && this.questionLength() > 0,
  );
}
