/**
 * Holds the positions, bounds and sizes of the map, and the arithmetic on them. Positions come as
 * objects with methods or as plain literals: literal reads either kind unchecked, while toLatLng
 * makes sure of a checked LatLng within the valid ranges. A LatLng keeps its values for life and
 * can be shared, but extend and union change their bounds in place. Longitude is x and latitude is
 * y wherever rings are tested.
 */
type Position = google.maps.LatLng | google.maps.LatLngLiteral;

const literal = (position: Position): google.maps.LatLngLiteral =>
  typeof position.lat === 'function'
    ? (position as google.maps.LatLng).toJSON()
    : (position as google.maps.LatLngLiteral);

export class LatLng {
  private readonly latitude: number;
  private readonly longitude: number;

  /**
   * Takes two numbers or one position. After a position the second argument is ignored, so limits
   * and wrapping apply in either case.
   */
  constructor(latOrPosition: number | Position, lng?: number | boolean | null) {
    const position =
      typeof latOrPosition === 'object'
        ? literal(latOrPosition)
        : { lat: latOrPosition, lng: lng as number };
    // The real service refuses texts too, so a reply that was not converted fails here as well.
    if (!Number.isFinite(position.lat) || !Number.isFinite(position.lng)) {
      throw new TypeError(`Not a position: ${position.lat}, ${position.lng}`);
    }
    this.latitude = Math.min(Math.max(position.lat, -90), 90);
    // Wraps around the globe: 190 becomes -170 and -190 becomes 170. The second remainder is for
    // negative values, as % keeps their sign. Values up to 180 either way skip this, so 180 does
    // not turn into -180.
    this.longitude =
      Math.abs(position.lng) <= 180
        ? position.lng
        : ((((position.lng + 180) % 360) + 360) % 360) - 180;
  }

  lat(): number {
    return this.latitude;
  }

  lng(): number {
    return this.longitude;
  }

  equals(other?: Position | null): boolean {
    if (!other) return false;
    const { lat, lng } = literal(other);
    // The tolerance is about a tenth of a millimetre on the ground, enough to absorb rounding. The
    // other position is not wrapped first, so 180 and -180 differ.
    return Math.abs(lat - this.latitude) < 1e-9 && Math.abs(lng - this.longitude) < 1e-9;
  }

  toJSON(): google.maps.LatLngLiteral {
    return { lat: this.latitude, lng: this.longitude };
  }

  toString(): string {
    return `(${this.latitude}, ${this.longitude})`;
  }

  toUrlValue(precision = 6): string {
    // The plus turns the text back into a number, which drops trailing zeros: 35.500000 is written
    // as 35.5.
    return `${+this.latitude.toFixed(precision)},${+this.longitude.toFixed(precision)}`;
  }
}

export const toLatLng = (position: Position): LatLng =>
  position instanceof LatLng ? position : new LatLng(position);

/** Bounds without the date line: the app shows Japan. */
export class LatLngBounds {
  /**
   * Inside out while empty, so the first point that extend gets sets all four edges.
   */
  private south = Infinity;
  private west = Infinity;
  private north = -Infinity;
  private east = -Infinity;

  constructor(
    southWest?: Position | google.maps.LatLngBounds | google.maps.LatLngBoundsLiteral | null,
    northEast?: Position | null,
  ) {
    if (!southWest) return;
    // Finds lat on a LatLng as well, since the in operator also looks at the prototype; bounds
    // have none.
    if ('lat' in southWest) this.extend(southWest);
    else this.union(southWest);
    if (northEast) this.extend(northEast);
  }

  extend(point: Position): this {
    const { lat, lng } = toLatLng(point).toJSON();
    this.south = Math.min(this.south, lat);
    this.west = Math.min(this.west, lng);
    this.north = Math.max(this.north, lat);
    this.east = Math.max(this.east, lng);
    return this;
  }

  union(other: google.maps.LatLngBounds | google.maps.LatLngBoundsLiteral): this {
    const { south, west, north, east } = 'toJSON' in other ? other.toJSON() : other;
    // Empty bounds add nothing. Without this, the 1 and -1 that toJSON writes for them would count
    // as real corners.
    if (south > north) return this;
    return this.extend({ lat: south, lng: west }).extend({ lat: north, lng: east });
  }

  isEmpty(): boolean {
    return this.south > this.north;
  }

  getSouthWest(): LatLng {
    // Goes through toJSON because LatLng throws on the infinite edges of empty bounds.
    return new LatLng(this.toJSON().south, this.toJSON().west);
  }

