import type { WorldPoint } from '../mercator';

/** The side of a block on the world map: some 120 m in the middle of Japan. */
export const block = 2 ** -10;

/** How many blocks the streets' bends may lead away from the straight grid. */
export const widestBend = 3;

const wrap = (value: number, size: number) => ((value % size) + size) % size;

/** Which lines of the grid are more than lanes. */
export const isArterial = (line: number): boolean => [0, 5, 9, 13].includes(wrap(line, 16));
export const isHighway = (line: number): boolean => wrap(line, 64) === 32;
export const isRiver = (line: number): boolean => wrap(line, 64) === 11;

/** A number from 0 to 1 that is always the same for the same place. */
const chance = (x: number, y: number, salt: number): number => {
  let hash = Math.imul(x, 374761393) ^ Math.imul(y, 668265263) ^ Math.imul(salt + 1, 1274126177);
  hash = Math.imul(hash ^ (hash >>> 13), 1103515245);
  return ((hash ^ (hash >>> 16)) >>> 0) / 2 ** 32;
};

const soften = (share: number) => share * share * (3 - 2 * share);
const mix = (from: number, to: number, share: number) => from + (to - from) * share;

/** The same, but changing gently over so many blocks. */
const gentleChance = (x: number, y: number, size: number, salt: number): number => {
  const [column, row] = [Math.floor(x / size), Math.floor(y / size)];
  const [right, down] = [soften(x / size - column), soften(y / size - row)];
  return mix(
    mix(chance(column, row, salt), chance(column + 1, row, salt), right),
    mix(chance(column, row + 1, salt), chance(column + 1, row + 1, salt), right),
    down,
  );
};

/** Small irregularities keep the lanes from looking like squared paper; wide streets run smoothly. */
export const corner = (column: number, row: number): WorldPoint => {
  const isWide = isArterial(column) || isArterial(row);
  const jitter = (salt: number) => (isWide ? 0 : 0.3 * (chance(column, row, salt) - 0.5));
  const bend = (salt: number) => 5 * (gentleChance(column, row, 23, salt) - 0.5);
  return { x: (column + bend(1) + jitter(2)) * block, y: (row + bend(3) + jitter(4)) * block };
};

export const isPark = (column: number, row: number): boolean =>
  gentleChance(column, row, 5, 5) > 0.8;

/** Some blocks have grown together, and parks have no lanes inside. */
export const hasLane = (column: number, row: number, goesRight: boolean): boolean =>
  chance(column, row, goesRight ? 8 : 7) >= 0.2 &&
  !(isPark(column, row) && (goesRight ? isPark(column, row - 1) : isPark(column - 1, row)));

/** Houses of a block, as the shares of its sides at which they begin and end. */
export const housesOf = (column: number, row: number) =>
  Array.from({ length: 9 }, (_, plot) => {
    const [x, y] = [plot % 3, Math.floor(plot / 3)];
    const size = chance(column * 3 + x, row * 3 + y, 6);
    const [left, top] = [0.1 + 0.28 * x, 0.1 + 0.28 * y];
    return { size, left, top, right: left + 0.14 + 0.1 * size, bottom: top + 0.24 - 0.09 * size };
  }).filter(({ size }) => size > 0.15);
