import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  output,
} from '@angular/core';
import { Navigator } from '@app/navigation/navigator.component';
import { IonIcon, Platform } from '@ionic/angular';
import '../icons';
import type { BuildingListItem } from './buildings';

/** Below the dialogs, above the navigator. */
const backKeyPriority = 30;

/** Covers the page with the rooms of one building, which are its content. */
@Component({
  selector: 'all-rooms',
  imports: [IonIcon],
  template: `
    <section>
      <header>
        <b>{{ item().properties.length }} 件</b>
        <button type="button" aria-label="閉じる" (click)="closed.emit()">
          <ion-icon name="close-circle" />
        </button>
      </header>
      <div class="rooms">
        <h2>{{ item().building.TATEMONO_NM?.[0] }}</h2>
        <ng-content />
      </div>
    </section>
  `,
  styleUrl: './all-rooms.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { role: 'dialog', 'aria-modal': 'true' },
})
export class AllRoomsComponent {
  readonly item = input.required<BuildingListItem>();
  readonly closed = output();

  constructor() {
    const host: HTMLElement = inject(ElementRef).nativeElement;
    const navigator = inject(Navigator);
    const key = inject(Platform).backButton.subscribeWithPriority(backKeyPriority, (passOn) => {
      // Rooms open above the list, and the key then belongs to their pages.
      if (navigator.topPage?.contains(host)) this.closed.emit();
      else passOn();
    });
    inject(DestroyRef).onDestroy(() => key.unsubscribe());
  }
}
