import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CheckMarker } from '@app/shared/map/check-marker/check-marker';

/** The tick box of a city on the map. */
@Component({
  selector: 'app-part-shiku-checkbox',
  template: `
    <label class="city" [style.z-index]="checked() ? 1000 : 999">
      <input #box type="checkbox" [checked]="checked()" (change)="select(box.checked)" />
      {{ config().name }}
    </label>
  `,
  styleUrl: './shiku-checkbox.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PartShikuCheckboxComponent extends CheckMarker {}
