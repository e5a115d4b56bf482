import type { GoogleMapBaseComponent } from './google-map-base.component';
import type { Cluster } from './marker-cluster';
import { type ClusterStyle, MarkerClusterer } from './marker-clusterer';

/** The least room counts of the bigger cluster icons. */
const clusterSteps = [50, 200, 300];

/** Sums the room counts, which stand in the markers' labels, and picks the size of the icon. */
export const countRooms = (markers: google.maps.Marker[], numberOfStyles: number) => {
  const text = markers
    .map((marker) => Number((marker.getLabel() as google.maps.MarkerLabel | undefined)?.text))
    .reduce((sum, count) => sum + count, 0);
  const step = clusterSteps.filter((least) => text >= least).length;
  const index = step ? step + 1 : text >= 0 && markers.length > 1 ? 1 : 0;
  return { text, index: Math.min(index, numberOfStyles) };
};

/** The clusters in which markers gather. */
export class MapClusters {
  markerCluster?: MarkerClusterer;

  constructor(private readonly base: GoogleMapBaseComponent) {}

  /** Gathers the markers that were made for clusters. Screens swap the clusters' pictures. */
  setMarkerCluster(styles: ClusterStyle[], zoomStyles: ClusterStyle[]): void {
    this.base.execute((map) => {
      this.markerCluster = new MarkerClusterer(map, this.base.markers.getAllMarker(), {
        gridSize: 60,
        minimumClusterSize: 2,
        styles,
        zoomStyles,
        calculator: countRooms,
      });
      google.maps.event.addListener(this.markerCluster, 'clusterclick', (cluster: Cluster) =>
        this.base.emit(this.base.mapClusterClick, { cluster }),
      );
    });
  }

  getClusterMarkerId(id: string): Cluster | undefined {
    return this.markerCluster?.clusters_.find(({ markers_ }) =>
      markers_.some((marker) => marker.id === id),
    );
  }

  getClusterById(clusterId: number): Cluster | undefined {
    return this.markerCluster?.clusters_.find(({ id_ }) => id_ === clusterId);
  }
}
