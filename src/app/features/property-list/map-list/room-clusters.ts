import { inject, type Signal } from '@angular/core';
import type { MapIcon } from '@app/core/model/rooms';
import type { GoogleMapBaseComponent } from '@app/shared/map/google-map-base.component';
import type { Cluster, MapMarker } from '@app/shared/map/marker-cluster';
import { ClusterMarkerService } from './cluster-marker.service';
import { MapSelection } from './map-selection';

/** From this style on a cluster has too many rooms to be shown one by one. */
const bigCluster = 2;

/** The pins of the rooms on the map, the clusters in which they gather, and what is selected of them. */
export class RoomClusters {
  private readonly pictures = inject(ClusterMarkerService);
  private readonly selection = new MapSelection();
  /** The pins whose rooms the user wants to see. */
  readonly selected = this.selection.selected.asReadonly();
  /** Where the tapped pin or cluster stands. */
  private selectedPlace: google.maps.LatLng | null = null;
  /** The zoom at which the selection was made. */
  private zoom: number | null = null;

  constructor(
    private readonly base: Signal<GoogleMapBaseComponent>,
    private readonly selectionChanged: () => void,
  ) {}

  /** Needs the map. */
  draw(icons: readonly MapIcon[]): void {
    const { markers, clusters } = this.base();
    const icon = this.pictures.iconOf('normal');
    icons.forEach(({ id, lat: latitude, lon: longitude, count }, index) =>
      markers.createMarker({
        id,
        latitude,
        longitude,
        icon,
        zIndex: 1000 - index,
        // Not to be seen: the clusterer adds these up.
        label: { text: `${count}`, color: '#00000000', fontSize: '17px' },
      }),
    );
    const { cluster_styles, cluster_zoom_styles } = this.pictures;
    clusters.setMarkerCluster(cluster_styles, cluster_zoom_styles);
  }

  /** After the map has moved there are other clusters. */
  follow(): void {
    this.followZoom();
    this.paint();
  }

  tapPin(marker: MapMarker): void {
    this.select([marker], marker.getPosition()!);
  }

  tapCluster(cluster: Cluster): void {
    const isBig = cluster.clusterIcon_.index_ >= bigCluster;
    if (!isBig || !this.zoomOn(cluster)) this.select(cluster.markers_, cluster.getCenter());
  }

  /** Leads the map back to what is selected. */
  centre(): void {
    const place = this.selectedPlace;
    if (place) this.base().execute((map) => map.panTo(place));
  }

  private select(markers_: MapMarker[], place: google.maps.LatLng): void {
    this.followZoom();
    const isSelected = this.selection.toggle({ markers_ });
    this.selectedPlace = isSelected ? place : null;
    this.selectionChanged();
    this.centre();
    this.paint();
  }

  /** Zooms in until the cluster falls apart. False when all of it stands on one spot. */
  private zoomOn(cluster: Cluster): boolean {
    const { map, clusters } = this.base();
    const zoom = map.getZoom()!;
    clusters.markerCluster!.clusterClickId_ = cluster.id_;
    clusters.markerCluster!.clusterTapZoom();
    if (map.getZoom() === zoom) return false;
    // This zoom is no reason to give up what was tapped.
    this.zoom = map.getZoom()!;
    this.selection.zoomOn(cluster);
    this.selectedPlace = null;
    this.selectionChanged();
    this.paint();
    return true;
  }

  /** A zoom of the user ends the selection, since other clusters stand there now. */
  private followZoom(): void {
    const zoom = this.base().map.getZoom()!;
    if (this.zoom !== null && zoom !== this.zoom) {
      const hadRooms = this.selected().size > 0;
      this.selection.clear();
      this.selectedPlace = null;
      if (hadRooms) this.selectionChanged();
    }
    this.zoom = zoom;
  }

  private paint(): void {
    this.base().clusters.markerCluster?.clusters_.forEach((cluster) =>
      this.pictures.show(cluster, this.selection.lookOf(cluster)),
    );
  }
}
