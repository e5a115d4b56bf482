/*
 * Checks that the prefecture named in an address replaces that of the place, that 京都郡 in 福岡県 isn't
 * taken for Kyoto, and that an address without one changes nothing.
 */
import type { PlaceRecord } from '@app/core/model/search-plan';
import { PlaceService } from './place.service';

it.each([
  ['日本、〒553-0003 大阪府大阪市福島区福島5丁目', '27', '大阪府'],
  ['日本、福岡県京都郡みやこ町', '40', '福岡県'],
  ['東京都新宿区西新宿2丁目8−1', '13', '東京都'],
  ['新宿区, 東京', '13', '東京都'],
  ['Unnamed Road', '14', '神奈川県'],
])('finds the prefecture of %s', (ADDRESS, KEN, KEN_NM) => {
  const place = { ADDRESS, KEN: '14', KEN_NM: '神奈川県' } as PlaceRecord;
  new PlaceService().setPrefectureFromAddress(place);
  expect(place).toEqual({ ADDRESS, KEN, KEN_NM });
});
