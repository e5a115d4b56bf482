/*
 * Loads nothing itself: it sets the given name before a fixed sentence and hands the tap on, so
 * the parent has to load again and take this element away.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

/** In place of what could not be loaded: `<failed-state what="物件" (retry)="load()" />`. */
@Component({
  selector: 'failed-state',
  imports: [IonButton],
  template: `
    <p class="state-message__title">{{ what() }}を読み込めませんでした。</p>
    <p>通信状況を確認してください。</p>
    <ion-button (click)="retry.emit()">もう一度読み込む</ion-button>
  `,
  host: { class: 'state-message', role: 'status' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class FailedStateComponent {
  /**
   * Comes right before the particle: 物件 gives 物件を読み込めませんでした。
   */
  readonly what = input.required<string>();
  readonly retry = output();
}
