import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { InputStopEventDirective } from '@app/shared/ui/parts/input-stop-event.directive';
import { CheckMarker } from './check-marker';

/** The zooms at which a station's box changes its look. */
const [zoomBV, zoomBV2, zoomBV3] = [13, 12, 11];

let count = 0;

/** The tick box of a station: a card with a name from near, a small tile from farther away. */
@Component({
  selector: 'app-part-eki-checkbox',
  imports: [InputStopEventDirective],
  templateUrl: './part-eki-checkbox.component.html',
  styleUrl: './part-eki-checkbox.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PartEkiCheckboxComponent extends CheckMarker {
  /** A map on a covered page may have a box for the same station. */
  protected readonly id = `station-box-${(count += 1)}`;
  private readonly zoom = computed(() => this.config().zoom ?? zoomBV);

  protected get look(): 'card' | 'tile' | 'closed' | undefined {
    const { disable, hidden } = this.config();
    if (hidden && this.zoom() <= zoomBV2) return undefined;
    if (disable) return 'closed';
    return this.zoom() >= zoomBV ? 'card' : 'tile';
  }

  protected get hasName(): boolean {
    return this.zoom() > zoomBV2 || (!this.config().hidden && this.zoom() > zoomBV3);
  }
}
