/** The properties that a question is about, and who asks. */
export interface PropertyIds {
  /** Property numbers, joined by ",". */
  bukkenId: string;
  uuid?: string | null;
  coupleId?: string | null;
}

/** Asks for the detail of one property. */
export interface BukkenDetailSearchPrm {
  ken: string;
  item: string;
  art: string;
  /** The kind of the plan's area. */
  down: string | number;
  bukken_no: string;
}

/**
 * A property in full, as the server sends it. Texts are ready for display and may be empty; flags are
 * "1" when set, only `MAP_PIN_FLG` is "true".
 */
export type PropertyDetailReply = Record<DetailText, string> & {
  /** "0" for a listing that has ended. */
  BUKKEN_COUNT: string;
  ACCESS_USE_BUS_INFO?: BusAccess;
  ACCESS2_USE_BUS_INFO?: BusAccess;
  ACCESS3_USE_BUS_INFO?: BusAccess;
  BIKO_LIST: { BIKO: string[] };
  /** Pictures under `SHASHIN`, `MDR`, `SHASHIN2` to `SHASHIN15`, and their words. */
  IMG: Record<string, string>;
  CIRCUMFERENCE_INSTITUTION_LIST: {
    CIRCUMFERENCE_INSTITUTION: Record<'INSTITUTION_NAME' | 'DISTANCE' | 'IMG_URL', string>;
  }[];
  APPEAL: Record<'VIEW_FLG' | 'STAFF_NAME' | 'MESSAGE' | 'STAFF_IMG_URL', string>;
  PANORAMA: Record<'NEW_PANO_TYPE' | 'NEW_PANO_URL' | 'VR_PANO_URL', string>;
  PET_LIST: { PET?: string[] };
  REFORM_RECORD_LIST: { REFORM_RECORD: string[] };
  RENOVATION_RECORD_LIST: { RENOVATION_RECORD: string[] };
  /** The company that offers the property. */
  TENPO: Record<TenpoText, string>;
};

export type BusAccess = Record<'BUS_RIDE_TIME' | 'WALKING_TIME', string>;

type Access = 'ACCESS' | 'ACCESS2' | 'ACCESS3';
type DetailText =
  | Access
  | `${Access}_${'VALKEN_CD' | 'WALKING_TIME'}`
  // Which property it is
  | 'BUKKEN_CD'
  | 'TATEMONO_ID'
  | 'ROOM_ID'
  | 'LAYOUT_TYPE'
  | 'UID'
  | 'KANRI_NO'
  | 'TITLE'
  | 'NAME'
  | 'SHUMOKU'
  | 'NEWMARK'
  | 'SHINCHIKU'
  | 'non_residence_fl'
  // Where it is
  | 'LAT'
  | 'LON'
  | 'MAP_PIN_FLG'
  | 'MAP_USE_FLG'
  | 'KEN'
  | 'SYZ_CD'
  | 'EKI'
  | 'ENSEN'
  | 'SHOZAI'
  // What it costs
  | 'KAKAKU_HIHYO_FL'
  | 'PRICE'
  | 'KANRIHI'
  | 'REIKIN'
  | 'SHIKIKIN'
  | 'HOSHOUKIN'
  | 'HOSHOSHOKYAKU'
  | 'RENEWAL_COMMISSION'
  | 'SHIKIHIKI'
  | 'ICHIJIKIN'
  | 'IJIHI'
  | 'HOKEN'
  | 'BROKER_AGE'
  | 'CREDITCARD'
  // What it is like
  | 'MADORI'
  | 'MADORI_SHORT'
  | 'TATE_MS'
  | 'CHIKUNEN'
  | 'KAIDATE'
  | 'KOUZOU'
  | 'HOUI'
  | 'SOUKOSU'
  | 'CHUUSHAJO'
  | 'BIKESHELTER'
  | 'BIKE_PARKING'
  | 'SETUBI'
  | 'TOKKI'
  | 'KEY_TYPE'
  // How it is let
  | 'JOKEN'
  | 'KEIYAKUKIKAN'
  | 'GENKYOU'
  | 'NYUUKYO'
  | 'UP_DAY'
  | 'NEXT_DAY'
  | 'KIVORA_BIKOU'
  | 'IPPAN_MESSEAGE_SYOSAI'
  | 'NO_IMG_URL';

type TenpoText =
  | `TENPO_${'CODE' | 'KAI_NO' | 'NAME' | 'TEL' | 'MENKYO' | 'SHOZAI' | 'KOUTUU'}`
  | 'TEMPO_KOUKAI'
  | 'RYUTSU_TOIAWASE_URL'
  | 'TORIHIKITAIYOU'
  | 'SYOZK_NM'
  | 'FREEDIAL_FLG'
  | 'EIGYO_TIME'
  | 'EIGYO_TIME2'
  | 'TEIKYUBI'
  | 'TEIKYUBI2';

export interface PropertyImage {
  /** A path below the API's host. */
  URL: string;
  CATEGORY: string;
  CAPTION: string;
}

/** A picture of a property as screens show it. */
export interface DetailImage {
  imgUrl: string;
  /** What kind of picture it is. */
  imgDescription: string;
  /** Only known once all pictures have been asked for. */
  imgCaption?: string;
}

/** Which preferences a property meets: "1" or "0" for each code. */
export interface BukkenKodawari {
  BUKKEN: { KODAWARI: { CODE: string; VALUE: string }[] }[];
}

/** One company's listing of a flat that several offer. */
export interface AggregatedProperty extends Record<
  'propertyId' | 'kaiLinkNo' | 'tenpoId' | 'tenpoName' | 'torihikitaiyou' | 'ryutsuToiawaseUrl',
  string
> {
  appeal: Record<'viewFlg' | 'staffName' | 'message' | 'staffImgUrl', string>;
}

/** What the list of companies adds about a shop. Its `tenpoCode` is the listing's `kaiLinkNo`. */
export type KaiinListEntry = Record<
  | 'tenpoCode'
  | 'tempoKoukai'
  | 'freedialFlg'
  | 'tenpoKoutuu'
  | 'tenpoShozai'
  | 'tenpoMenkyo'
  | 'syozkNm'
  | 'eigyoTime'
  | 'eigyoTime2'
  | 'teikyubi'
  | 'teikyubi2',
  string
>;
