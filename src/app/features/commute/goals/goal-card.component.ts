import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import type { GoalSettingView } from '../repeat-place/goal-setting-view';

/** A commute goal with its conditions, each beside the way to change it. */
@Component({
  selector: 'goal-card',
  imports: [DecimalPipe, IonButton, IonIcon],
  templateUrl: './goal-card.component.html',
  styleUrl: './goal-card.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class GoalCardComponent {
  readonly goal = input.required<GoalSettingView>();
  readonly heading = input.required<string>();
  readonly icon = input.required<string>();
  /** Whether the number of rooms is known. */
  readonly isCounted = input.required<boolean>();

  readonly clear = output();
  readonly place = output();
  readonly transport = output();
  readonly time = output();
  readonly stations = output();
}
