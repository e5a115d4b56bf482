import {
  ChangeDetectionStrategy,
  ChangeDetectorRef,
  Component,
  inject,
  Input,
} from '@angular/core';
import {
  CheckChangeNotifier,
  type CheckMarker,
  type CheckMarkerConfig,
} from '@app/shared/map/check-marker/check-marker-item';

/** The tick box of a city on the map. */
@Component({
  selector: 'app-part-shiku-checkbox',
  template: `
    <label class="city" [style.z-index]="checked ? 1000 : 999">
      <input #box type="checkbox" [checked]="checked" (change)="select(box.checked)" />
      {{ name }}
    </label>
  `,
  styleUrl: './shiku-checkbox.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PartShikuCheckboxComponent implements CheckMarker {
  private readonly notifier = inject(CheckChangeNotifier);
  private readonly changeDetector = inject(ChangeDetectorRef);

  protected code = '';
  protected name = '';
  protected checked = false;

  @Input() set config(config: CheckMarkerConfig) {
    if (!config) return;
    this.code = config.code;
    this.name = config.name || this.name;
    this.checked = config.checked;
  }

  onChange(checked: boolean): void {
    this.checked = checked;
    this.changeDetector.detectChanges();
  }

  protected select(checked: boolean): void {
    this.checked = checked;
    this.notifier.changed(checked);
  }
}
