/*
 * Paints the bottom layer of the map on a canvas, anew at each draw. Below the town zoom it fills
 * the window with water and lays the prefectures over it; from that zoom on it fills it with
 * built-up ground and draws a town instead. Railways and names follow on top. The outlines are
 * converted to world units once, while the names arrive later and ask for a repaint. Colours come
 * from a lookup that is kept until the styles or the map type change.
 */
import { toWorld, type WorldPoint } from '../mercator';
import type { Camera } from './camera';
import { drawNames } from './labels';
import { Looks, type Palette } from './look';
import { loadNames, type MapNames, prefectures } from './places';
import { drawHighways, drawTown } from './town';

/** From here on the outlines of the land would be visibly wrong. */
const townZoom = 13;

const roadmap: Palette = {
  text: '#5f6368',
  halo: '#ffffff',
  water: '#7dcdcd',
  'landscape.natural': '#e6f1e0',
  'landscape.man_made': '#f5f5f5',
  'poi.park': '#cfe8cf',
  'road.local': '#ffffff',
  'road.arterial': '#ffffff',
  'road.highway': '#ffe7b3',
  'administrative.locality': '#f5f5f5',
  'administrative.province': '#9e9e9e',
  'transit.line': '#9e9e9e',
  'transit.station': '#666666',
};

/** Seen from the air, whatever the styles say. */
const aerial: Palette = {
  text: '#ffffff',
  halo: '#20251d',
  water: '#1d3b4a',
  'landscape.natural': '#3f5138',
  'landscape.man_made': '#5d6455',
  'poi.park': '#39502f',
  'road.local': '#7d8177',
  'road.arterial': '#95978d',
  'road.highway': '#b3a98b',
  'administrative.locality': '#5d6455',
  'administrative.province': '#c9cfc2',
  'transit.line': '#a3a39b',
  'transit.station': '#666666',
};

/**
 * The outline is in world units, so one path serves every zoom; the two corners are its bounding
 * box, north-west first because y grows southwards.
 */
interface Land {
  shape: Path2D;
  from: WorldPoint;
  to: WorldPoint;
}

const prepareLand = (): Land[] =>
  prefectures.map(({ rings }) => {
    const shape = new Path2D();
    const [xs, ys]: number[][] = [[], []];
    for (const ring of rings) {
      // Rings hold longitude before latitude, unlike the railway paths below.
      for (const [index, [lng, lat]] of ring.entries()) {
        const { x, y } = toWorld(lat, lng);
        if (index) shape.lineTo(x, y);
        else shape.moveTo(x, y);
        xs.push(x);
        ys.push(y);
      }
      shape.closePath();
    }
    return {
      shape,
      from: { x: Math.min(...xs), y: Math.min(...ys) },
      to: { x: Math.max(...xs), y: Math.max(...ys) },
    };
  });

/** Draws what lies under everything else: land, town, railways and names. */
export class Background {
  private readonly context: CanvasRenderingContext2D;
  private readonly land = prepareLand();
  /**
   * Empty until the names have loaded, so earlier draws show no cities or railways.
   */
  private names: MapNames = { cities: [], stations: [], lines: [] };
  private looks = new Looks([], roadmap);
  /**
   * Compared by identity: a styles array changed in place would keep the old colours.
   */
  private lookKey: unknown[] = [];

  constructor(
    private readonly canvas: HTMLCanvasElement,
    repaint: () => void,
  ) {
    this.context = canvas.getContext('2d', { alpha: false })!;
    void loadNames().then((names) => {
      this.names = names;
      repaint();
    });
  }

  /** Tells the colours of the ground and of what is written on it. */
  draw(
    camera: Camera,
    styles: google.maps.MapTypeStyle[],
    mapType: string,
  ): { ground: string; text: string } {
    const { context, canvas } = this;
    // Capped at 2: a window 400 pixels wide gets at most 800 canvas pixels, even at a ratio of 3.
    const density = Math.min(devicePixelRatio, 2);
    const [width, height] = [camera.width * density, camera.height * density].map(Math.round);
    // Assigning a size clears a canvas even when the number is the same, so it's done only on a
    // change.
    if (canvas.width !== width || canvas.height !== height)
      Object.assign(canvas, { width, height });
    if (this.lookKey[0] !== styles || this.lookKey[1] !== mapType) {
      this.looks = mapType === 'roadmap' ? new Looks(styles, roadmap) : new Looks([], aerial);
      this.lookKey = [styles, mapType];
    }

    // Sets the transform outright, since a resize resets it. From here on one unit is one CSS
    // pixel.
    context.setTransform(density, 0, 0, density, 0, 0);
    const isTown = camera.zoom >= townZoom;
    context.fillStyle = this.looks.colour(isTown ? 'landscape.man_made' : 'water') ?? '#fff';
    context.fillRect(0, 0, camera.width, camera.height);
    if (isTown) drawTown(context, camera, this.looks);
    else this.drawLand(camera, density);
    if (camera.zoom >= 9) this.drawRailways(camera);
    if (mapType !== 'satellite') drawNames(context, camera, this.looks, this.names);
    return {
      ground: this.looks.colour('landscape.man_made') ?? '#f5f5f5',
      text: this.looks.colour('landscape.man_made', 'labels.text.fill') ?? '#5f6368',
    };
  }

