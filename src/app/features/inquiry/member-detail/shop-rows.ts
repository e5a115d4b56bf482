import type { MemberDetailModel } from '@app/core/model/agents';

export interface ShopRow {
  /** A part each: narrow screens break the line between them. */
  title: readonly string[];
  /** Lines of text that may hold markup. */
  lines: (shop: MemberDetailModel) => readonly (string | undefined)[];
  /** Whether the row stands there without a text, too. */
  isFixed?: boolean;
  /** What else the row leads to. */
  link?: 'results' | 'map';
}

const unknown = '－';

/** Agents part the days by wide blanks and brackets. */
const days = ({ TEIKYUBI = [] }: MemberDetailModel) =>
  TEIKYUBI.flatMap((text) => text.split(/[\u3000{}]/)).filter(Boolean);

const orUnknown = (lines: readonly string[] = []) => (lines.length ? lines : [unknown]);

export const officeRows: readonly ShopRow[] = [
  { title: ['商号'], lines: ({ SYOGO }) => [SYOGO], isFixed: true, link: 'results' },
  { title: ['TEL'], lines: ({ TEL }) => [TEL], isFixed: true },
  { title: ['FAX'], lines: ({ FAX }) => [FAX], isFixed: true },
  { title: ['住所'], lines: ({ SHOZAI }) => [SHOZAI], isFixed: true, link: 'map' },
  { title: ['交通'], lines: ({ ACCESS }) => [ACCESS], isFixed: true },
  { title: ['営業時間'], lines: ({ EIGYO_TIME }) => orUnknown(EIGYO_TIME), isFixed: true },
  { title: ['定休日'], lines: (shop) => orUnknown(days(shop)), isFixed: true },
  { title: ['当社の', 'サービス'], lines: ({ TOKUTYOU_LIST }) => [TOKUTYOU_LIST] },
];

export const companyRows: readonly ShopRow[] = [
  { title: ['代表者'], lines: ({ DAIHYO_NM }) => [DAIHYO_NM], isFixed: true },
  { title: ['免許番号'], lines: ({ MENKYO_NM }) => [MENKYO_NM], isFixed: true },
  { title: ['所属団体'], lines: ({ SYOZK_NM }) => [SYOZK_NM] },
  { title: ['保証協会'], lines: ({ HOSYO_KYONM }) => [HOSYO_KYONM] },
  { title: ['主な取り扱', 'い物件'], lines: ({ TORIATU }) => [TORIATU] },
];
