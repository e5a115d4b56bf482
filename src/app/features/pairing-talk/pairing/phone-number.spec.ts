/*
 * Checks how numbers from the phone book are turned into national ones and what is said about
 * wrong ones. A leading 81 without plus or brackets isn't taken for a country code, so its 12
 * digits are then rejected for their length.
 */
import { checkPhoneNumber, toNationalNumber } from './phone-number';

it.each([
  ['090-1234-5678', '09012345678'],
  ['(+81)90-1234-5678', '09012345678'],
  ['+81 90-1234-5678', '09012345678'],
  ['+81 (0)90 1234 5678', '09012345678'],
  ['(090) 1234-5678', '09012345678'],
  ['０９０－１２３４－５６７８', '09012345678'],
  ['81 90-1234-5678', '819012345678'],
])('dials %s as %s', (stored, dialled) => expect(toNationalNumber(stored)).toBe(dialled));

it('tells all that is wrong with a number, its length first', () => {
  expect(checkPhoneNumber('0312345678')).toEqual([]);
  expect(checkPhoneNumber('819012345678')).toEqual(['10桁または11桁で入力してください。']);
  expect(checkPhoneNumber('090-')).toEqual([
    '10桁または11桁で入力してください。',
    '半角数字で入力してください。',
  ]);
});