  getNorthEast(): LatLng {
    return new LatLng(this.toJSON().north, this.toJSON().east);
  }

  getCenter(): LatLng {
    const { south, west, north, east } = this.toJSON();
    // For empty bounds this gives 0, 0.
    return new LatLng((south + north) / 2, (west + east) / 2);
  }

  contains(point: Position): boolean {
    const { lat, lng } = literal(point);
    // Points on the edge count as inside. Empty bounds contain nothing, as no number reaches their
    // infinite edges.
    return lat >= this.south && lat <= this.north && lng >= this.west && lng <= this.east;
  }

  intersects(other: google.maps.LatLngBounds | google.maps.LatLngBoundsLiteral): boolean {
    // Reads the private edges of the copy, not its toJSON, so empty bounds stay infinite and meet
    // nothing.
    const { south, west, north, east } = new LatLngBounds(other);
    return south <= this.north && north >= this.south && west <= this.east && east >= this.west;
  }

  equals(other: google.maps.LatLngBounds | google.maps.LatLngBoundsLiteral | null): boolean {
    // Compares texts of nine decimals, which hides rounding and makes any two empty bounds equal.
    return !!other && new LatLngBounds(other).toUrlValue(9) === this.toUrlValue(9);
  }

  toSpan(): LatLng {
    const { south, west, north, east } = this.toJSON();
    return new LatLng(Math.max(north - south, 0), Math.max(east - west, 0));
  }

  toUrlValue(precision = 6): string {
    return `${this.getSouthWest().toUrlValue(precision)},${this.getNorthEast().toUrlValue(precision)}`;
  }

  /** Empty bounds are written with their south above their north, as the real service does. */
  toJSON(): google.maps.LatLngBoundsLiteral {
    const { south, west, north, east } = this;
    return this.isEmpty()
      ? { south: 1, west: 180, north: -1, east: -180 }
      : { south, west, north, east };
  }

  toString(): string {
    return `(${this.getSouthWest()}, ${this.getNorthEast()})`;
  }
}

export class Point {
  constructor(
    public x: number,
    public y: number,
  ) {}

  equals(other: google.maps.Point | null): boolean {
    return other?.x === this.x && other.y === this.y;
  }
}

export class Size {
  constructor(
    public width: number,
    public height: number,
  ) {}

  equals(other: google.maps.Size | null): boolean {
    return other?.width === this.width && other.height === this.height;
  }
}

const radians = (degrees: number) => (degrees * Math.PI) / 180;

/** Metres between two positions, on a sphere of the earth's size. */
export const computeDistanceBetween = (from: Position, to: Position): number => {
  const [a, b] = [literal(from), literal(to)];
  const half = (angle: number) => Math.sin(radians(angle) / 2) ** 2;
  // The haversine formula, which stays exact for points close together. One degree of latitude
  // comes to about 111,319 m.
  const chord =
    half(b.lat - a.lat) + Math.cos(radians(a.lat)) * Math.cos(radians(b.lat)) * half(b.lng - a.lng);
  // Rounding can lift the root just above 1 for opposite points, and asin would then give NaN.
  return 2 * 6378137 * Math.asin(Math.min(1, Math.sqrt(chord)));
};

/** Whether a point lies in a ring: it does when a ray from it crosses an odd number of sides. */
export const isInRing = (
  x: number,
  y: number,
  ring: readonly (readonly [number, number])[],
): boolean => {
  let inside = false;
  ring.forEach(([x1, y1], index) => {
    // The remainder joins the last corner to the first, so a ring need not repeat its first
    // corner.
    const [x2, y2] = ring[(index + 1) % ring.length];
    // Only sides with one end above y and the other not above it count. That leaves out level
    // sides, which would divide by zero, and counts a corner on the ray once. In a square from 0,
    // 0 to 2, 2 the ray from 1, 1 crosses just the side at x = 2, so the point is inside.
    if (y1 > y !== y2 > y && x < x1 + ((y - y1) / (y2 - y1)) * (x2 - x1)) inside = !inside;
  });
  return inside;
};

export const containsLocation = (
  point: Position,
  polygon: google.maps.Polygon | google.maps.Circle | google.maps.CircleLiteral,
): boolean => {
  const { lat, lng } = literal(point);
  // Tests only the ring that getPath returns.
  const ring = (polygon as google.maps.Polygon).getPath().getArray();
  return isInRing(
    lng,
    lat,
    ring.map((corner) => [corner.lng(), corner.lat()] as const),
  );
};
