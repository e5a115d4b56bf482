import type { WorldPoint } from '../mercator';
import type { Camera } from './camera';
import type { Looks } from './look';

/** The side of a block on the world map: some 120 m in the middle of Japan. */
const block = 2 ** -10;

/** Streets of a grid of 16 blocks that are wider than the others. */
const arterials = new Set([0, 5, 9, 13]);
/** Every so many blocks runs a highway, or a river. */
const period = 64;
const highway = 32;
const river = 11;

const wrap = (value: number, size: number) => ((value % size) + size) % size;

/** A number from 0 to 1 that is always the same for the same place. */
const chance = (x: number, y: number, salt = 0): number => {
  let hash = Math.imul(x, 374761393) ^ Math.imul(y, 668265263) ^ Math.imul(salt + 1, 1274126177);
  hash = Math.imul(hash ^ (hash >>> 13), 1103515245);
  return ((hash ^ (hash >>> 16)) >>> 0) / 2 ** 32;
};

const soften = (share: number) => share * share * (3 - 2 * share);

/** The same, but changing gently from place to place. */
const hills = (x: number, y: number, size: number, salt: number): number => {
  const [column, row] = [Math.floor(x / size), Math.floor(y / size)];
  const [right, down] = [soften(x / size - column), soften(y / size - row)];
  const mix = (from: number, to: number, share: number) => from + (to - from) * share;
  return mix(
    mix(chance(column, row, salt), chance(column + 1, row, salt), right),
    mix(chance(column, row + 1, salt), chance(column + 1, row + 1, salt), right),
    down,
  );
};

/** Small irregularities keep the streets from looking like squared paper; wide ones run smoothly. */
const corner = (column: number, row: number): WorldPoint => {
  const isWide = [column, row].some((line) => arterials.has(wrap(line, 16)));
  const jitter = (salt: number) => (isWide ? 0 : 0.3 * (chance(column, row, salt) - 0.5));
  const bend = (salt: number) => 5 * (hills(column, row, 23, salt) - 0.5);
  return { x: (column + bend(1) + jitter(2)) * block, y: (row + bend(3) + jitter(4)) * block };
};

const isPark = (column: number, row: number) => hills(column, row, 5, 5) > 0.8;

const isArterial = (line: number) => arterials.has(wrap(line, 16));
const isHighway = (line: number) => wrap(line, period) === highway;

/**
 * The highways alone, for the zooms at which the town is too small to be drawn. They run where they
 * will run when the town comes into view.
 */
export const drawHighways = (
  context: CanvasRenderingContext2D,
  camera: Camera,
  looks: Looks,
): void => {
  const colour = looks.colour('road.highway');
  if (!colour) return;
  const first = camera.fromWindow({ x: 0, y: 0 });
  const last = camera.fromWindow({ x: camera.width, y: camera.height });
  const lines = (from: number, to: number, step: number, offset = 0) =>
    Array.from(
      { length: Math.ceil((to - from) / block / step) + 3 },
      (_, index) => (Math.floor(from / block / step) + index - 1) * step + offset,
    );
  context.beginPath();
  const run = (corners: WorldPoint[]) =>
    corners
      .map((place) => camera.toWindow(place))
      .forEach(({ x, y }, index) => {
        if (index) context.lineTo(x, y);
        else context.moveTo(x, y);
      });
  const [columns, rows] = [lines(first.x, last.x, 8), lines(first.y, last.y, 8)];
  for (const column of lines(first.x, last.x, period, highway))
    run(rows.map((row) => corner(column, row)));
  for (const row of lines(first.y, last.y, period, highway))
    run(columns.map((column) => corner(column, row)));
  context.strokeStyle = colour;
  context.lineWidth = camera.zoom - 9;
  context.lineJoin = 'round';
  context.stroke();
};

/**
 * An invented town that is fixed to the ground, so that every move of the map can be seen. It is
 * drawn from the zoom on at which the outlines of the land are too coarse.
 */
