import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
  type TemplateRef,
} from '@angular/core';
import { Navigator } from '@app/navigation/navigator.component';
import { IonIcon, Platform } from '@ionic/angular';
import '@app/features/rooms/icons';
import type { ListedBuilding } from './buildings';

/** Below the dialogs, above the navigator. */
const backKeyPriority = 30;

/** Rooms that are drawn at a time: some buildings have hundreds. */
const portion = 10;

/** Covers the page with the rooms of one building. */
@Component({
  selector: 'all-rooms',
  imports: [IonIcon, NgTemplateOutlet],
  template: `
    <section>
      <header>
        <b>{{ building().rooms.length }} 件</b>
        <button class="icon-button" type="button" aria-label="閉じる" (click)="closed.emit()">
          <ion-icon name="close-circle" />
        </button>
      </header>
      <div #list class="rooms">
        <h2>{{ building().name }}</h2>
        @for (room of building().rooms.slice(0, drawn()); track room.key.bukkenId) {
          <ng-container
            [ngTemplateOutlet]="row()"
            [ngTemplateOutletContext]="{ $implicit: room }"
          />
        }
        <i #end></i>
      </div>
    </section>
  `,
  styleUrl: './all-rooms.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { role: 'dialog', 'aria-modal': 'true' },
})
export class AllRoomsComponent {
  readonly building = input.required<ListedBuilding>();
  /** How a room looks. */
  readonly row = input.required<TemplateRef<unknown>>();
  readonly closed = output();

  private readonly list = viewChild.required<ElementRef<HTMLElement>>('list');
  private readonly end = viewChild.required<ElementRef<HTMLElement>>('end');
  protected readonly drawn = signal(portion);

  constructor() {
    const destroyRef = inject(DestroyRef);
    this.takeBackKey(destroyRef);
    afterNextRender(() => {
      const observer = new IntersectionObserver(
        ([{ isIntersecting }]) => {
          if (isIntersecting) this.drawn.update((count) => count + portion);
        },
        // Well ahead of the user.
        { root: this.list().nativeElement, rootMargin: '0px 0px 1500px' },
      );
      observer.observe(this.end().nativeElement);
      destroyRef.onDestroy(() => observer.disconnect());
    });
  }

  private takeBackKey(destroyRef: DestroyRef): void {
    const host: HTMLElement = inject(ElementRef).nativeElement;
    const navigator = inject(Navigator);
    const key = inject(Platform).backButton.subscribeWithPriority(backKeyPriority, (passOn) => {
      // Rooms open above the list, and the key then belongs to their pages.
      if (navigator.topPage?.contains(host)) this.closed.emit();
      else passOn();
    });
    destroyRef.onDestroy(() => key.unsubscribe());
  }
}
