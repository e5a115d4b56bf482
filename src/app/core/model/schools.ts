/** Found schools, one entry for each campus. Every text is a list of one. */
export interface SchoolSearchReply {
  /** All that the word finds, on whatever page; "0" sends the search on to places. */
  SCHOOL_COUNT: string[];
  SCHOOL_LIST: { SCHOOL: SchoolHit[] }[];
}

export interface SchoolHit extends Record<
  'AC_ID' | 'CAMPUS_ID' | 'NAME' | 'CAMPUS' | 'FULL_FACULTY' | 'ADDR' | 'KEN_CODE' | 'LAT' | 'LON',
  string[]
> {
  TRAFFIC_LIST: { TRAFFIC: SchoolTraffic[] }[];
}

export type SchoolTraffic = Record<
  'VALKEN_CD' | 'KEN_ENSENEKI_CD' | 'EKI_NM' | 'ENSEN_CD' | 'ENSEN_NM',
  string[]
>;

/** A school that has pages of its own, with those of its campuses that have. */
export interface SchoolInfoListItem {
  code: string;
  campusList: { code: string }[];
}

export interface SchoolInfoModel extends Record<
  | 'schoolName'
  | 'schoolHeaderMainImageSrcOriginal'
  | 'schoolHeaderMainImageAlt'
  | 'schoolFooterImage1SrcOriginal'
  | 'schoolFooterImage2SrcOriginal',
  string
> {
  /** `campusUrlEnabled` is "1" for a campus with a page. */
  campusList: (Campus & Record<'nearestStations' | 'campusUrl' | 'campusUrlEnabled', string>)[];
}

export interface CampusInfoModel extends Record<
  | 'schoolName'
  | 'campusName'
  | 'address'
  | 'nearestStations'
  | 'schoolHeaderMainImageSrcOriginal'
  | 'schoolHeaderMainImageAlt',
  string
> {
  campusAroundImageList: { imageSrcOriginal: string; imageAlt?: string }[];
  campusOtherList: (Campus & { campusUrlOriginal: string })[];
}

type Campus = Record<'name' | 'address' | 'campusImageSrcOriginal' | 'campusImageAlt', string>;
