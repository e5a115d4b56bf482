import { inject } from '@angular/core';
import type { GoogleMapBaseComponent } from './google-map-base.component';
import { type MapLocation, MapService } from './map.service';
import { createBox, type MapText } from './map-text';
import type { MapMarker } from './marker-cluster';

/** The level of a marker that nothing covers. */
export const topmost = 2147483647;

/** What a screen asks a marker to be. Two members are written back into the record. */
export interface MarkerRequest extends MapLocation {
  id: string;
  icon?: string | google.maps.Icon;
  zIndex?: number;
  label?: google.maps.MarkerLabel;
  clickable?: boolean;
  /** Written back: true when it was not given. */
  visible?: boolean;
  /** Shows in a window while the mouse is on the marker. */
  content?: MapText;
  /** Written back: the marker that was made. */
  marker?: MapMarker;
}

export interface MarkerRecord {
  id: string;
  marker: MapMarker;
}

/** Markers and the windows above them. */
export class MapMarkers {
  /** In the order in which they were made. */
  secondaryMarkers: MarkerRecord[] = [];
  /** Those of them that were made for clusters. */
  private readonly pins = new WeakSet<google.maps.Marker>();
  private readonly mapService = inject(MapService);
  private infoWindow?: google.maps.InfoWindow;

  constructor(private readonly base: GoogleMapBaseComponent) {}

  /** Puts a marker on the map. */
  addSecondaryMarker(request: MarkerRequest): void {
    request.visible ??= true;
    this.base.execute((map) => {
      const { icon, zIndex, clickable, visible, label } = request;
      const marker = new google.maps.Marker({
        position: this.mapService.toLatLng(request),
        map,
        optimized: false,
        icon,
        zIndex,
        clickable,
        visible,
        label: label?.text ? label : null,
      });
      const record = this.keep(marker, request);
      request.marker = record.marker;
      marker.addListener('click', () => {
        this.base.emit(this.base.secondaryMarkerTapped, record);
        map.panTo(marker.getPosition()!);
      });
    });
  }

  /** Makes a marker for clusters, which decide whether it comes onto the map. */
  createMarker(request: MarkerRequest): MapMarker {
    const { icon, zIndex, label, clickable } = request;
    const marker = new google.maps.Marker({
      position: this.mapService.toLatLng(request),
      optimized: true,
      icon,
      zIndex,
      label,
      clickable,
      visible: true,
    });
    this.pins.add(marker);
    const record = this.keep(marker, request);
    marker.addListener('click', () => {
      this.base.map.panTo(marker.getPosition()!);
      this.base.emit(this.base.secondaryMarkerTapped, record);
    });
    return record.marker;
  }

  getMarker(id: string): MarkerRecord | undefined {
    return this.secondaryMarkers.find((record) => record.id === id);
  }

  /** All that were made for clusters. */
  getAllMarker(): MapMarker[] {
    return this.secondaryMarkers.map(({ marker }) => marker).filter((each) => this.pins.has(each));
  }

  /** Those of them that stand on the map by themselves. */
  getUnClusterMarker(): MapMarker[] {
    return this.getAllMarker().filter((marker) => marker.getMap());
  }

  updateMaker(id: string, { icon, zIndex }: Pick<MarkerRequest, 'icon' | 'zIndex'>): void {
    this.withId(id, (marker) => {
      marker.setIcon(icon);
      if (zIndex) marker.setZIndex(zIndex);
    });
  }

  /** Acts as if the user had tapped the marker. */
  clickMarker(id: string): void {
    this.withId(id, (marker) => google.maps.event.trigger(marker, 'click'));
  }

  clearMarker(id: string): void {
    this.withId(id, (marker) => marker.setVisible(false));
  }

  showMarker(id: string): void {
    this.withId(id, (marker) => marker.setVisible(true));
  }

  markerMove(id: string): void {
    this.base.execute((map) => map.panTo(this.getMarker(id)!.marker.getPosition()!));
  }

  removeMarker(marker: google.maps.Marker): void {
    this.base.execute(() => {
      marker.setMap(null);
      this.secondaryMarkers = this.secondaryMarkers.filter((record) => record.marker !== marker);
    });
  }

  /** Takes all markers off the map. */
  clearSecondaryMarkers(): void {
    this.removeAll(() => true);
  }

  clearPartSecondaryMarkers(ids: readonly string[]): void {
    this.removeAll(({ id }) => ids.includes(id));
  }

  /** Opens a window above the marker. There is one at a time. */
  showInfo(content: MapText, marker: google.maps.Marker): void {
    this.hideInfo();
    this.infoWindow = new google.maps.InfoWindow({ content: createBox(content) });
    this.infoWindow.open(this.base.map, marker);
  }

  hideInfo(): void {
    this.infoWindow?.close();
  }

  private removeAll(isLeaving: (record: MarkerRecord) => boolean): void {
    this.base.execute(() => {
      this.secondaryMarkers.filter(isLeaving).forEach(({ marker }) => marker.setMap(null));
      this.secondaryMarkers = this.secondaryMarkers.filter((record) => !isLeaving(record));
    });
  }

  private keep(marker: google.maps.Marker, { id, content }: MarkerRequest): MarkerRecord {
    const record = { id, marker: Object.assign(marker, { id }) };
    this.secondaryMarkers.push(record);
    if (content) {
      marker.addListener('mouseover', () => this.showInfo(content, marker));
      marker.addListener('mouseout', () => this.hideInfo());
    }
    return record;
  }

  private withId(id: string, change: (marker: MapMarker) => void): void {
    this.base.execute(() =>
      this.secondaryMarkers
        .filter((record) => record.id === id)
        .forEach(({ marker }) => change(marker)),
    );
  }
}
