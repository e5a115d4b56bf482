/*
 * Reads two kinds of replies about schools. The search comes from XML, so its values stay in lists
 * of one entry, while the pages about schools and campuses give plain texts. A reply without
 * content fails for a single school or campus, but is a valid empty answer for the lists.
 */
import type {
  CampusInfoModel,
  SchoolHit,
  SchoolInfoListItem,
  SchoolInfoModel,
  SchoolSearchReply,
  SchoolTraffic,
} from '@app/core/model/schools';
import { alone, aloneTexts, answer, countOf, list, record, required, text, texts } from './readers';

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

/**
 * A hit needs both an id and a name. Of three hits with one unnamed, two remain; if none remains,
 * `answer` fails the call.
 */
const schools = record<SchoolSearchReply>({
  ...aloneTexts('SCHOOL_COUNT'),
  SCHOOL_LIST: alone(
    record({ SCHOOL: answer(list(school, ({ AC_ID, NAME }) => AC_ID[0] && NAME[0])) }),
  ),
});

/**
 * On the first page a count without schools fails the call; on later ones the empty list is
 * returned with the count as it came.
 */
export const readSchools = (value: unknown, isFirst = true): SchoolSearchReply => {
  const found = schools(value);
  const [{ SCHOOL }] = found.SCHOOL_LIST;
  return { ...found, SCHOOL_COUNT: [countOf(found.SCHOOL_COUNT[0], SCHOOL, isFirst)] };
};

// The pages about schools answer with the bare record.

export const readSchoolInfoList = record({
  schoolList: answer(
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

/**
 * `record` fills in every missing field, so `required` looks inside and fails when all texts and
 * the list are empty. `campusUrlEnabled` is a text too: `true` becomes "true" and `false` becomes
 * empty.
 */
export const readSchoolInfo = required(
  record<SchoolInfoModel>({
    ...texts('schoolName', 'schoolHeaderMainImageSrcOriginal', 'schoolHeaderMainImageAlt'),
    ...texts('schoolFooterImage1SrcOriginal', 'schoolFooterImage2SrcOriginal'),
    campusList: list(
      record({ ...campusTexts, ...texts('nearestStations', 'campusUrl', 'campusUrlEnabled') }),
    ),
  }),
);

/**
 * Surrounding pictures without a source are dropped, while other campuses need no code and stay if
 * they hold anything.
 */
export const readCampusInfo = required(
  record<CampusInfoModel>({
    ...texts('schoolName', 'campusName', 'address', 'nearestStations'),
    ...texts('schoolHeaderMainImageSrcOriginal', 'schoolHeaderMainImageAlt'),
    campusAroundImageList: list(
      record(texts('imageSrcOriginal', 'imageAlt')),
      ({ imageSrcOriginal }) => imageSrcOriginal,
    ),
    campusOtherList: list(record({ ...campusTexts, ...texts('campusUrlOriginal') })),
  }),
);
