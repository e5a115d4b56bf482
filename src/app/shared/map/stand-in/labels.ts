/*
 * Writes the names of prefectures, cities and stations on the map's canvas. The places for
 * prefecture names are worked out once, when the module loads; the zoom then decides at each
 * drawing which kinds of names are candidates. Room goes to whoever comes first, so the order of
 * the list that labelsFor returns is also the order of precedence.
 */
import { toWorld } from '../mercator';
import type { Camera } from './camera';
import type { FeatureType, Looks } from './look';
import { type MapNames, prefectures } from './places';

interface Label {
  text: string;
  lat: number;
  lng: number;
  type: FeatureType;
  size: number;
}

const font = `system-ui, 'Hiragino Sans', 'Noto Sans CJK JP', sans-serif`;

/** The names of prefectures stand in the middle of their largest piece of land. */
const prefectureLabels = prefectures.map(({ name, rings: [ring] }) => {
  let [area, lngs, lats] = [0, 0, 0];
  ring.forEach(([x1, y1], index) => {
    const [x2, y2] = ring[(index + 1) % ring.length];
    // The cross product of two corners. Their sum is twice the signed area, and each weighs the
    // middle of its side.
    const part = x1 * y2 - x2 * y1;
    area += part;
    lngs += (x1 + x2) * part;
    lats += (y1 + y2) * part;
  });
  // The centre of gravity divides by six times the area, which is three times this sum. A square
  // from 0, 0 to 2, 2 gives 24 / (3 * 8) = 1. The sign cancels out, so the direction of the ring
  // does not matter.
  return { text: name, lat: lats / (3 * area), lng: lngs / (3 * area) };
});

const labelsFor = (zoom: number, { cities, stations }: MapNames): Label[] => {
  const labels: Label[] = [];
  if (zoom >= 6 && zoom < 10) {
    const size = zoom < 7 ? 11 : 13;
    labels.push(
      ...prefectureLabels.map((label) => ({
        ...label,
        type: 'administrative.province' as const,
        size,
      })),
    );
  }
  // Pushed before the cities, so stations get the room first where both are shown.
  if (zoom >= 12.5) {
    labels.push(
      ...stations.map(({ name, lat, lng }) => ({
        text: name,
        lat,
        lng,
        type: 'transit.station' as const,
        size: 11,
      })),
    );
  }
  if (zoom >= 10) {
    const size = zoom < 12 ? 12 : 14;
    labels.push(
      ...cities.map(({ name, lat, lng }) => ({
        text: name,
        lat,
        lng,
        type: 'administrative.locality' as const,
        size,
      })),
    );
  }
  return labels;
};

/** Writes the names that have room; those that would cover another are left out. */
export const drawNames = (
  context: CanvasRenderingContext2D,
  camera: Camera,
  looks: Looks,
  names: MapNames,
): void => {
  const taken: { x: number; y: number; width: number; height: number }[] = [];
  context.textAlign = 'center';
  context.textBaseline = 'middle';
  context.lineJoin = 'round';
  const isMarked = !!looks.colour('transit.station');
  for (const { text, lat, lng, type, size } of labelsFor(camera.zoom, names)) {
    const { x, y: place } = camera.toWindow(toWorld(lat, lng));
    const marked = isMarked && type === 'transit.station';
    // Cities stand off the railways that run through them.
    const y = place + (marked ? size + 2 : type === 'administrative.locality' ? -size : 0);
    // An estimate of one full-width character per letter: three letters at size 14 take 42 by 18
    // pixels.
    const [width, height] = [text.length * size, size + 4];
    // Names just outside the window stay, as part of them may reach into it.
    if (x < -width || x > camera.width + width || y < -height || y > camera.height + height)
      continue;
    // Drawn before the check for room, so a station keeps its dot even when its name is left out.
    if (marked) {
      context.beginPath();
      context.arc(x, place, 4, 0, 2 * Math.PI);
      context.fillStyle = 'white';
      context.fill();
      context.lineWidth = 2;
      context.strokeStyle = '#666';
      context.stroke();
    }
    // x and y are the middles of the boxes, so two boxes meet when the middles are closer than
    // half the sum of their sizes.
    const overlaps = taken.some(
      (other) =>
        Math.abs(other.x - x) * 2 < other.width + width &&
        Math.abs(other.y - y) * 2 < other.height + height,
    );
    const colour = looks.colour(type, 'labels.text.fill');
    // Leaves before the name is noted as taken, or a name that is not drawn would keep others
    // away.
    if (overlaps || !colour) continue;
    taken.push({ x, y, width, height });
    context.font = `500 ${size}px ${font}`;
    context.strokeStyle = looks.colour(type, 'labels.text.stroke') ?? 'transparent';
    context.lineWidth = 3;
    // The outline goes first; over the filled letters it would cover their edges.
    context.strokeText(text, x, y);
    context.fillStyle = colour;
    context.fillText(text, x, y);
  }
};
