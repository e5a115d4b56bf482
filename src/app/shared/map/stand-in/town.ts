/*
 * Paints streets, a river, parks and houses onto a canvas for the part of the world that the
 * camera shows. TownInView works out which grid lines and blocks are in view, takes their bent
 * corners from the town plan and turns them into window pixels; the helpers below it fill or
 * stroke the resulting lines. Nothing is kept from one drawing to the next: the plan gives the
 * same answer for the same place, so the town stays put while the map moves. The order of painting
 * decides what covers what.
 */
import type { Camera, Pixel } from './camera';
import type { FeatureType, Looks } from './look';
import {
  block,
  corner,
  hasLane,
  housesOf,
  isArterial,
  isHighway,
  isPark,
  isRiver,
  widestBend,
} from './town-plan';

/**
 * An open path for a street, or the corners of an area, whose last side the canvas closes when it
 * fills.
 */
type Line = Pixel[];

const between = (from: Pixel, to: Pixel, share: number): Pixel => ({
  x: from.x + (to.x - from.x) * share,
  y: from.y + (to.y - from.y) * share,
});

/** The part of the town that the window shows, in pixels. */
class TownInView {
  private readonly columns: number[];
  private readonly rows: number[];

  /** From far away only every so many corners are looked at. */
  constructor(
    private readonly camera: Camera,
    private readonly step = 1,
  ) {
    const first = camera.fromWindow({ x: 0, y: 0 });
    const last = camera.fromWindow({ x: camera.width, y: camera.height });
    // Corners can lie up to 2.65 blocks off the straight grid, 2.5 by the bend and 0.15 by the
    // jitter, so the range is widened by 3 to keep the window's edges from staying empty.
    const range = (from: number, to: number) => {
      const start = Math.floor((from / block - widestBend) / step);
      const end = Math.ceil((to / block + widestBend) / step);
      return Array.from({ length: end - start + 1 }, (_, index) => (start + index) * step);
    };
    this.columns = range(first.x, last.x);
    this.rows = range(first.y, last.y);
  }

  columnsAlong(isLine: (line: number) => boolean): Line[] {
    return this.columns
      .filter(isLine)
      .map((column) => this.rows.map((row) => this.at(column, row)));
  }

  streets(isLine: (line: number) => boolean): Line[] {
    const across = this.rows
      .filter(isLine)
      .map((row) => this.columns.map((column) => this.at(column, row)));
    return [...this.columnsAlong(isLine), ...across];
  }

  parks(): Line[] {
    return this.blocks()
      .filter(([column, row]) => isPark(column, row))
      .map(([column, row]) => this.outline(column, row));
  }

  houses(): Line[] {
    return this.blocks()
      .filter(([column, row]) => !isPark(column, row))
      .flatMap(([column, row]) => {
        // The corners go round from the top left: a and b are the upper side, d and c the lower
        // one, both from left to right. A point is found along both sides first and then between
        // them, so houses lean with their bent block.
        const [a, b, c, d] = this.outline(column, row);
        const at = (right: number, down: number) =>
          between(between(a, b, right), between(d, c, right), down);
        return housesOf(column, row).map(({ left, top, right, bottom }) => [
          at(left, top),
          at(right, top),
          at(right, bottom),
          at(left, bottom),
        ]);
      });
  }

  lanes(): Line[] {
    return this.blocks().flatMap(([column, row]) => {
      const lane = (right: number, down: number): Line[] =>
        hasLane(column, row, right > 0)
          ? [[this.at(column, row), this.at(column + right, row + down)]]
          : [];
      // A block draws its upper and its left side. The other two belong to its neighbours, so no
      // lane is drawn twice.
      return [...lane(1, 0), ...lane(0, 1)];
    });
  }

  private blocks(): [column: number, row: number][] {
    return this.rows.flatMap((row) =>
      this.columns.map((column): [number, number] => [column, row]),
    );
  }

  private outline(column: number, row: number): Line {
    return [
      this.at(column, row),
      this.at(column + this.step, row),
      this.at(column + this.step, row + this.step),
      this.at(column, row + this.step),
    ];
  }

  private at(column: number, row: number): Pixel {
    return this.camera.toWindow(corner(column, row));
  }
}

/**
 * Puts all lines into one path, so a single call paints them and crossings of a translucent colour
 * don't get darker. A line needs at least one point.
 */
const trace = (context: CanvasRenderingContext2D, lines: Line[]) => {
  context.beginPath();
  for (const [start, ...rest] of lines) {
    context.moveTo(start.x, start.y);
    for (const { x, y } of rest) context.lineTo(x, y);
  }
};

const fill = (context: CanvasRenderingContext2D, colour: string | undefined, areas: Line[]) => {
  // The canvas ignores an undefined colour and would paint with the one set last.
  if (!colour) return;
  trace(context, areas);
  context.fillStyle = colour;
  context.fill();
};

const stroke = (
  context: CanvasRenderingContext2D,
  colour: string | undefined,
  width: number,
  lines: Line[],
) => {
  if (!colour) return;
  trace(context, lines);
  context.strokeStyle = colour;
  context.lineWidth = width;
  context.stroke();
};

/**
 * An invented town that is fixed to the ground, so that every move of the map can be seen. It is
 * drawn from the zoom on at which the outlines of the land are too coarse.
 */
export const drawTown = (context: CanvasRenderingContext2D, camera: Camera, looks: Looks): void => {
  const town = new TownInView(camera);
  // Pixels along a block's side: 16 at a scale of 2 ** 14. Lanes are then 1.28 px wide, arterial
  // roads 2.56 and highways 3.84; the minimum widths take over when the map is further out.
  const size = block * camera.scale;
  const road = (type: FeatureType, width: number, lines: Line[]) => {
    // The edges of all roads of a type are painted before their surfaces, which leaves 1 px on
    // either side and keeps the crossings open.
    stroke(context, looks.colour(type, 'geometry.stroke'), width + 2, lines);
    stroke(context, looks.colour(type), width, lines);
  };
  context.lineJoin = 'round';
  context.lineCap = 'round';
  fill(context, looks.colour('poi.park'), town.parks());
  if (camera.zoom >= 15.5) {
    fill(context, looks.colour('landscape.man_made', 'geometry.stroke'), town.houses());
  }
  if (camera.zoom >= 13.5) {
    stroke(context, looks.colour('road.local'), Math.max(size * 0.08, 1), town.lanes());
  }
  // The river covers the lanes and houses in its way, while the larger roads come later and cross
  // it like bridges.
  stroke(context, looks.colour('water'), size * 1.1, town.columnsAlong(isRiver));
  road('road.arterial', Math.max(size * 0.16, 1.5), town.streets(isArterial));
  road('road.highway', Math.max(size * 0.24, 3), town.streets(isHighway));
};

/**
 * The highways alone, for the zooms at which the town is too small to be drawn. They run where they
 * will run when the town comes into view.
 */
export const drawHighways = (
  context: CanvasRenderingContext2D,
  camera: Camera,
  looks: Looks,
): void => {
  context.lineJoin = 'round';
  const highways = new TownInView(camera, 8).streets(isHighway);
  // The line is 1 px wide at zoom 10 and 3 px at 12. The zoom has to be above 9, as the canvas
  // ignores a width of zero or less and keeps its former one.
  stroke(context, looks.colour('road.highway'), camera.zoom - 9, highways);
};
