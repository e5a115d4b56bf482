import { fromWorld, toWorld, type WorldPoint, worldSize } from '../mercator';
import { Background } from './background';
import { Camera, maxZoom, minZoom, type Pixel } from './camera';
import { Data } from './data';
import { LatLng, LatLngBounds, toLatLng } from './geometry';
import { Gestures } from './gestures';
import { event, MVCObject } from './mvc';
import { createWindow, type MapWindow } from './window';

/** Something on the map that has to be placed anew when the zoom changes. */
export interface Layer {
  place(): void;
}

const clamp = (value: number, least: number, most: number) =>
  Math.min(Math.max(value, least), most);

/** How far the panes may travel before their pixels are counted from the new centre. */
const longestPan = 2000;

export class StandInMap extends MVCObject {
  readonly camera = new Camera();
  readonly window: MapWindow;
  readonly controls: google.maps.MVCArray<HTMLElement>[];
  readonly data: google.maps.Data;
  options: google.maps.MapOptions = {};

  private readonly layers = new Set<Layer>();
  private readonly gestures: Gestures;
  private background?: Background;
  private zoom = minZoom;
  private mapType = 'roadmap';
  private hidden = false;
  private hasBounds = false;
  private frame = 0;
  private isMoving = false;
  private idleTimer?: ReturnType<typeof setTimeout>;

  constructor(
    private readonly element: HTMLElement,
    options: google.maps.MapOptions = {},
  ) {
    super();
    this.window = createWindow(element);
    this.controls = this.window.controls as unknown as google.maps.MVCArray<HTMLElement>[];
    this.gestures = new Gestures(this);
    this.data = new Data(this) as unknown as google.maps.Data;
    this.measure();
    if (typeof ResizeObserver !== 'undefined') {
      new ResizeObserver(() => this.measure()).observe(this.window.root);
    }
    this.setOptions(options);
    this.settle();
  }

  getDiv(): HTMLElement {
    return this.element;
  }

  getZoom(): number {
    return this.zoom;
  }

  setZoom(zoom: number): void {
    this.look(this.camera.centre, zoom);
  }

  getCenter(): LatLng {
    return new LatLng(fromWorld(this.camera.centre));
  }

  setCenter(position: google.maps.LatLng | google.maps.LatLngLiteral): void {
    const { lat, lng } = toLatLng(position).toJSON();
    this.look(toWorld(lat, lng), this.zoom);
  }

  panTo(position: google.maps.LatLng | google.maps.LatLngLiteral): void {
    this.setCenter(position);
  }

  /** Nothing until the map has come to rest for the first time, as with the real service. */
  getBounds(): google.maps.LatLngBounds | undefined {
    if (!this.hasBounds) return undefined;
    const { width, height } = this.camera;
    return new LatLngBounds(
      fromWorld(this.camera.fromWindow({ x: 0, y: height })),
      fromWorld(this.camera.fromWindow({ x: width, y: 0 })),
    );
  }

  /** Takes the largest zoom that holds the bounds. Without a size there is none. */
  fitBounds(
    bounds: google.maps.LatLngBounds | google.maps.LatLngBoundsLiteral,
    padding: number | google.maps.Padding = 0,
  ): void {
    const box = new LatLngBounds(bounds);
    this.measure();
    if (this.hidden || box.isEmpty()) return;
    const {
      top = 0,
      right = 0,
      bottom = 0,
      left = 0,
    } = typeof padding === 'number'
      ? { top: padding, right: padding, bottom: padding, left: padding }
      : padding;
    const { south, west, north, east } = box.toJSON();
    const [from, to] = [toWorld(north, west), toWorld(south, east)];
    const { width, height } = this.camera;
    const scale = Math.min(
      Math.max(width - left - right, 1) / (to.x - from.x),
      Math.max(height - top - bottom, 1) / (to.y - from.y),
    );
    const zoom = clamp(Math.floor(Math.log2(scale) + 1e-9), minZoom, maxZoom);
    const middle = { x: (from.x + to.x) / 2, y: (from.y + to.y) / 2 };
    const target = { x: (width + left - right) / 2, y: (height + top - bottom) / 2 };
    this.look(this.camera.centreFor(middle, target, zoom), zoom);
  }

