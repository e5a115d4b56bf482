import type {
  BukkenApiToiParam,
  BukkenInquiryRequestParam,
  InquiryPropertyItem,
} from '@app/core/model/inquiry';

/** All that an inquiry about the properties says; with a number it can go out. */
export const wordsAbout = (
  properties: readonly InquiryPropertyItem[],
  inquiryParam: BukkenInquiryRequestParam,
): Omit<BukkenApiToiParam, 'toiNoResult'> => {
  const numbers = properties.map(({ cd }) => cd);
  return { inquiryParam, num: `${numbers.length}`, bukkenNo: numbers.join() };
};
