import type { SelectedEnsen } from '@app/core/model/search-plan';
import { addEkiData, arrangeEnsenList, selectedCodes, tickInLine, tickOnMap } from './lines';

const line = (CD: string) => ({ CD, NAME: `${CD}線`, COLOR_CD: '#000' });
const station = (CODE: string) => ({
  CODE,
  NAME: `${CODE}駅`,
  ROOM_COUNT: '1',
  VALKEN_CD: `v${CODE}`,
});
const text = (selection: SelectedEnsen[]) =>
  selection.map(
    ({ ensenCd, selectEki }) => `${ensenCd}:${selectEki.map(({ ekiCd }) => ekiCd).join('')}`,
  );

it('lists each line once, also the only one of a group', () => {
  const lines = arrangeEnsenList([{ ENSEN: line('L') }, { ENSEN: [line('M'), line('L')] }]);
  expect(lines.map(({ CD }) => CD)).toEqual(['L', 'M']);
});

it('gives a line the stations of a reply, and none for a line without any', () => {
  const EKI = [{ CODE: ['a'], NAME: ['A'], ROOM_COUNT: ['3'] }];
  const reply = [{ ENSEN_LIST: [{ ENSEN: [{ CODE: ['L'], NAME: ['L'], EKI_LIST: [{ EKI }] }] }] }];
  const lines = arrangeEnsenList([{ ENSEN: [line('L'), line('M')] }]);
  const [first, second] = addEkiData(lines, 'L', reply as never);
  expect(first.EKI?.map(({ CODE, ROOM_COUNT }) => CODE + ROOM_COUNT)).toEqual(['a3']);
  expect(second.EKI).toBeNull();
  expect(addEkiData(lines, 'M', [])[1].EKI).toEqual([]);
});

it('keeps one entry for each line in the list, in the order of the ticks', () => {
  let selection = tickInLine([], line('L'), [station('b')], true);
  selection = tickInLine(selection, line('M'), [station('c')], true);
  selection = tickInLine(selection, line('L'), [station('a'), station('b')], true);
  expect(text(selection)).toEqual(['L:ba', 'M:c']);
  selection = tickInLine(selection, line('M'), [station('c')], false);
  expect(text(tickInLine(selection, line('L'), [station('b')], false))).toEqual(['L:a']);
});

it('keeps one entry for each station on the map, and takes it away on all lines', () => {
  let selection = tickOnMap([], line('L'), [station('a')], true);
  selection = tickOnMap(selection, line('M'), [station('a'), station('b')], true);
  expect(text(selection)).toEqual(['L:a', 'M:b']);
  expect(selectedCodes(selection)).toEqual(['a', 'b']);
  expect(text(tickOnMap(selection, line('M'), [station('a')], false))).toEqual(['M:b']);
});
