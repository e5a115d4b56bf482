/*
 * Centres a map that cannot be moved on the property, and opens a larger map page on request. The
 * centre follows the signals of `DetailRoom` through an effect that runs after rendering, when the
 * map's component can be found.
 */
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  inject,
  viewChild,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { BaseComponent } from '@app/navigation/base.component';
import { GoogleMapBaseComponent } from '@app/shared/map/google-map-base.component';
import { MarkupDirective } from '@app/shared/ui/parts/markup.directive';
import { DetailRoom } from '../../page/detail-room.service';

/** Where the property lies, and how to get there. */
@Component({
  selector: 'room-place',
  imports: [GoogleMapBaseComponent, IonIcon, MarkupDirective],
  templateUrl: './room-place.component.html',
  styleUrl: './room-place.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RoomPlaceComponent extends BaseComponent {
  protected readonly room = inject(DetailRoom);
  /**
   * Undefined as long as no map is rendered; the effect reads it as a signal and runs again once
   * it is there.
   */
  private readonly map = viewChild(GoogleMapBaseComponent);

  /** The map is a picture to tap on: fingers on it scroll the page. */
  protected readonly still: google.maps.MapOptions = {
    draggable: false,
    scrollwheel: false,
    disableDoubleClickZoom: true,
    gestureHandling: 'none',
  };

  constructor() {
    super();
    afterRenderEffect(() => {
      const { lat: latitude, lon: longitude, mapPinFlg } = this.room.detail() ?? {};
      // Without both coordinates the map keeps its centre.
      if (!latitude || !longitude) return;
      this.map()?.view.setCenter({ latitude, longitude, icon: mapPinFlg ? 'default' : undefined });
    });
  }

  /**
   * Needs a loaded property: taking the fields from an undefined `detail()` would throw.
   */
  protected showDetailMap(): void {
    const { lat, lon } = this.room.detail()!;
    if (!lat || !lon) return;
    this.push('DetailMapComponent', { animation: 'lift', data: { lat, lon, isBus: true } });
  }
}
