type Optional<Name extends string> = Partial<Record<Name, string | null>>;
/** A telephone number goes in three parts or not at all. */
type Telephone = Optional<'tel1' | 'tel2' | 'tel3'>;

export interface InquiryPropertyList {
  bukken_count: number;
  bukken_list: { bukken: InquiryPropertyItem[] };
}

/** A property as inquiries show it. Texts are ready for display. */
export interface InquiryPropertyItem extends Record<
  | 'cd'
  | 'name'
  | 'madori'
  | 'tate_ms'
  | 'kai'
  | 'price'
  | 'kanrihi'
  | 'shikikin'
  | 'reikin'
  | 'kaiin_name'
  | 'addr'
  | 'access'
  | 'chikunen'
  | 'storey'
  | 'tatemono_id'
  | 'room_id'
  | 'ken_cd'
  | 'shiku_cd'
  | 'tenpoCode'
  | 'tenpoKaiNo'
  | 'freedial_flg'
  | 'layout_type'
  | 'tempoKoukai'
  | 'tenpoShozai'
  | 'eigyoTime'
  | 'eigyoTime2'
  | 'teikyubi'
  | 'teikyubi2',
  string
> {
  /** Their addresses ask for a size, which may be replaced. */
  img: { shashin: string; mdr: string };
  /** The domain is empty when the shop takes no mail. */
  domain_list: { domain_name: string };
}

/** What was typed into the form of an inquiry that is neither sent nor given up. */
export interface InquiryDraft {
  /** What the inquiry is about. */
  subject: string;
  form: Record<string, unknown>;
}

/** What went out without an answer so far, and when. */
export interface UnansweredInquiry {
  send: object;
  /** Milliseconds since 1970. */
  date: number;
}

/** "0" accepted, "1" refused with a message, "2" a double inquiry. */
export interface ToiValidationResult {
  CODE: string;
  VALIDATE_MESSAGE: string;
}

/** The number that a send needs. */
export type ToiNoResult = Record<'REQUEST_NO' | 'TRANSACTION_TOKEN' | 'TIMESTAMP', string>;

export interface BukkenToiValidateParam
  extends
    Telephone,
    Optional<
      | 'post1'
      | 'post2'
      | 'hopeTeltime'
      | 'email'
      | 'renrakuOt'
      | 'age'
      | 'inquiryReason'
      | 'reasonText'
      | 'companyName'
    > {
  bkkenItemArt: string;
  nameSei: string;
  nameMei: string;
  /** The chosen contents joined by ",", the free text last. */
  contents: string;
}

/** The entered form of an inquiry about properties. */
export interface BukkenInquiryRequestParam
  extends Telephone, Optional<'email' | 'hopeInto' | 'quick' | 'uid'> {
  bkkenItemArt: string;
  nameSei: string;
  nameMei: string;
  contents: string;
  /** 1 when the user wants to hear from the maker. */
  crmInfoAcceptFlg: number;
}

export interface BukkenApiToiParam {
  inquiryParam: BukkenInquiryRequestParam;
  toiNoResult: ToiNoResult;
  /** How many properties. */
  num: string;
  /** Their numbers, joined by ",". */
  bukkenNo: string;
}

export interface BukkenApiToiResult {
  /** "000" all sent, "200" some, "900" none, "210" refused with a message, "220" a double inquiry. */
  TOTAL_RESULT_CODE: string;
  REQUEST_NO: string;
  VALIDATE_MESSAGE: string;
  ITEM_LIST: { ITEM: BukkenApiToiItem[] };
}

export type BukkenApiToiItem = Record<'CP_BUKKEN_NO' | 'RESULT_CODE' | 'ERROR_CODE', string>;

/** The form of an inquiry to a shop. */
export interface MemberInquiryValidateParam
  extends
    Telephone,
    Optional<'houjinKojin' | 'email' | 'contactTime' | 'areaEki' | 'reason' | 'visitDatetime'> {
  sei: string;
  mei: string;
  contents: string;
  naiyo: string;
}

export interface MemberInquiryRequestParam
  extends MemberInquiryValidateParam, Optional<'cpKaiLinkno' | 'uid'> {
  requestNo: string;
  timestamp: string;
  transactionToken: string;
  /** "1" when the user gets a copy by mail. */
  mailToUser: string;
}

export interface MemberApiToiResult {
  TOTAL_RESULT_CODE: string;
}
