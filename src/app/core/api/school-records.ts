import type {
  CampusInfoModel,
  SchoolHit,
  SchoolInfoListItem,
  SchoolInfoModel,
  SchoolSearchReply,
  SchoolTraffic,
} from '@app/core/model/schools';
import {
  alone,
  aloneTexts,
  countOf,
  list,
  type Reader,
  record,
  required,
  text,
  texts,
} from './readers';

const station = record<SchoolTraffic>(
  aloneTexts('VALKEN_CD', 'KEN_ENSENEKI_CD', 'EKI_NM', 'ENSEN_CD', 'ENSEN_NM'),
);

const school = record<SchoolHit>({
  ...aloneTexts('AC_ID', 'CAMPUS_ID', 'NAME', 'CAMPUS', 'FULL_FACULTY', 'ADDR', 'KEN_CODE'),
  ...aloneTexts('LAT', 'LON'),
  TRAFFIC_LIST: alone(
    record({ TRAFFIC: list(station, ({ KEN_ENSENEKI_CD }) => KEN_ENSENEKI_CD[0]) }),
  ),
});

const schools = record<SchoolSearchReply>({
  ...aloneTexts('SCHOOL_COUNT'),
  SCHOOL_LIST: alone(record({ SCHOOL: list(school, ({ AC_ID, NAME }) => AC_ID[0] && NAME[0]) })),
});

export const readSchools: Reader<SchoolSearchReply> = (value) => {
  const found = schools(value);
  return { ...found, SCHOOL_COUNT: [countOf(found.SCHOOL_COUNT[0], found.SCHOOL_LIST[0].SCHOOL)] };
};

// The pages about schools answer with the bare record: without its name it tells of no school.

export const readSchoolInfoList = record({
  schoolList: required(
    list(
      record<SchoolInfoListItem>({
        code: text,
        campusList: list(record(texts('code')), ({ code }) => code),
      }),
      ({ code }) => code,
    ),
  ),
});

const campusTexts = texts('name', 'address', 'campusImageSrcOriginal', 'campusImageAlt');

export const readSchoolInfo = record<SchoolInfoModel>({
  schoolName: required(text),
  ...texts('schoolHeaderMainImageSrcOriginal', 'schoolHeaderMainImageAlt'),
  ...texts('schoolFooterImage1SrcOriginal', 'schoolFooterImage2SrcOriginal'),
  campusList: list(
    record({ ...campusTexts, ...texts('nearestStations', 'campusUrl', 'campusUrlEnabled') }),
  ),
});

export const readCampusInfo = record<CampusInfoModel>({
  schoolName: required(text),
  ...texts('campusName', 'address', 'nearestStations'),
  ...texts('schoolHeaderMainImageSrcOriginal', 'schoolHeaderMainImageAlt'),
  campusAroundImageList: list(
    record(texts('imageSrcOriginal', 'imageAlt')),
    ({ imageSrcOriginal }) => imageSrcOriginal,
  ),
  campusOtherList: list(record({ ...campusTexts, ...texts('campusUrlOriginal') })),
});
