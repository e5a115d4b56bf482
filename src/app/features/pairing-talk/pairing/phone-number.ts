/** The country code of Japan, alone or in brackets, and a leading 0 that some write after it. */
const countryCode = /^(\(\+?81\)|\+81)(\(0\)|0)?/;

/** The digits as they are dialled inside the country, whatever way the phone book writes them. */
export const toNationalNumber = (number: string): string =>
  number
    .normalize('NFKC')
    .replace(/\s/g, '')
    .replace(countryCode, '0')
    .replace(/[^0-9]/g, '');

/** What is wrong with a number, to be shown line by line. */
export const checkPhoneNumber = (number: string): string[] => [
  ...(number.length === 10 || number.length === 11 ? [] : ['10桁または11桁で入力してください。']),
  ...(/^[0-9]*$/.test(number) ? [] : ['半角数字で入力してください。']),
];
