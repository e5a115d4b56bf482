import { ChangeDetectionStrategy, Component, input, model } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';

/** Of a tucked panel only the tab shows. */
export type PanelState = 'hidden' | 'open' | 'tucked';

/** A finger that moves less than this across the panel doesn't mean to move it. */
const leastSwipe = 40;

/** Slides in from the right above a map: `<side-panel [(state)]="state">…</side-panel>`. */
@Component({
  selector: 'side-panel',
  imports: [IonIcon],
  template: `
    <button
      type="button"
      class="tab"
      [attr.aria-label]="state() === 'open' ? '一覧をしまう' : '一覧を開く'"
      (click)="toggle()"
    >
      <ion-icon [name]="state() === 'open' ? 'chevron-forward' : 'chevron-back'" />
    </button>
    <div class="content" [inert]="state() !== 'open'"><ng-content /></div>
  `,
  styleUrl: './side-panel.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
  host: {
    '[class]': 'state()',
    '(pointerdown)': 'start = $event',
    '(pointerup)': 'onSwipeEnd($event)',
  },
})
export class SidePanelComponent {
  readonly state = model.required<PanelState>();
  /** Whether a swipe moves it as well as its tab. */
  readonly isSwipeable = input(false);
  protected start?: PointerEvent;

  protected toggle(): void {
    this.state.set(this.state() === 'open' ? 'tucked' : 'open');
  }

  protected onSwipeEnd(end: PointerEvent): void {
    const way = end.clientX - (this.start?.clientX ?? end.clientX);
    if (!this.isSwipeable() || Math.abs(way) < leastSwipe) return;
    this.state.set(way > 0 ? 'tucked' : 'open');
  }
}