  setMapTypeId(type: string): void {
    this.mapType = type;
    this.paint();
  }

  setOptions(options: google.maps.MapOptions | null): void {
    Object.assign(this.options, options);
    this.window.scale.hidden = !this.options.scaleControl;
    // Else the browser takes a finger away to scroll, where nothing on the page listens for touches.
    this.window.root.style.touchAction = this.options.gestureHandling === 'none' ? '' : 'none';
    if (options?.center) this.setCenter(options.center);
    if (options?.zoom != null) this.setZoom(options.zoom);
    this.paint();
  }

  /** Moves the view and tells the listeners. Every change ends here, whoever asked for it. */
  look(centre: WorldPoint, zoom: number): void {
    const whole = clamp(Math.round(zoom), minZoom, maxZoom);
    const zoomed = whole !== this.zoom;
    this.zoom = whole;
    const moved = this.show(centre, whole);
    if (zoomed) event.trigger(this, 'zoom_changed');
    if (moved) event.trigger(this, 'center_changed');
    if (zoomed || moved) this.settle();
  }

  /** Moves the picture while fingers still pinch: the zoom that listeners see stays as it was. */
  preview(centre: WorldPoint, zoom: number): void {
    if (this.show(centre, clamp(zoom, minZoom, maxZoom))) event.trigger(this, 'center_changed');
  }

  add(layer: Layer): void {
    this.layers.add(layer);
  }

  remove(layer: Layer): void {
    this.layers.delete(layer);
  }

  /** Raises "idle" a moment after the last change, unless a finger holds the map. */
  settle(): void {
    this.isMoving = true;
    clearTimeout(this.idleTimer);
    if (this.hidden || this.gestures.held) return;
    this.idleTimer = setTimeout(() => {
      this.isMoving = false;
      this.hasBounds = true;
      event.trigger(this, 'idle');
      this.window.writeState(this.getCenter(), this.zoom);
    }, 40);
  }

  /** The last finger has left: what it moved may come to rest. */
  letGo(): void {
    if (this.isMoving) this.settle();
  }

  positionAt(pixel: Pixel): LatLng {
    return new LatLng(fromWorld(this.camera.fromWindow(pixel)));
  }

  /** Returns whether the centre has moved. */
  private show({ x, y }: WorldPoint, zoom: number): boolean {
    const { camera } = this;
    const centre = { x: clamp(x, 0, worldSize), y: clamp(y, 0, worldSize) };
    // Rounded coordinates that come back from the app are no move.
    const moved =
      Math.hypot(centre.x - camera.centre.x, centre.y - camera.centre.y) * 2 ** zoom > 0.001;
    const zoomed = zoom !== camera.zoom;
    if (!moved && !zoomed) return false;
    camera.centre = centre;
    camera.zoom = zoom;
    const { x: left, y: top } = camera.paneOffset;
    if (zoomed || Math.max(Math.abs(left), Math.abs(top)) > longestPan) this.placeAll();
    else this.window.shiftPanes(camera.paneOffset);
    this.paint();
    return moved;
  }

  private placeAll(): void {
    this.camera.movePanesHere();
    this.window.shiftPanes(this.camera.paneOffset);
    for (const layer of [...this.layers]) layer.place();
  }

  /** A covered page has no size: the view then stays as it was, and goes on when it is shown. */
  private measure(): void {
    const { width, height } = this.window.size();
    const wasHidden = this.hidden;
    this.hidden = !width || !height;
    const { camera } = this;
    if (this.hidden || (!wasHidden && width === camera.width && height === camera.height)) return;
    Object.assign(camera, { width, height });
    this.window.shiftPanes(camera.paneOffset);
    this.paint();
    this.settle();
  }

  private paint(): void {
    if (this.frame || typeof Path2D === 'undefined') return;
    this.frame = requestAnimationFrame(() => {
      this.frame = 0;
      if (this.hidden) return;
      this.background ??= new Background(this.window.canvas, () => this.paint());
      const { styles } = this.options;
      this.window.tint(this.background.draw(this.camera, styles ?? [], this.mapType));
      this.window.drawScale(this.camera);
    });
  }
}
