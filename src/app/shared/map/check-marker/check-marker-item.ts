import type { ComponentRef } from '@angular/core';
import { type Observable, Subject } from 'rxjs';
import type { CheckMarker } from './check-marker';

/** What a tick box shows. Its type and code together say which place it stands for. */
export interface CheckMarkerConfig {
  type: 'eki' | 'shiku';
  code: string;
  name: string;
  checked: boolean;
  /** The zoom of the map for which the box is drawn. */
  zoom?: number;
  /** Whether the place can't be chosen. */
  disable?: boolean;
  /** Whether the box is left out at low zooms. */
  hidden?: boolean;
  /** Whether the filter keeps the box off the screen. Set by the service. */
  filtered?: boolean;
  /** Keys that the screens carry along. */
  ken_cd?: string | null;
  area_cd?: string;
  ensen_cd?: string;
}

/** A place with a tick box, and the box itself while it is on the map. */
export interface CheckMarkerItem {
  lat: number;
  lng: number;
  config: CheckMarkerConfig;
  el?: HTMLElement;
  ref?: ComponentRef<CheckMarker>;
}

/** By this a tick box reports the user's taps. Every box is given one of its own. */
export class CheckChangeNotifier {
  private readonly taps = new Subject<boolean>();
  readonly checkChanged: Observable<boolean> = this.taps;

  changed(checked: boolean): void {
    this.taps.next(checked);
  }
}

/**
 * Which boxes are shown. The values are the texts of the button that switches the filter: it bears
 * the one that comes next.
 */
export const FilterStates = {
  Selected: '選択中の駅を表示',
  All: '全ての駅を表示',
} as const;
export type FilterStates = (typeof FilterStates)[keyof typeof FilterStates];
