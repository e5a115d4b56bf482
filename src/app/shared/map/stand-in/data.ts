/*
 * Turns GeoJSON records into features and draws them as polygons and polylines on the map. A
 * feature reduces its geometry to lists of positions when it's made; the layer then builds shapes
 * from them and remembers which shapes belong to which feature. That record lets it remove or
 * restyle a feature later. The style is either one set of options or a function asked per feature.
 */
import { LatLng } from './geometry';
import type { MapParts } from './index';
import type { StandInMap } from './map';
import { MVCObject } from './mvc';
import { Polygon, Polyline } from './shapes';

type Style = google.maps.Data.StyleOptions;
/**
 * Nested as deep as the kind of geometry needs: a point is one pair, a polygon a list of rings of
 * pairs.
 */
type Coordinates = number[] | Coordinates[];

interface GeoJsonGeometry {
  type: string;
  coordinates: Coordinates;
}

interface GeoJsonFeature {
  type: 'Feature';
  geometry: GeoJsonGeometry | null;
  properties?: Record<string, unknown> | null;
}

/**
 * GeoJSON writes longitude first, LatLng takes latitude first.
 */
const toPosition = ([lng, lat]: number[]) => new LatLng(lat, lng);

const toLine = (line: Coordinates) => (line as number[][]).map(toPosition);

/** The first ring is the outline, and the others are holes: they run the other way round. */
const toRings = (polygon: Coordinates) =>
  (polygon as number[][][]).map((ring, index) => {
    // The sum is twice the enclosed area, positive when clockwise with north up: (0,0), (0,1),
    // (1,1), (1,0) gives 2.
    const isClockwise =
      ring.reduce((sum, [x, y], corner) => {
        const [nextX, nextY] = ring[(corner + 1) % ring.length];
        return sum + (nextX - x) * (nextY + y);
      }, 0) > 0;
    // An outline is kept if clockwise, a hole if not. Otherwise a copy is reversed, which leaves
    // the caller's record as it was.
    return toLine(isClockwise === (index === 0) ? ring : [...ring].reverse());
  });

/** Whatever the kind of geometry, it comes out as plain lines. */
const linesOf: Partial<Record<string, (coordinates: Coordinates) => LatLng[][]>> = {
  Point: (point) => [[toPosition(point as number[])]],
  LineString: (line) => [toLine(line)],
  MultiLineString: (lines) => (lines as Coordinates[]).map(toLine),
  Polygon: toRings,
  MultiPolygon: (polygons) => (polygons as Coordinates[]).flatMap(toRings),
};

type FeaturePart = MapParts['Feature'];

export class Feature implements FeaturePart {
  readonly lines: LatLng[][];
  readonly isArea: boolean;
  private readonly properties: Map<string, unknown>;

  constructor({ geometry, properties }: GeoJsonFeature) {
    // A missing geometry or a kind not in the table gives no lines, but the feature still carries
    // its properties.
    this.lines = (geometry && linesOf[geometry.type]?.(geometry.coordinates)) ?? [];
    // Holds for MultiPolygon as well.
    this.isArea = !!geometry?.type.endsWith('Polygon');
    this.properties = new Map(Object.entries(properties ?? {}));
  }

  getProperty(name: string): unknown {
    return this.properties.get(name);
  }

  /**
   * Redraws nothing by itself: a style function sees the new value when `revertStyle` or
   * `setStyle` next runs.
   */
  setProperty(name: string, value: unknown): void {
    this.properties.set(name, value);
  }

  getGeometry(): google.maps.Data.Geometry {
    const geometry: MapParts['Geometry'] = {
      forEachLatLng: (callback) => this.lines.flat().forEach(callback),
    };
    return geometry as google.maps.Data.Geometry;
  }
}

/** Draws GeoJSON as shapes of the map. */
export class Data extends MVCObject {
  private readonly features = new Map<Feature, (Polyline | Polygon)[]>();
  private style: Style | ((feature: Feature) => Style) = {};

  constructor(private readonly map: StandInMap) {
    super();
  }

  addGeoJson(json: object): Feature[] {
    // Takes a collection or a single feature.
    const records =
      'features' in json ? (json.features as GeoJsonFeature[]) : [json as GeoJsonFeature];
    const added = records.map((record) => new Feature(record));
    added.forEach((feature) => this.draw(feature));
    return added;
  }

  remove(feature: Feature): void {
    this.features.get(feature)?.forEach((shape) => shape.setMap(null));
    this.features.delete(feature);
  }

  setStyle(style: Style | ((feature: Feature) => Style) | null): void {
    // Kept for features added later, too; null counts as no options.
    this.style = style ?? {};
    this.revertStyle();
  }

  /** Gives every feature the layer's style again. */
  revertStyle(): void {
    for (const [feature, shapes] of this.features) {
      const style = this.styleOf(feature);
      shapes.forEach((shape) => shape.setOptions(style));
    }
  }

  private draw(feature: Feature): void {
    const options = { ...this.styleOf(feature), map: this.map as unknown as google.maps.Map };
    // An area becomes one polygon with all its rings, so that holes stay holes; otherwise each
    // line gets its own polyline.
    this.features.set(
      feature,
      feature.isArea
        ? [new Polygon({ ...options, paths: feature.lines })]
        : feature.lines.map((path) => new Polyline({ ...options, path })),
    );
  }

  private styleOf(feature: Feature): Style {
    return typeof this.style === 'function' ? this.style(feature) : this.style;
  }
}