export const drawTown = (context: CanvasRenderingContext2D, camera: Camera, looks: Looks): void => {
  const size = block * camera.scale;
  // The bends move a corner by up to three blocks from its place on the grid.
  const first = camera.fromWindow({ x: 0, y: 0 });
  const last = camera.fromWindow({ x: camera.width, y: camera.height });
  const [left, top] = [Math.floor(first.x / block) - 3, Math.floor(first.y / block) - 3];
  const [right, bottom] = [Math.ceil(last.x / block) + 3, Math.ceil(last.y / block) + 3];
  const columns = Array.from({ length: right - left + 1 }, (_, index) => left + index);
  const rows = Array.from({ length: bottom - top + 1 }, (_, index) => top + index);
  const corners = rows.map((row) => columns.map((column) => camera.toWindow(corner(column, row))));
  const at = (column: number, row: number) => corners[row - top][column - left];

  const eachBlock = (visit: (column: number, row: number) => void) => {
    for (const row of rows.slice(0, -1))
      for (const column of columns.slice(0, -1)) visit(column, row);
  };

  const fill = (colour: string | undefined, draw: () => void) => {
    if (!colour) return;
    context.beginPath();
    draw();
    context.fillStyle = colour;
    context.fill();
  };

  const stroke = (colour: string | undefined, width: number, draw: () => void) => {
    if (!colour) return;
    context.beginPath();
    draw();
    context.strokeStyle = colour;
    context.lineWidth = width;
    context.stroke();
  };

  const park = () =>
    eachBlock((column, row) => {
      if (!isPark(column, row)) return;
      const { x, y } = at(column, row);
      context.moveTo(x, y);
      for (const [right, down] of [
        [1, 0],
        [1, 1],
        [0, 1],
      ]) {
        const { x, y } = at(column + right, row + down);
        context.lineTo(x, y);
      }
      context.closePath();
    });

  /** Nine plots in each block, most of them with a house. */
  const houses = () =>
    eachBlock((column, row) => {
      if (isPark(column, row)) return;
      const [a, b, c, d] = [
        at(column, row),
        at(column + 1, row),
        at(column, row + 1),
        at(column + 1, row + 1),
      ];
      const inside = (right: number, down: number) => ({
        x:
          (a.x * (1 - right) + b.x * right) * (1 - down) + (c.x * (1 - right) + d.x * right) * down,
        y:
          (a.y * (1 - right) + b.y * right) * (1 - down) + (c.y * (1 - right) + d.y * right) * down,
      });
      for (let plot = 0; plot < 9; plot++) {
        const size = chance(column * 3 + (plot % 3), row * 3 + Math.floor(plot / 3), 6);
        if (size < 0.15) continue;
        const start = { x: 0.1 + (plot % 3) * 0.28, y: 0.1 + Math.floor(plot / 3) * 0.28 };
        const [width, depth] = [0.14 + 0.1 * size, 0.24 - 0.09 * size];
        [
          inside(start.x, start.y),
          inside(start.x + width, start.y),
          inside(start.x + width, start.y + depth),
          inside(start.x, start.y + depth),
        ].forEach(({ x, y }, index) => (index ? context.lineTo(x, y) : context.moveTo(x, y)));
        context.closePath();
      }
    });

  const along = (isLine: (line: number) => boolean) => () => {
    for (const column of columns.filter(isLine)) {
      rows.forEach((row, index) => {
        const { x, y } = at(column, row);
        if (index) context.lineTo(x, y);
        else context.moveTo(x, y);
      });
    }
    for (const row of rows.filter(isLine)) {
      columns.forEach((column, index) => {
        const { x, y } = at(column, row);
        if (index) context.lineTo(x, y);
        else context.moveTo(x, y);
      });
    }
  };

  /** Some blocks have grown together, and parks have no streets inside. */
  const lanes = () => {
    const lane = (column: number, row: number, right: number, down: number) => {
      if (chance(column, row, 7 + right) < 0.2) return;
      if (isPark(column, row) && isPark(column - down, row - right)) return;
      const [from, to] = [at(column, row), at(column + right, row + down)];
      context.moveTo(from.x, from.y);
      context.lineTo(to.x, to.y);
    };
    eachBlock((column, row) => {
      lane(column, row, 1, 0);
      lane(column, row, 0, 1);
    });
  };

  const banks = () => {
    for (const column of columns.filter((line) => wrap(line, period) === river)) {
      rows.forEach((row) => context.lineTo(at(column, row).x, at(column, row).y));
    }
  };

  context.lineJoin = 'round';
  context.lineCap = 'round';
  fill(looks.colour('poi.park'), park);
  if (camera.zoom >= 15.5) fill(looks.colour('landscape.man_made', 'geometry.stroke'), houses);
  if (camera.zoom >= 13.5) stroke(looks.colour('road.local'), Math.max(size * 0.08, 1), lanes);
  stroke(looks.colour('water'), size * 1.1, banks);
  const roads = [
    { type: 'road.arterial', width: Math.max(size * 0.16, 1.5), path: along(isArterial) },
    { type: 'road.highway', width: Math.max(size * 0.24, 3), path: along(isHighway) },
  ] as const;
  for (const { type, width, path } of roads) {
    stroke(looks.colour(type, 'geometry.stroke'), width + 2, path);
    stroke(looks.colour(type), width, path);
  }
};