  private drawLand(camera: Camera, density: number): void {
    const { context, looks } = this;
    const [first, last] = [
      camera.fromWindow({ x: 0, y: 0 }),
      camera.fromWindow({ x: camera.width, y: camera.height }),
    ];
    const visible = this.land.filter(
      ({ from, to }) => from.x < last.x && to.x > first.x && from.y < last.y && to.y > first.y,
    );
    const scale = camera.scale * density;
    context.save();
    // Lets the world-unit paths be filled directly, with the window's top left corner at zero. At
    // zoom 10 and density 2 the scale is 2048, so 0.1 units from the corner come out at 204.8
    // canvas pixels.
    context.setTransform(scale, 0, 0, scale, -first.x * scale, -first.y * scale);
    context.fillStyle = looks.colour('landscape.natural') ?? looks.colour('landscape.man_made')!;
    for (const { shape } of visible) context.fill(shape);
    const builtUp = looks.colour('landscape.man_made');
    if (builtUp && camera.zoom >= 7) {
      // The outlines are joined into one path because successive clips intersect: clipping to one
      // prefecture after another would leave almost nothing.
      const land = new Path2D();
      for (const { shape } of visible) land.addPath(shape);
      context.save();
      context.clip(land);
      this.drawTowns(builtUp);
      if (camera.zoom >= 10) {
        // Highways are drawn in window pixels. The clip stays where it was set, whatever the
        // transform becomes.
        context.setTransform(density, 0, 0, density, 0, 0);
        drawHighways(context, camera, looks);
      }
      // Lifts the clip and brings back world units, which the borders need.
      context.restore();
    }
    const border = looks.colour('administrative.province', 'geometry.stroke');
    if (border) {
      context.strokeStyle = border;
      // The width is in world units too: a weight of 1 at zoom 10 is 1/1024, which the transform
      // turns back into one CSS pixel.
      context.lineWidth =
        (looks.of('administrative.province', 'geometry.stroke').weight ?? 1) / camera.scale;
      context.lineJoin = 'round';
      for (const { shape } of visible) context.stroke(shape);
    }
    context.restore();
  }

  /** Around the cities the country loses its green. */
  private drawTowns(colour: string): void {
    const { context } = this;
    for (const { lat, lng } of this.names.cities) {
      const { x, y } = toWorld(lat, lng);
      // In world units, so the glow grows with the map: 32 pixels at zoom 7, 256 at zoom 10.
      const radius = 0.25;
      const glow = context.createRadialGradient(x, y, radius / 4, x, y, radius);
      glow.addColorStop(0, colour);
      // Appends a zero alpha, so the colour must be written as six hex digits.
      glow.addColorStop(1, `${colour}00`);
      context.fillStyle = glow;
      context.fillRect(x - radius, y - radius, 2 * radius, 2 * radius);
    }
  }

  private drawRailways(camera: Camera): void {
    const { context, looks } = this;
    const casing = looks.colour('transit.line');
    if (!casing) return;
    // Gives 1 at zoom 9, 2 at zoom 12, and 4 from zoom 16 on.
    const width = Math.min(Math.max((camera.zoom - 8) / 2, 1), 4);
    for (const { colour, path } of this.names.lines) {
      context.beginPath();
      for (const [lat, lng] of path) {
        const { x, y } = camera.toWindow(toWorld(lat, lng));
        // On an empty path the first lineTo only sets the starting point.
        context.lineTo(x, y);
      }
      context.strokeStyle = casing;
      // The casing shows 0.75 pixels on either side of the coloured line stroked over it.
      context.lineWidth = width + 1.5;
      context.stroke();
      context.strokeStyle = colour;
      context.lineWidth = width;
      context.stroke();
    }
  }
}
