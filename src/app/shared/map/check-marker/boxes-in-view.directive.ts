import { Directive, effect, inject, input, type Type, untracked } from '@angular/core';
import { outputToObservable, toSignal } from '@angular/core/rxjs-interop';
import { positionOf } from '@app/core/position';
import { GoogleMapBaseComponent } from '../google-map-base.component';
import type { MapChange } from '../map-view';
import type { CheckMarker } from './check-marker';
import type { CheckMarkerItem } from './check-marker-item';
import { CustomCheckMarkerService } from './custom-check-marker.service';

/**
 * Puts tick boxes on a map: for the ticked places and for those in view. They follow the map and the
 * list, so that a screen has only to bring the list along. The screen provides the
 * `CustomCheckMarkerService`, whose `changes$` tell of the user's ticks.
 */
@Directive({ selector: 'app-google-map-base[boxes]' })
export class BoxesInViewDirective {
  private readonly base = inject(GoogleMapBaseComponent);
  private readonly layer = inject(CustomCheckMarkerService);

  /** All places that may have a box. */
  readonly boxes = input.required<CheckMarkerItem[]>();
  readonly boxType = input.required<Type<CheckMarker>>();
  /** From farther away only the ticked places have one. */
  readonly boxesFromZoom = input(0);

  private readonly view = toSignal(outputToObservable(this.base.mapChanged));
  private isShown = false;

  constructor() {
    effect(() => {
      const view = this.view();
      if (!view) return;
      const hasAll = view.zoom >= this.boxesFromZoom();
      const items = this.boxes()
        .filter(({ lat, lng }) => positionOf(lat, lng))
        .filter((item) => item.config.checked || (hasAll && isInView(item, view)))
        .map((item) => ({ ...item, config: { ...item.config, zoom: view.zoom } }));
      untracked(() => this.show(items));
    });
  }

  private show(items: CheckMarkerItem[]): void {
    const { filter$ } = this.layer;
    if (this.isShown) this.layer.refresh(items);
    else this.layer.init(this.boxType(), this.base.map, items, filter$.value);
    this.isShown = true;
  }
}

const isInView = ({ lat, lng }: CheckMarkerItem, view: MapChange) =>
  view.minLat < lat && lat < view.maxLat && view.minLong < lng && lng < view.maxLong;
