/*
 * Checks how replies become lines with stations, and how ticks change a selection in the list and
 * on the map. The functions return new values, so no store is needed and a selection is simply
 * handed from one call to the next.
 */
import { readStationList } from '@app/core/api/area-records';
import type { SelectedEnsen } from '@app/core/model/search-plan';
import {
  addEkiData,
  arrangeEnsenList,
  selectedPlaces,
  tickInLine,
  tickOnMap,
  untickOnMap,
} from './lines';

const line = (CD: string) => ({ CD, NAME: `${CD}線`, COLOR_CD: '#000' });
const station = (CODE: string) => ({
  CODE,
  NAME: `${CODE}駅`,
  ROOM_COUNT: '1',
  VALKEN_CD: `v${CODE}`,
});
/**
 * Takes the place code apart from the station code, so that stations of two lines can share a
 * place.
 */
const onMap = (ensenCd: string, CODE: string, VALKEN_CD: string) => ({
  ...station(CODE),
  VALKEN_CD,
  line: line(ensenCd),
});
/**
 * Shortens a selection for comparing: line L with stations b and a reads 'L:ba'.
 */
const text = (selection: SelectedEnsen[]) =>
  selection.map(
    ({ ensenCd, selectEki }) => `${ensenCd}:${selectEki.map(({ ekiCd }) => ekiCd).join('')}`,
  );

it('lists each line once', () => {
  const lines = arrangeEnsenList([{ ENSEN: [line('L')] }, { ENSEN: [line('M'), line('L')] }]);
  expect(lines.map(({ CD }) => CD)).toEqual(['L', 'M']);
});

it('gives a line the stations of a reply, and none for a line without any', () => {
  const EKI_LIST = { EKI: { CODE: 'a', NAME: 'A', ROOM_COUNT: '3' } };
  const reply = readStationList({ ENSEN_LIST: { ENSEN: { CODE: 'L', NAME: 'L', EKI_LIST } } });
  const lines = arrangeEnsenList([{ ENSEN: [line('L'), line('M')] }]);
  const [first, second] = addEkiData(lines, 'L', reply);
  expect(first.EKI?.map(({ CODE, ROOM_COUNT }) => CODE + ROOM_COUNT)).toEqual(['a3']);
  expect(second.EKI).toBeNull();
  // An empty array means opened but without stations, while null means not opened yet.
  expect(addEkiData(lines, 'M', [])[1].EKI).toEqual([]);
});

it('keeps one entry for each line in the list, in the order of the ticks', () => {
  let selection = tickInLine([], line('L'), [station('b')], true);
  selection = tickInLine(selection, line('M'), [station('c')], true);
  selection = tickInLine(selection, line('L'), [station('a'), station('b')], true);
  // Station b is not added twice, a follows it, and L keeps its position before M.
  expect(text(selection)).toEqual(['L:ba', 'M:c']);
  // Takes the last station of M, so its whole entry goes.
  selection = tickInLine(selection, line('M'), [station('c')], false);
  expect(text(tickInLine(selection, line('L'), [station('b')], false))).toEqual(['L:a']);
});

it('takes a station of several lines for one place on the map, found by the codes of all of them', () => {
  const selection = tickOnMap([], [onMap('L', 'a', 'A')]);
  const both = tickOnMap(tickOnMap(selection, [onMap('L', 'a', 'A')]), [
    onMap('M', 'x', 'A'),
    onMap('M', 'b', 'B'),
  ]);
  // The second tick of a changes nothing. Station x is at place A as well, but keeps an entry for
  // its own code.
  expect(text(both)).toEqual(['L:a', 'M:x', 'M:b']);
  expect([...selectedPlaces(both)]).toEqual(['A', 'B']);
  // Taking away place A removes both a and x, though they belong to different lines.
  expect(text(untickOnMap(both, ['A']))).toEqual(['M:b']);
});
