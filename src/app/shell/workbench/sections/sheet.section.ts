/*
 * Shows a bottom sheet over a plain area and switches between two setups of it with one button.
 * The area's element is handed to the sheet as its map, and both setups draw the same list through
 * one template. The two sheets stand in opposite branches of a condition, so a switch destroys one
 * and builds the other, which starts from its own initial state.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonApp } from '@ionic/angular/ion-app';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import { PartsSwipeableButtomSheetComponent } from '@app/shared/ui/bottom-sheet/swipeable-bottom-sheet.component';

/** The bottom sheet, with three rests or two, over something that takes the map's place. */
@Component({
  selector: 'workbench-sheet',
  imports: [IonApp, IonItem, IonList, NgTemplateOutlet, PartsSwipeableButtomSheetComponent],
  template: `
    <ion-app>
      <div #map class="map">
        <button type="button" class="choice" (click)="onlyTwo = !onlyTwo">
          {{ onlyTwo ? '3段' : '2段' }}
        </button>
      </div>
      @if (onlyTwo) {
        <part-swipeable-bottom-sheet
          [mapElement]="map"
          onlyTwoState
          initState="quarter"
          [initHeight]="155"
        >
          <ng-container [ngTemplateOutlet]="list" />
        </part-swipeable-bottom-sheet>
      } @else {
        <part-swipeable-bottom-sheet [mapElement]="map" showCloseButton>
          <ng-container [ngTemplateOutlet]="list" />
        </part-swipeable-bottom-sheet>
      }
    </ion-app>
    <ng-template #list>
      <ion-list>
        @for (station of stations; track station) {
          <ion-item>{{ station }}</ion-item>
        }
      </ion-list>
    </ng-template>
  `,
  styles: `
    .map {
      display: grid;
      place-items: center;
      background: var(--color-brand-soft);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SheetSection {
  /**
   * False starts with the three rests. The button names the setup that a press leads to, so it
   * reads 2段 at first.
   */
  protected onlyTwo = false;
  protected readonly stations = Array.from({ length: 40 }, (_, index) => `駅 ${index + 1}`);
}
