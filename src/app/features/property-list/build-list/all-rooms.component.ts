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
import { DialogComponent } from '@app/shared/ui/dialog/dialog.component';
import { IonIcon } from '@ionic/angular';
import '@app/features/rooms/icons';
import type { ListedBuilding } from './buildings';

/** Rooms that are drawn at a time: some buildings have hundreds. */
const portion = 10;

/** Covers the page with the rooms of one building. */
@Component({
  selector: 'all-rooms',
  imports: [DialogComponent, IonIcon, NgTemplateOutlet],
  template: `
    <app-dialog #dialog animation="lift" (posthide)="closed.emit()">
      <header>
        <b>{{ building().rooms.length }} 件</b>
        <button class="icon-button" type="button" aria-label="閉じる" (click)="dialog.hide()">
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
    </app-dialog>
  `,
  styleUrl: './all-rooms.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AllRoomsComponent {
  readonly building = input.required<ListedBuilding>();
  /** How a room looks. */
  readonly row = input.required<TemplateRef<unknown>>();
  readonly closed = output();

  private readonly dialog = viewChild.required(DialogComponent);
  private readonly list = viewChild.required<ElementRef<HTMLElement>>('list');
  private readonly end = viewChild.required<ElementRef<HTMLElement>>('end');
  protected readonly drawn = signal(portion);

  constructor() {
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      void this.dialog().show();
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
}
