import { Cluster, findGroup, Group, type MapMarker } from './marker-cluster';
import { toWorld, type WorldPoint } from './mercator';
import { createOverlay } from './overlay';
import { takeTaps } from './take-taps';

export interface ClusterStyle {
  width: number;
  height: number;
  url: string;
  textColor: string;
  textSize: number;
}

export interface ClustererOptions {
  /** Pixels around a cluster within which markers join it. */
  gridSize: number;
  minimumClusterSize: number;
  styles: ClusterStyle[];
  /** Styles for whoever zooms in on a cluster; the clusterer only keeps them. */
  zoomStyles?: ClusterStyle[];
  /** Index 1 selects the first style; 0 counts as 1. */
  calculator: (
    markers: MapMarker[],
    numberOfStyles: number,
  ) => { text: string | number; index: number };
}

const maxZoom = 21;

/**
 * Groups markers that would cover each other. It follows the map: after a zoom everything is grouped
 * anew, after a pan only the markers that came into view are added, so that an icon whose picture a
 * page has changed keeps it.
 */
export class MarkerClusterer {
  clusters_: Cluster[] = [];
  /** The cluster on which `clusterTapZoom` zooms in. */
  clusterClickId_?: number;

  private readonly places: Map<MapMarker, WorldPoint>;
  private readonly grouped = new Set<MapMarker>();
  private readonly overlay: google.maps.OverlayView;
  private zoom?: number;

  constructor(
    private readonly map: google.maps.Map,
    markers: MapMarker[],
    private readonly options: ClustererOptions,
  ) {
    this.places = new Map(
      markers.map((marker) => {
        const position = marker.getPosition()!;
        return [marker, toWorld(position.lat(), position.lng())];
      }),
    );
    this.overlay = createOverlay({
      onAdd: () => this.clusters_.forEach((cluster) => this.show(cluster)),
      draw: () => this.clusters_.forEach((cluster) => this.place(cluster)),
      onRemove: () => this.clusters_.forEach(({ clusterIcon_ }) => clusterIcon_.div_.remove()),
    });
    this.overlay.setMap(map);
    google.maps.event.addListener(map, 'idle', () => this.group());
    this.group();
  }

  /** Goes to the first zoom at which the markers of the tapped cluster fall apart. */
  clusterTapZoom(): void {
    const cluster = this.clusters_.find(({ id_ }) => id_ === this.clusterClickId_);
    if (!cluster) return;
    const next = this.map.getZoom()! + 1;
    let zoom = next;
    while (zoom <= maxZoom && !this.fallsApart(cluster, zoom)) zoom++;
    this.map.setCenter(cluster.getCenter());
    this.map.setZoom(Math.min(zoom <= maxZoom ? zoom : next, maxZoom));
    // On the last zoom nothing moves, but the page still waits for new clusters.
    this.zoom = undefined;
    this.group();
  }

  private fallsApart({ markers_ }: Cluster, zoom: number): boolean {
    const first = new Group();
    return markers_.some((marker) => {
      const place = this.places.get(marker)!;
      if (first.markers_.length && !findGroup([first], place, this.reach(zoom))) return true;
      first.join(marker, place);
      return false;
    });
  }

  /** The grid's size on the world map. */
  private reach(zoom: number): number {
    return this.options.gridSize / 2 ** zoom;
  }

  private group(): void {
    const bounds = this.map.getBounds();
    const zoom = this.map.getZoom()!;
    if (!bounds) return;
    const isNew = zoom !== this.zoom;
    if (isNew) {
      this.clusters_.forEach(({ clusterIcon_ }) => clusterIcon_.div_.remove());
      this.clusters_ = [];
      this.grouped.clear();
      this.zoom = zoom;
    }

    const reach = this.reach(zoom);
    const { south, west, north, east } = bounds.toJSON();
    const [from, to] = [toWorld(north, west), toWorld(south, east)];
    const isInView = ({ x, y }: WorldPoint) =>
      x > from.x - reach && x < to.x + reach && y > from.y - reach && y < to.y + reach;
    const changed = new Set<Cluster>();
    for (const [marker, place] of this.places) {
      if (this.grouped.has(marker) || !isInView(place)) continue;
      const cluster = findGroup(this.clusters_, place, reach) ?? this.open();
      cluster.join(marker, place);
      this.grouped.add(marker);
      changed.add(cluster);
    }
    changed.forEach((cluster) => this.update(cluster));
    if (isNew) {
      for (const marker of this.places.keys()) if (!this.grouped.has(marker)) hide(marker);
    }
  }

  /** Puts either the markers or the cluster's icon on the map. */
  private update(cluster: Cluster): void {
    const { markers_, clusterIcon_ } = cluster;
    const { minimumClusterSize, styles, calculator } = this.options;
    const isAlone = markers_.length < minimumClusterSize;
    for (const marker of markers_) {
      if (!isAlone) hide(marker);
      else if (!marker.getMap()) marker.setMap(this.map);
    }

    const { text, index } = calculator(markers_, styles.length);
    const icon = clusterIcon_.div_;
    icon.hidden = isAlone;
    icon.textContent = String(text);
    if (index !== clusterIcon_.index_) {
      clusterIcon_.index_ = index;
      const { width, height, url, textColor, textSize } = styles[Math.max(index, 1) - 1];
      Object.assign(icon.style, {
        width: `${width}px`,
        height: `${height}px`,
        lineHeight: `${height}px`,
        color: textColor,
        fontSize: `${textSize}px`,
        backgroundImage: `url("${url}")`,
      });
    }
    this.place(cluster);
  }

  private open(): Cluster {
    const cluster = new Cluster();
    this.clusters_.push(cluster);
    const icon = cluster.clusterIcon_.div_;
    icon.className = 'map-cluster';
    takeTaps(icon);
    icon.addEventListener('click', () => google.maps.event.trigger(this, 'clusterclick', cluster));
    this.show(cluster);
    return cluster;
  }

  /** The panes are there only once the map has added the overlay. */
  private show({ clusterIcon_ }: Cluster): void {
    this.overlay.getPanes()?.overlayMouseTarget.append(clusterIcon_.div_);
  }

  private place(cluster: Cluster): void {
    if (!this.overlay.getPanes()) return;
    const pixel = this.overlay.getProjection().fromLatLngToDivPixel(cluster.getCenter())!;
    const { style } = cluster.clusterIcon_.div_;
    style.left = `${pixel.x}px`;
    style.top = `${pixel.y}px`;
  }
}

const hide = (marker: google.maps.Marker) => {
  if (marker.getMap()) marker.setMap(null);
};
