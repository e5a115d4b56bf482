/*
 * Brings both ways of choosing a school into the form a plan keeps: a hit of the school search, or
 * a mere place. schoolFlg tells them apart afterwards.
 */
import { findPrefecture } from '@app/core/constants/prefectures';
import type { SchoolHit } from '@app/core/model/schools';
import type { PlaceRecord, PlanSchoolInfo } from '@app/core/model/search-plan';

/** A found school as a plan keeps it. */
export const searchApply = (hit: SchoolHit): PlanSchoolInfo => {
  // Values come wrapped in arrays, of which the first is taken. Without a campus, campusNm is null
  // and the place bears the school's name alone. TRAFFIC must be an array, if need be an empty
  // one, or the mapping of stations throws.
  const [name, campus] = [hit.NAME[0], hit.CAMPUS[0]];
  return {
    schoolId: hit.AC_ID[0],
    campusId: hit.CAMPUS_ID[0],
    schoolNm: name,
    campusNm: campus || null,
    schoolFlg: true,
    place: {
      NAME: campus ? `${name} ${campus}` : name,
      ADDRESS: hit.ADDR[0],
      KEN: hit.KEN_CODE[0],
      KEN_NM: findPrefecture(hit.KEN_CODE[0])?.ken_nm,
      LAT: hit.LAT[0],
      LON: hit.LON[0],
      TRACE_ID: null,
    },
    nearestStation: hit.TRAFFIC_LIST[0].TRAFFIC.map((station) => ({
      valkenCd: station.VALKEN_CD[0],
      ekiCd: station.KEN_ENSENEKI_CD[0],
      ekiName: station.EKI_NM[0],
      ensenCd: station.ENSEN_CD[0],
      ensenNm: station.ENSEN_NM[0],
    })),
  };
};

/** A place in a school's stead. The server knows it by these ids. */
export const placeInSchoolData = (place: PlaceRecord): PlanSchoolInfo => ({
  schoolId: '999',
  campusId: '99',
  schoolNm: place.NAME,
  schoolFlg: false,
  place,
  nearestStation: null,
});
