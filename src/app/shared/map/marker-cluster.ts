import { fromWorld, type WorldPoint } from './mercator';

/** Markers carry the key by which their screen knows them. */
export type MapMarker = google.maps.Marker & { id: string };

/** Markers that stand close together. The place is the mean of their places on the world map. */
export class Group {
  readonly markers_: MapMarker[] = [];
  private readonly sum: WorldPoint = { x: 0, y: 0 };

  get place(): WorldPoint {
    const { length } = this.markers_;
    return { x: this.sum.x / length, y: this.sum.y / length };
  }

  join(marker: MapMarker, { x, y }: WorldPoint): void {
    this.markers_.push(marker);
    this.sum.x += x;
    this.sum.y += y;
  }
}

/** The nearest group whose square of twice the reach holds the place. */
export const findGroup = <G extends Group>(
  groups: Iterable<G>,
  { x, y }: WorldPoint,
  reach: number,
) => {
  let found: G | undefined;
  let shortest = Infinity;
  for (const group of groups) {
    const { place } = group;
    const [right, down] = [Math.abs(place.x - x), Math.abs(place.y - y)];
    const distance = right * right + down * down;
    if (right > reach || down > reach || distance >= shortest) continue;
    found = group;
    shortest = distance;
  }
  return found;
};

let lastId = 0;

/** A group on the map. A lone marker has one too, whose icon stays hidden. */
export class Cluster extends Group {
  readonly id_ = ++lastId;
  /** The same record as long as the cluster lives: by it pages see that grouping has run again. */
  readonly bounds_ = new google.maps.LatLngBounds();
  readonly clusterIcon_ = { index_: -1, div_: document.createElement('div') };

  override join(marker: MapMarker, place: WorldPoint): void {
    super.join(marker, place);
    this.bounds_.extend(marker.getPosition()!);
  }

  getCenter(): google.maps.LatLng {
    return new google.maps.LatLng(fromWorld(this.place));
  }
}
