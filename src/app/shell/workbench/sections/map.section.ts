import { ChangeDetectionStrategy, Component, ElementRef, inject } from '@angular/core';
import { ENVIRONMENT } from '@app/core/environment';
import { MapStyleConstants } from '@app/shared/map/map-styles';
import { loadMaps } from '@app/shared/map/map-api';

/** The map and everything that lies on it. */
@Component({
  selector: 'workbench-map',
  template: '',
  styles: ':host { position: fixed; inset: 0 }',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MapSection {
  constructor() {
    const element = inject(ElementRef).nativeElement;
    void loadMaps(inject(ENVIRONMENT)).then(() => {
      const map = new google.maps.Map(element, {
        zoom: 13,
        center: { lat: 35.675, lng: 139.725 },
        scaleControl: true,
        styles:
          MapStyleConstants[
            document.documentElement.classList.contains('ion-palette-dark')
              ? 'defaultStyleDm'
              : 'defaultStyle'
          ],
      });
      Object.assign(globalThis, { map, MapStyleConstants });
    });
  }
}
