/*
 * Walks one MapSelection through taps and a zoom, and reads the looks of the same three groups
 * after each step.
 */
import type { MapMarker } from '@app/shared/map/marker-cluster';
import { MapSelection } from './map-selection';

const group = (...ids: string[]) => ({ markers_: ids.map((id) => ({ id }) as MapMarker) });
const looks = (selection: MapSelection) =>
  [group('1', '2'), group('3'), group('4')].map((each) => selection.lookOf(each));

it('knows a tapped cluster again when it has grown, and fades what lies outside a big one', () => {
  const selection = new MapSelection();
  expect(selection.toggle(group('1'))).toBe(true);
  expect(looks(selection)).toEqual(['selected', 'normal', 'normal']);
  // Sharing pin 1 is enough to count as selected, so tapping the grown cluster gives it up.
  expect(selection.toggle(group('1', '2'))).toBe(false);
  expect(looks(selection)).toEqual(['normal', 'normal', 'normal']);

  selection.toggle(group('4'));
  // Zooming drops the selection of pin 4, which is then faded because it lies outside.
  selection.zoomOn(group('2', '3'));
  expect(looks(selection)).toEqual(['normal', 'normal', 'faded']);
  selection.toggle(group('3'));
  expect(looks(selection)).toEqual(['normal', 'selected', 'faded']);
  selection.clear();
  expect(looks(selection)).toEqual(['normal', 'normal', 'normal']);
});
