import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PartsSwipeableButtomSheetComponent } from '@app/shared/ui/bottom-sheet/swipeable-bottom-sheet.component';
import { IonApp, IonItem, IonList } from '@ionic/angular';

/** The bottom sheet over something that takes the map's place. */
@Component({
  selector: 'workbench-sheet',
  imports: [IonApp, IonItem, IonList, PartsSwipeableButtomSheetComponent],
  template: `
    <ion-app>
      <div #map class="map">地図</div>
      <part-swipeable-bottom-sheet [mapElement]="map" showCloseButton>
        <ion-list>
          @for (station of stations; track station) {
            <ion-item>{{ station }}</ion-item>
          }
        </ion-list>
      </part-swipeable-bottom-sheet>
    </ion-app>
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
  protected readonly stations = Array.from({ length: 40 }, (_, index) => `駅 ${index + 1}`);
}
