import { toWorld } from '../mercator';
import { Point, toLatLng } from './geometry';
import type { MapParts } from './index';
import type { Layer, StandInMap } from './map';
import type { Marker } from './marker';
import { event, MVCObject } from './mvc';

type MapLike = google.maps.Map | google.maps.StreetViewPanorama | null;

/** Puts HTML of the app into the map's panes. The app replaces the three hooks. */
export class OverlayView extends MVCObject implements Layer {
  static preventMapHitsFrom(element: Element): void {
    element.addEventListener('click', (click) => click.stopPropagation());
  }

  private map: StandInMap | null = null;
  private shownOn: StandInMap | null = null;

  onAdd(): void {}
  draw(): void {}
  onRemove(): void {}

  getMap(): google.maps.Map | null {
    return this.map as google.maps.Map | null;
  }

  /** The hooks run after the call has returned, as those of the real service do. */
  setMap(map: MapLike): void {
    this.map = map as StandInMap | null;
    queueMicrotask(() => this.follow());
  }

  /** Nothing before `onAdd`. */
  getPanes(): google.maps.MapPanes | null {
    return this.shownOn?.window.panes ?? null;
  }

  getProjection(): google.maps.MapCanvasProjection {
    const camera = this.shownOn?.camera;
    const projection: MapParts['MapCanvasProjection'] = {
      fromLatLngToDivPixel: (position) => {
        if (!camera || !position) return null;
        const { lat, lng } = toLatLng(position).toJSON();
        const { x, y } = camera.toPane(toWorld(lat, lng));
        return new Point(x, y);
      },
      fromContainerPixelToLatLng: (pixel) =>
        pixel && this.shownOn ? this.shownOn.positionAt(pixel) : null,
    };
    return projection as google.maps.MapCanvasProjection;
  }

  place(): void {
    this.draw();
  }

  private follow(): void {
    if (this.map === this.shownOn) return;
    if (this.shownOn) {
      this.shownOn.remove(this);
      this.onRemove();
    }
    this.shownOn = this.map;
    if (!this.shownOn) return;
    this.shownOn.add(this);
    this.onAdd();
    this.draw();
  }
}

/** Between an info window and the edge of the map. */
const edge = 8;

/** A white box above a marker, with a button that closes it. */
export class InfoWindow extends MVCObject implements Layer {
  private readonly box = document.createElement('div');
  private map: StandInMap | null = null;
  private anchor?: Marker;
  private sizeListener?: google.maps.MapsEventListener;

  constructor(options?: google.maps.InfoWindowOptions | null) {
    super();
    this.box.className = 'map-info';
    const close = document.createElement('button');
    close.type = 'button';
    close.ariaLabel = '閉じる';
    close.textContent = '×';
    close.addEventListener('click', () => {
      this.close();
      event.trigger(this, 'closeclick');
    });
    const content = document.createElement('div');
    content.append(options?.content ?? '');
    this.box.append(content, close);
    // The box is gone when the click reaches the map, which would then take it for its own.
    this.box.addEventListener('click', (click) => click.stopPropagation());
  }

  open(map?: MapLike | google.maps.InfoWindowOpenOptions, anchor?: object | null): void {
    this.close();
    this.map = map as StandInMap;
    this.anchor = anchor as Marker;
    this.map.add(this);
    // The anchor's picture may still be loading, and so have no height yet.
    this.sizeListener = this.anchor?.addListener('size_changed', () => {
      this.place();
      this.moveIntoView();
    });
    this.map.window.panes.floatPane.append(this.box);
    this.place();
    this.moveIntoView();
  }

  close(): void {
    this.sizeListener?.remove();
    this.map?.remove(this);
    this.map = null;
    this.box.remove();
  }

  place(): void {
    const position = this.anchor?.getPosition();
    if (!this.map || !position) return;
    const { x, y } = this.map.camera.toPane(toWorld(position.lat(), position.lng()));
    this.box.style.left = `${x}px`;
    this.box.style.top = `${y - this.anchor!.height}px`;
  }

  /** The map gives way to a box at its edge, as the real service's does. */
  private moveIntoView(): void {
    if (!this.map) return;
    const { camera, window } = this.map;
    const [box, view] = [this.box, window.root].map((element) => element.getBoundingClientRect());
    const beyond = (start: number, end: number) => Math.min(start, 0) + Math.max(end, 0);
    const x = beyond(box.left - view.left - edge, box.right - view.right + edge);
    const y = beyond(box.top - view.top - edge, box.bottom - view.bottom + edge);
    if (x || y) {
      const middle = { x: camera.width / 2 + x, y: camera.height / 2 + y };
      this.map.look(camera.fromWindow(middle), camera.zoom);
    }
  }
}
