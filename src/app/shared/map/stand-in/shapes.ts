/*
 * Draws lines, polygons and circles as SVG path elements that share one drawing per map. The base
 * class keeps the options, the element and the map, while the subclasses supply outlines in
 * latitude and longitude and say whether these are closed. Placing a shape projects its corners to
 * pane pixels and writes them to the path element; this happens on a new map, new options, a point
 * pushed into a path, and when the map places its layers.
 */
import { toWorld } from '../mercator';
import { LatLngBounds, toLatLng } from './geometry';
import { receivers } from './gestures';
import type { Layer, StandInMap } from './map';
import { MVCArray, MVCObject } from './mvc';

type LatLng = google.maps.LatLng;
type Position = LatLng | google.maps.LatLngLiteral;
type Path = google.maps.MVCArray<LatLng>;

interface ShapeOptions {
  map?: google.maps.Map | null;
  clickable?: boolean | null;
  visible?: boolean | null;
  zIndex?: number | null;
  strokeColor?: string | null;
  strokeOpacity?: number | null;
  strokeWeight?: number | null;
  fillColor?: string | null;
  fillOpacity?: number | null;
}

const svg = 'http://www.w3.org/2000/svg';

/** All shapes of a map are paths of one drawing. */
const drawingOf = (map: StandInMap) => {
  const pane = map.window.panes.overlayLayer;
  return pane.querySelector('svg') ?? pane.appendChild(document.createElementNS(svg, 'svg'));
};

/**
 * Copies the positions into a list of the shape's own, so a later push into the app's array
 * doesn't show; points have to go into what getPath returns.
 */
const toPath = (positions: unknown): Path => {
  const list = positions instanceof MVCArray ? positions.getArray() : (positions as Position[]);
  return new MVCArray(list.map(toLatLng)) as unknown as Path;
};

abstract class Shape<Options extends ShapeOptions> extends MVCObject implements Layer {
  protected readonly options = {} as Options;
  protected abstract readonly isClosed: boolean;
  private readonly element = document.createElementNS(svg, 'path');
  private map: StandInMap | null = null;

  constructor() {
    super();
    receivers.set(this.element, this);
  }

  protected abstract outlines(): LatLng[][];

  getMap(): google.maps.Map | null {
    return this.map as google.maps.Map | null;
  }

  /**
   * The element is appended last in the drawing, so a shape covers those put on the map before it.
   */
  setMap(map: google.maps.Map | null): void {
    if (map === this.getMap()) return;
    this.map?.remove(this);
    this.element.remove();
    this.map = map as StandInMap | null;
    if (!this.map) return;
    this.map.add(this);
    drawingOf(this.map).append(this.element);
    this.place();
  }

  setOptions(options: Options | null): void {
    const { map, ...rest } = options ?? {};
    Object.assign(this.options, rest);
    // Styles come from the merged options, not from the argument: after a strokeWeight of 5, a
    // call with just a strokeColor keeps the 5. Null falls back to the default as undefined does.
    const { clickable, visible, strokeColor, strokeOpacity, strokeWeight, fillColor, fillOpacity } =
      this.options;
    Object.assign(this.element.style, {
      pointerEvents: clickable === false ? 'none' : 'auto',
      display: visible === false ? 'none' : '',
      stroke: strokeColor ?? 'black',
      strokeOpacity: strokeOpacity ?? 1,
      strokeWidth: strokeWeight ?? 3,
      fill: this.isClosed ? (fillColor ?? 'black') : 'none',
      fillOpacity: fillOpacity ?? 0.2,
    });
    if (map !== undefined) this.setMap(map);
    this.place();
  }

  place(): void {
    if (!this.map) return;
    const { camera } = this.map;
    const line = (corners: LatLng[]) =>
      corners
        .map((corner) => camera.toPane(toWorld(corner.lat(), corner.lng())))
        .map(({ x, y }) => `${x.toFixed(1)} ${y.toFixed(1)}`)
        .join('L');
    // Closed corners at 10,20 and 30.5,40 give M10.0 20.0L30.5 40.0Z. An empty outline is left
    // out, as a bare M is no valid path, and with none left the empty string clears the drawing.
    const path = this.outlines()
      .filter((corners) => corners.length > 0)
      .map((corners) => `M${line(corners)}${this.isClosed ? 'Z' : ''}`);
    this.element.setAttribute('d', path.join(''));
  }

