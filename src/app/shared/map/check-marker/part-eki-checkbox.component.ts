import {
  ChangeDetectionStrategy,
  ChangeDetectorRef,
  Component,
  ElementRef,
  inject,
  Input,
  viewChild,
} from '@angular/core';
import { InputStopEventDirective } from '@app/shared/ui/parts/input-stop-event.directive';
import { CheckChangeNotifier, type CheckMarker, type CheckMarkerConfig } from './check-marker-item';

/** The zooms at which a station's box changes its look. */
const [zoomBV, zoomBV2, zoomBV3] = [13, 12, 11];

/** The tick box of a station: a card with a name from near, a small tile from farther away. */
@Component({
  selector: 'app-part-eki-checkbox',
  imports: [InputStopEventDirective],
  templateUrl: './part-eki-checkbox.component.html',
  styleUrl: './part-eki-checkbox.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PartEkiCheckboxComponent implements CheckMarker {
  private readonly notifier = inject(CheckChangeNotifier);
  private readonly changeDetector = inject(ChangeDetectorRef);
  private readonly box = viewChild<ElementRef<HTMLInputElement>>('box');

  protected id = '';
  protected name = '';
  protected checked = false;
  private disable = false;
  private hidden = false;
  private zoom = zoomBV;

  /** Once disabled or hidden, a box stays so: only a new one starts afresh. */
  @Input() set config(config: CheckMarkerConfig) {
    if (!config) return;
    this.id = `eki-${config.code}`;
    this.name = config.name;
    this.disable ||= !!config.disable;
    this.hidden ||= !!config.hidden;
    this.zoom = config.zoom ?? this.zoom;
    this.onChange(config.checked);
  }

  onChange(checked: boolean): void {
    this.checked = checked;
    this.changeDetector.detectChanges();
    // The user may have ticked the box meanwhile, which Angular doesn't know.
    const box = this.box()?.nativeElement;
    if (box) box.checked = checked;
  }

  protected select(box: HTMLInputElement): void {
    this.notifier.changed(box.checked);
  }

  protected get look(): 'card' | 'tile' | 'closed' | undefined {
    const isNear = this.zoom > zoomBV2;
    if (this.hidden && !isNear) return undefined;
    if (this.disable) return 'closed';
    return this.zoom >= zoomBV ? 'card' : 'tile';
  }

  protected get hasName(): boolean {
    return this.zoom > zoomBV2 || (!this.hidden && this.zoom > zoomBV3);
  }
}
