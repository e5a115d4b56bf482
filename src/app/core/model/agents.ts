/** What the server always tells about a shop, each as one text. */
export const shopTexts = [
  'TENPO_KAI_NO',
  'CODE',
  'PR',
  'SYOSAI_CPTITLE',
  'SYOSAI_CPHONBUN',
  'TOKUI_AREA',
  'SYOSAI_PR',
  'SYOGO',
  'TEL',
  'FAX',
  'SHOZAI',
  'ACCESS',
  'DAIHYO_NM',
  'MENKYO_NM',
  'SYOZK_NM',
  'HOSYO_KYONM',
  'TORIATU',
  'TOIAWASE',
] as const;

export const qaTexts = [
  'QA_REC_NO',
  'STAFF_REC_NO',
  'STAFF_NAME',
  'STAFF_NAME_KANA',
  'STAFF_IMG_URL',
  'QA_QUESTION',
  'QA_ANSWER',
  'QA_DISP_NO',
] as const;

/** An agent's shop. One that the server doesn't know has its count, 0, and nothing else. */
export interface MemberDetailModel extends Partial<Record<ShopText, string>> {
  KAIIN_COUNT: number;
  /** Opening hours and regular holidays, up to two lines each. */
  EIGYO_TIME?: string[];
  TEIKYUBI?: string[];
  /** What the shop offers, joined by ",". */
  TOKUTYOU_LIST?: string;
  /** Only the first of each counts. */
  LAT?: string[];
  LON?: string[];
  /** 1 when the shop can be called free of charge. */
  FREEDIAL_FLG?: number;
  QA_LIST?: MemberQaModel[];
  RSLT_LIST?: MemberResultItem[];
  /** Whether any result has a value. */
  RSLT_DSP_FLG?: boolean;
  TSUYOMI_SYOSAI?: string;
  /** The domain is empty when the shop takes no mail. */
  domain_list?: { domain_name: string };
}

export type ShopText = (typeof shopTexts)[number];

/** A question to the shop's staff with its answer. */
export type MemberQaModel = Record<(typeof qaTexts)[number], string>;

/** A line of the shop's track record. */
export type MemberResultItem = Record<'LABEL' | 'VALUE' | 'DATE' | 'UNIT', string>;

export interface EstateImageInfo {
  /** The kind: "1" old logo, "2" map, "3" and "4" photos, "6" new logo, "7" panorama. */
  serial_no: string;
  url: string;
  caption: string;
}

/** Calls about a property go through a number that tells where they come from. */
export interface CallcrayonParam {
  bukkenCd: string;
  layout_type: string;
  kaiNm: string;
  uid?: string;
}

export interface MemberCallcrayonParam {
  kaiNo: string;
  kaiNm: string;
}