  /** A point that is pushed into a path shows at once. */
  protected follow(path: Path): Path {
    path.addListener('insert_at', () => this.place());
    return path;
  }
}

export class Polyline extends Shape<google.maps.PolylineOptions> {
  protected readonly isClosed = false;
  private path = this.follow(toPath([]));

  // Options are set in the last constructor: before it, this class's own fields are missing.
  constructor(options?: google.maps.PolylineOptions | null) {
    super();
    if (options?.path) this.setPath(options.path);
    this.setOptions(options ?? null);
  }

  getPath(): Path {
    return this.path;
  }

  setPath(path: Path | Position[] | Iterable<Position>): void {
    this.path = this.follow(toPath(path));
    this.place();
  }

  protected outlines(): LatLng[][] {
    return [this.path.getArray()];
  }
}

export class Polygon extends Shape<google.maps.PolygonOptions> {
  protected readonly isClosed = true;
  private paths: Path[] = [this.follow(toPath([]))];

  constructor(options?: google.maps.PolygonOptions | null) {
    super();
    if (options?.paths) this.setPaths(options.paths);
    this.setOptions(options ?? null);
  }

  getPath(): Path {
    return this.paths[0];
  }

  getPaths(): google.maps.MVCArray<Path> {
    // The outer list is made anew at each call, but the rings in it are the polygon's own, so a
    // point pushed into one is drawn.
    return new MVCArray(this.paths) as unknown as google.maps.MVCArray<Path>;
  }

  setPath(path: Path | Position[]): void {
    this.setPaths(path);
  }

  /** One ring of positions, or a list of rings. */
  setPaths(paths: NonNullable<google.maps.PolygonOptions['paths']>): void {
    const list = (paths instanceof MVCArray ? paths.getArray() : paths) as (Path | Position[])[];
    // A position has lat, as a method or a number, and a ring has not. An empty list counts as one
    // empty ring, so getPath still finds a first path.
    const isOneRing = list.length === 0 || 'lat' in list[0];
    this.paths = (isOneRing ? [list] : list).map((ring) => this.follow(toPath(ring)));
    this.place();
  }

  protected outlines(): LatLng[][] {
    return this.paths.map((path) => path.getArray());
  }
}

export class Circle extends Shape<google.maps.CircleOptions> {
  protected readonly isClosed = true;

  constructor(options?: ConstructorParameters<typeof google.maps.Circle>[0]) {
    super();
    this.setOptions((options as google.maps.CircleOptions | undefined) ?? null);
  }

  getBounds(): google.maps.LatLngBounds | null {
    // The corners with index 0, 16, 32 and 48 lie due east, north, west and south, so the 64
    // corners reach the circle's full extent. Without a centre there are none, and the result is
    // null.
    const [corners] = this.outlines();
    const bounds = new LatLngBounds();
    corners?.forEach((corner) => bounds.extend(corner));
    return corners ? bounds : null;
  }

  protected outlines(): LatLng[][] {
    const { center, radius = 0 } = this.options;
    if (!center) return [];
    const { lat, lng } = toLatLng(center).toJSON();
    const north = ((radius ?? 0) / 6378137) * (180 / Math.PI);
    // A degree of longitude shrinks with the cosine of the latitude: at 60 degrees that is 0.5, so
    // a north of 1 degree needs an east of 2.
    const east = north / Math.cos((lat * Math.PI) / 180);
    return [
      Array.from({ length: 64 }, (_, index) => {
        const angle = (index / 64) * 2 * Math.PI;
        return toLatLng({ lat: lat + north * Math.sin(angle), lng: lng + east * Math.cos(angle) });
      }),
    ];
  }
}
