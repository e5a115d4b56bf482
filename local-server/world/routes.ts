/*
 * Estimates how long a way takes from the straight distance, a detour and a speed, and puts
 * minutes into words.
 */
import { metres } from './geometry';
import type { Position } from './world';

/** Metres a minute, by the transport of a goal. */
export const speeds: Record<string, number> = {
  walk: 80,
  bicycle: 250,
  moped: 400,
  car: 500,
};

/** Streets are never straight. */
const detour = 1.3;

export const routeBetween = (start: Position, goal: Position, transport: string) => {
  const distance = metres(start, goal) * detour;
  // 1000 m become 1300 m of street, 16 minutes on foot. Even no distance at all takes one minute.
  return { distance, minutes: Math.max(1, Math.round(distance / speeds[transport])) };
};

export const durationText = (minutes: number): string => {
  // Parts that are zero are left out: 1500 minutes give "1日 1時間", and 0 gives an empty text.
  const parts = [
    [Math.floor(minutes / 1440), '日 '],
    [Math.floor(minutes / 60) % 24, '時間'],
    [minutes % 60, '分'],
  ];
  return parts
    .map(([count, unit]) => (count ? `${count}${unit}` : ''))
    .join('')
    .trim();
};
