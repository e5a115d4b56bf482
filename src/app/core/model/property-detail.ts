import type { AggregatedProperty, DetailImage } from './properties';

/**
 * The fields that a property's detail takes from the server's record one by one, by the server's
 * names. What happens to their texts depends on the group.
 */
export const detailFields = {
  /** Stay as they come, absent ones too. */
  copied: {
    shumoku: 'SHUMOKU',
    /** The property number. */
    bukkenCd: 'BUKKEN_CD',
    tatemonoId: 'TATEMONO_ID',
    roomId: 'ROOM_ID',
    ken: 'KEN',
    syzCd: 'SYZ_CD',
    eki: 'EKI',
    ensen: 'ENSEN',
    /** Line, station and way, parted by single blanks. */
    access: 'ACCESS',
    access2: 'ACCESS2',
    access3: 'ACCESS3',
    accessValkenCd: 'ACCESS_VALKEN_CD',
    access2ValkenCd: 'ACCESS2_VALKEN_CD',
    access3ValkenCd: 'ACCESS3_VALKEN_CD',
    accessWalkingTime: 'ACCESS_WALKING_TIME',
    access2WalkingTime: 'ACCESS2_WALKING_TIME',
    access3WalkingTime: 'ACCESS3_WALKING_TIME',
    /** Storeys and floor, parted by " / ". */
    kaidate: 'KAIDATE',
    nyuukyo: 'NYUUKYO',
    title: 'TITLE',
    name: 'NAME',
    keyType: 'KEY_TYPE',
    kanriNo: 'KANRI_NO',
    creditcard: 'CREDITCARD',
    brokerAge: 'BROKER_AGE',
    noImgUrl: 'NO_IMG_URL',
    /** Inquiries and the tracking of calls pass it on. */
    uid: 'UID',
    /** Rich text. */
    ippanMesseageSyosai: 'IPPAN_MESSEAGE_SYOSAI',
  },
  /** Read "－" when the agent says nothing. */
  filled: {
    layoutType: 'LAYOUT_TYPE',
    madori: 'MADORI',
    madori_short: 'MADORI_SHORT',
    shozai: 'SHOZAI',
    upDay: 'UP_DAY',
    nextDay: 'NEXT_DAY',
    tokki: 'TOKKI',
    setubi: 'SETUBI',
    shikihiki: 'SHIKIHIKI',
    ichijikin: 'ICHIJIKIN',
    ijihi: 'IJIHI',
    chikunen: 'CHIKUNEN',
    chuushajo: 'CHUUSHAJO',
    genkyou: 'GENKYOU',
    kouzou: 'KOUZOU',
    joken: 'JOKEN',
    keiyakukikan: 'KEIYAKUKIKAN',
    hoken: 'HOKEN',
    soukosu: 'SOUKOSU',
    tateMs: 'TATE_MS',
    bikeshelter: 'BIKESHELTER',
    bikeParking: 'BIKE_PARKING',
  },
  /** Read "要確認" when the agent withholds the amounts, and "－" when there is none. */
  money: {
    /** In units of 10,000 yen, without the unit. */
    price: 'PRICE',
    kanrihi: 'KANRIHI',
    reikin: 'REIKIN',
    shikikin: 'SHIKIKIN',
    hoshoukin: 'HOSHOUKIN',
    hoshoshokyaku: 'HOSHOSHOKYAKU',
    renewalCommission: 'RENEWAL_COMMISSION',
  },
  /** Set by "1". */
  flags: {
    newmark: 'NEWMARK',
    shinchiku: 'SHINCHIKU',
    nonResidenceFl: 'non_residence_fl',
    /** The location may be shown on a map. */
    mapUseFlg: 'MAP_USE_FLG',
    kakakuHihyoFl: 'KAKAKU_HIHYO_FL',
  },
} as const;

type Fields = typeof detailFields;

/** A property in full, as the detail pages show it. Readers never change it. */
export interface PropertyDetailModel
  extends
    Partial<Record<keyof Fields['copied'], string>>,
    Record<keyof Fields['filled'] | keyof Fields['money'], string>,
    Record<keyof Fields['flags'], boolean> {
  /** 0 for a listing that has ended. */
  bukkenCount?: number;
  lat: string | null;
  lon: string | null;
  /** The map may show the exact point. */
  mapPinFlg: boolean;
  /** Rich text. */
  accessAll: string;
  accessUseBusInfo: BusInfo | null;
  access2UseBusInfo: BusInfo | null;
  access3UseBusInfo: BusInfo | null;
  /** Empty when unknown. */
  houi: string;
  bikoList: string[];
  reformRecordList: string[];
  renovationRecordList: string[];
  petList: string[];
  appeal: StaffAppeal;
  imgAll: DetailImage[];
  circumferenceInstitutionList: NearbyPlace[];
  tenpo: TenpoInfo;
  panorama: Partial<Record<'newPanoType' | 'newPanoUrl' | 'vrPanoUrl', string>>;
}

/** Minutes, without a unit. */
export interface BusInfo {
  busRideTime: string;
  walkingTime: string;
}

/** `viewFlg` "1" lets the member of staff be shown. */
export type StaffAppeal = Partial<AggregatedProperty['appeal']>;

export interface NearbyPlace {
  circumferenceInstitution: { institutionName: string; distance: string; imgUrl: string };
}

/** The shop that offers a property. What the list of companies still has to learn is null. */
export type TenpoInfo = Partial<
  Record<
    | 'tenpoCode'
    | 'tenpoKaiNo'
    | 'tenpoName'
    | 'tenpoTel'
    | 'tenpoMenkyo'
    | 'tenpoShozai'
    | 'tenpoKoutuu'
    /** "1" when the shop's own page may be opened. */
    | 'tempoKoukai'
    /** Without it there is no inquiry by mail. */
    | 'ryutsuToiawaseUrl'
    | 'torihikitaiyou'
    | 'syozkNm'
    /** "1" offers the inquiry by telephone. */
    | 'freedialFlg'
    /** Rich texts. */
    | 'teikyubiAll'
    | 'eigyoTimeAll',
    string | null
  >
>;

/** One of the companies that list the same property, with its own number for it. */
export interface MemberInfoEntry {
  bukkenCd: string;
  tenpo: TenpoInfo & { kaiLinkNo: string };
  appeal: StaffAppeal;
}
