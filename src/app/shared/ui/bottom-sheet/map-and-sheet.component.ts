import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  type OnDestroy,
  type OnInit,
  signal,
} from '@angular/core';
import { PartsSwipeableButtomSheetComponent } from './swipeable-bottom-sheet.component';

/**
 * A map that fills its page, with a sheet that is drawn up over it. What has the attribute `map` goes
 * with the map, everything else into the sheet.
 */
@Component({
  selector: 'map-and-sheet',
  imports: [PartsSwipeableButtomSheetComponent],
  template: `
    <div #mapElement class="map"><ng-content select="[map]" /></div>
    @if (hasSheet() && height(); as height) {
      <part-swipeable-bottom-sheet
        [containerHeight]="height"
        [maxHeight]="height - 5"
        [mapElement]="mapElement"
        [initHeight]="height / 2"
      >
        <ng-content />
      </part-swipeable-bottom-sheet>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      height: 100%;
      overflow: clip;
    }

    .map {
      position: relative;
      height: 100%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MapAndSheetComponent implements OnInit, OnDestroy {
  readonly hasSheet = input(true);

  protected readonly height = signal(0);
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private observer?: ResizeObserver;

  ngOnInit(): void {
    if (typeof ResizeObserver === 'undefined') return;
    this.observer = new ResizeObserver(() => {
      // Covered pages have no size; the sheet keeps its own until they are back.
      if (this.host.clientHeight) this.height.set(this.host.clientHeight);
    });
    this.observer.observe(this.host);
  }

  ngOnDestroy(): void {
    this.observer?.disconnect();
  }
}
