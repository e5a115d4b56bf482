import { signal } from '@angular/core';
import type { Cluster } from '@app/shared/map/marker-cluster';
import type { Look } from './cluster-marker.service';

const idsOf = ({ markers_ }: Pick<Cluster, 'markers_'>) => new Set(markers_.map(({ id }) => id));

/** What the user has tapped on the map. Clusters come and go with the view, so it knows the pins. */
export class MapSelection {
  /** The pins whose rooms are shown: those of one cluster, or a single one. */
  readonly selected = signal<ReadonlySet<string>>(new Set());
  /** The pins of the big cluster on which the user zoomed in. The others are faded. */
  private zoomedOn: ReadonlySet<string> = new Set();

  /** Selects the pins, or gives them up when they are selected already. */
  toggle(group: Pick<Cluster, 'markers_'>): boolean {
    const isSelected = this.lookOf(group) === 'selected';
    this.selected.set(isSelected ? new Set() : idsOf(group));
    return !isSelected;
  }

  zoomOn(cluster: Pick<Cluster, 'markers_'>): void {
    this.selected.set(new Set());
    this.zoomedOn = idsOf(cluster);
  }

  clear(): void {
    this.selected.set(new Set());
    this.zoomedOn = new Set();
  }

  lookOf({ markers_ }: Pick<Cluster, 'markers_'>): Look {
    if (markers_.some(({ id }) => this.selected().has(id))) return 'selected';
    const isFar = this.zoomedOn.size && !markers_.some(({ id }) => this.zoomedOn.has(id));
    return isFar ? 'faded' : 'normal';
  }
}
