/*
 * Opens a dialog with the rooms of a building and draws them in portions as the reader gets to the
 * end. The look of a row comes from the parent as a template, which gets the room as its implicit
 * value. A marker behind the last row reports when it is reached, and each report raises the
 * number of drawn rooms. The dialog opens itself after the first render and tells the parent when
 * it has been hidden.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  input,
  output,
  signal,
  type TemplateRef,
  viewChild,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { DialogComponent } from '@app/shared/ui/dialog/dialog.component';
import { EndOfListDirective } from '@app/shared/ui/parts/end-of-list.directive';
import type { ListedBuilding } from './buildings';

/** Rooms that are drawn at a time: some buildings have hundreds. */
const portion = 10;

/** Covers the page with the rooms of one building. */
@Component({
  selector: 'all-rooms',
  imports: [DialogComponent, EndOfListDirective, IonIcon, NgTemplateOutlet],
  template: `
    <app-dialog #dialog animation="lift" cancelable="by key" (posthide)="closed.emit()">
      <header>
        <b>{{ building().rooms.length }} 件</b>
        <button class="icon-button" type="button" aria-label="閉じる" (click)="dialog.hide()">
          <ion-icon name="close" />
        </button>
      </header>
      <div class="rooms">
        <h2>{{ building().name }}</h2>
        @for (room of building().rooms.slice(0, drawn()); track room.key.bukkenId) {
          <ng-container
            [ngTemplateOutlet]="row()"
            [ngTemplateOutletContext]="{ $implicit: room }"
          />
        }
        <i [endOfList]="drawn() < building().rooms.length ? drawn() : 0" (reached)="drawMore()"></i>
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
  /**
   * Fires on the dialog's posthide and not on the tap, so a parent that removes this component on
   * it does not cut the hiding short.
   */
  readonly closed = output();

  private readonly dialog = viewChild.required(DialogComponent);
  /**
   * With 23 rooms this goes 10, 20, 30; slice simply stops at the end. The marker gets 10, then
   * 20, and 0 once no rooms are left to draw.
   */
  protected readonly drawn = signal(portion);

  constructor() {
    // A required view query throws when it is read in the constructor, because the template does
    // not exist yet. After the first render the dialog is there.
    afterNextRender(() => void this.dialog().show());
  }

  protected drawMore(): void {
    // The new count is also the new value of the marker as long as rooms remain, so the marker's
    // input changes with each portion.
    this.drawn.update((count) => count + portion);
  }
}
