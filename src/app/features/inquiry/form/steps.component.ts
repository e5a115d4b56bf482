/*
 * Lists the three steps in a fixed order and marks the one whose label equals the given step with
 * aria-current; the others lack the attribute.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import type { IconName } from '@app/shared/ui/icons/icons';

/**
 * These words are shown as well as compared, so a new wording has to change here and in the list
 * of steps.
 */
export type InquiryStep = '入力' | '確認' | '完了';

/** How far an inquiry has come. */
@Component({
  selector: 'inquiry-steps',
  imports: [IonIcon],
  template: `
    <ol>
      @for (step of steps; track step.label) {
        <li [attr.aria-current]="step.label === current() ? 'step' : null">
          <ion-icon [name]="step.icon" />{{ step.label }}
        </li>
      }
    </ol>
  `,
  styleUrl: './steps.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class InquiryStepsComponent {
  readonly current = input.required<InquiryStep>();

  /**
   * Labels must differ, as the loop tracks by them. The icon names have to be registered with
   * addIcons before they can be drawn.
   */
  protected readonly steps: { label: InquiryStep; icon: IconName }[] = [
    { label: '入力', icon: 'pen' },
    { label: '確認', icon: 'checkmark-circle-outline' },
    { label: '完了', icon: 'paper-plane' },
  ];
}
