import {
  type MemberDetailModel,
  type MemberResultItem,
  qaTexts,
  shopTexts,
} from '@app/core/model/agents';
import type { XmlRecord } from './xml';

/** The shop's track record in the order in which it is shown. Its dates have two kinds of name. */
const results = [
  { label: '開業・開店', value: 'SALES_YEARS', date: 'AS_OF_DATE', unit: '年' },
  { label: '管理戸数', value: 'KANRI_UNITS', date: 'AS_OF_DATE', unit: '戸' },
  { label: '入居率', value: 'OCCUPANCY_RATE', date: 'AS_OF_DATE', unit: '％' },
  { label: '賃貸仲介実績', value: 'CHUKAI_CHIN_RESULT', date: 'FROM_TO_DATE', unit: '件' },
  { label: '売買仲介実績', value: 'CHUKAI_URI_RESULT', date: 'FROM_TO_DATE', unit: '件' },
  { label: '販売実績', value: 'HANBAI_RESULT', date: 'FROM_TO_DATE', unit: '棟' },
];
const formats: Record<string, (value: string) => string> = {
  SALES_YEARS: (years) => (Number(years) >= 1 ? years : ''),
  OCCUPANCY_RATE: (rate) =>
    Number.isInteger(Number(rate)) ? rate : Number.parseFloat(rate).toFixed(1),
};

/** The text of an element that must be there: without it the whole reply counts as damaged. */
const textOf = (record: XmlRecord, name: string): string => String(record[name][0]);

const textsOf = <Name extends string>(record: XmlRecord, names: readonly Name[]) =>
  Object.fromEntries(names.map((name) => [name, textOf(record, name)])) as Record<Name, string>;

/** The records inside an element that may be empty. */
const recordsOf = (record: XmlRecord, list: string, name: string): XmlRecord[] =>
  ((record[list][0] as XmlRecord)[name] ?? []) as XmlRecord[];

const resultsOf = (shop: XmlRecord): MemberResultItem[] =>
  results
    .filter(({ value }) => shop[value])
    .map(({ label, value, date, unit }) => {
      const text = textOf(shop, value);
      return {
        LABEL: label,
        VALUE: formats[value]?.(text) ?? text,
        DATE: textOf(shop, `${value}_${date}`),
        UNIT: unit,
      };
    });

/** Turns the server's record of a shop into the one that the app shows. */
export const createMemberDetail = (menu: XmlRecord): MemberDetailModel => {
  const KAIIN_COUNT = Number(textOf(menu, 'KAIIN_COUNT'));
  if (!KAIIN_COUNT) return { KAIIN_COUNT: 0 };
  const shop = menu['TENPO'][0] as XmlRecord;
  const lines = (...names: string[]) => names.map((name) => textOf(shop, name)).filter(Boolean);
  const RSLT_LIST = resultsOf(shop);
  const mailDomain = shop['DOMAIN_LIST'][0] as XmlRecord | '';
  return {
    KAIIN_COUNT,
    ...textsOf(shop, shopTexts),
    EIGYO_TIME: lines('EIGYO_TIME', 'EIGYO_TIME2'),
    TEIKYUBI: lines('TEIKYUBI', 'TEIKYUBI2'),
    TOKUTYOU_LIST: recordsOf(shop, 'TOKUTYOU_LIST', 'TOKUTYOU')
      .map((entry) => textOf(entry, 'NAME'))
      .join(),
    LAT: shop['LAT'] as string[] | undefined,
    LON: shop['LON'] as string[] | undefined,
    FREEDIAL_FLG: Number(textOf(shop, 'FREEDIAL_FLG')),
    QA_LIST: recordsOf(shop, 'QA_LIST', 'QA')
      .map((entry) => textsOf(entry, qaTexts))
      .sort((a, b) => Number(a.QA_DISP_NO) - Number(b.QA_DISP_NO)),
    RSLT_LIST,
    RSLT_DSP_FLG: RSLT_LIST.some(({ VALUE }) => VALUE !== ''),
    TSUYOMI_SYOSAI: shop['TSUYOMI_SYOSAI']?.[0] as string | undefined,
    domain_list: { domain_name: mailDomain ? textOf(mailDomain, 'DOMAIN_NAME') : '' },
  };
};
