import { Injectable } from '@angular/core';
import { StudentJokenConstants } from '@app/core/constants/joken';
import { regionOf } from '@app/core/constants/prefectures';
import type {
  Joken,
  KodawariJokenItem,
  PlaceRecord,
  PlanSchoolInfo,
  SearchPlan,
} from '@app/core/model/search-plan';
import { recordsOf } from '../../storage/stored-form';
import {
  convertCommute,
  convertKihon,
  convertKodawari,
  convertLines,
  convertRest,
  nearestStation,
  readOldJoken,
  sortByTable,
} from './convert-old-plan';
import type { OldNearestStation, OldSchool, OldStudentPlan } from './old-plans';

/** Adds preferences that a stored list lacks, as ones that the user has not marked. */
const withPreferences = (
  items: readonly KodawariJokenItem[],
  added: Record<string, string>,
): KodawariJokenItem[] => [
  ...items,
  ...Object.entries(added)
    .filter(([code]) => !items.some((item) => item.CD?.[0] === code))
    .map(([code, name]) => ({ CD: [code], NAME: [name], SELECTED: 0 })),
];

/** Converts stored plans of students. */
@Injectable({ providedIn: 'root' })
export class StudentSearchMigrationService {
  v1ToV2Migration(plans: OldStudentPlan[]): OldStudentPlan[] {
    return plans.map((plan) => ({
      ...plan,
      KEN: plan.KEN ?? plan.SCHOOL?.KEN_CODE ?? null,
      JOKEN: plan.JOKEN && [
        plan.JOKEN[0],
        withPreferences(recordsOf(plan.JOKEN[1]), { O41: 'スーパーからの近さ(800m以内)' }),
      ],
    }));
  }

  v2ToV3Migration(plans: OldStudentPlan[]): SearchPlan[] {
    return plans.filter(leadsSomewhere).map((old, index) => {
      const school = old.SCHOOL ? convertSchool(old.SCHOOL) : stationAsSchool(old);
      return {
        id: old.ID,
        planNumber: index + 1,
        planName: old.NAME,
        schoolInfo: school,
        planShiku: null,
        planFreeWord: null,
        ...this.convertWayToSchool(old, school.place),
        joken: this.v2ToV3JokenConvert(old.JOKEN),
        ...convertRest(old),
      };
    });
  }

  v2ToV3JokenConvert(stored?: Joken | null): Joken {
    const [basic, known] = readOldJoken(stored, StudentJokenConstants);
    const preferences = withPreferences(known, {
      O25: '都市ガス',
      C08: 'ペット相談',
      O20: '駐車場(近隣含む)',
      C32: '常時ゴミ出し可能',
    });
    return [
      convertKihon(basic, StudentJokenConstants),
      sortByTable(
        convertKodawari(preferences, StudentJokenConstants),
        StudentJokenConstants.kodawari,
      ),
    ];
  }

  /** The ends of the rent list, 15,000 and 125,000 yen, used to stand for no limit. */
  v3ToV4Migration(plans: SearchPlan[]): SearchPlan[] {
    return plans.map((plan) => ({
      ...plan,
      priceFrom: plan.priceFrom === 15_000 ? 0 : plan.priceFrom,
      priceTo: plan.priceTo === 125_000 ? 340_000 : plan.priceTo,
    }));
  }

  private convertWayToSchool(
    old: OldStudentPlan,
    school: PlaceRecord,
  ): Pick<SearchPlan, 'planEkiRosen' | 'planRepeatPlace'> {
    if (choosesStations(old)) {
      const kenCd = old.KEN?.[0] ?? '';
      return {
        planEkiRosen: {
          areaCd: regionOf(kenCd),
          kenCd,
          type: 'list',
          selectEnsen: convertLines(old.ENSEN),
        },
        planRepeatPlace: null,
      };
    }
    // Only trains can be looked for without knowing where the school is.
    const way: OldStudentPlan = old.SCHOOL ? old : { ...old, TYPE: 'eki', TRAINTYPE: 'recommend' };
    const findsTrains = way.TRAINTYPE === 'recommend' || way.TRAINTYPE === 'commuting';
    return {
      planEkiRosen: null,
      planRepeatPlace: convertCommute(way, {
        place: school,
        ekiList: [],
        goalEkiList: findsTrains ? [nearestStation(way)] : [],
        scale: way.ZOOM,
      }),
    };
  }
}

const choosesStations = ({ TYPE, TRAINTYPE }: OldStudentPlan): boolean =>
  TYPE === 'eki' && TRAINTYPE === 'ensenSelect';

/** A plan that knows no place at all can't be used: nothing would be found, nor shown on home. */
const leadsSomewhere = (old: OldStudentPlan): boolean =>
  !!old.SCHOOL || !!old.NEAREST_VALKEN_CD || choosesStations(old);

const first = (list: string[] | undefined): string => list?.[0] ?? '';

/** Screens name and choose a student's plan by its school. Without one its station takes the place. */
const stationAsSchool = (old: OldStudentPlan): PlanSchoolInfo => ({
  schoolId: '',
  campusId: '',
  schoolNm: '',
  schoolFlg: false,
  place: {
    NAME: old.NEAREST_STATION ?? '',
    ADDRESS: '',
    KEN: old.KEN?.[0] ?? '',
    LAT: '',
    LON: '',
  },
  nearestStation: null,
});

/** Without its code and name a school can't be searched for, and the plan not be converted. */
const convertSchool = (school: OldSchool): PlanSchoolInfo => {
  const campus = first(school.CAMPUS);
  return {
    schoolId: school.AC_ID[0],
    campusId: first(school.CAMPUS_ID),
    schoolNm: school.NAME[0],
    campusNm: campus,
    schoolFlg: true,
    place: {
      NAME: school.NAME[0] + campus,
      ADDRESS: first(school.ADDR),
      KEN: String(first(school.KEN_CODE)),
      KEN_NM: null,
      LAT: first(school.LAT),
      LON: first(school.LON),
      TRACE_ID: null,
    },
    nearestStation: recordsOf<OldNearestStation>(school.TRAFFIC_LIST?.[0]?.TRAFFIC).map(
      (station) => ({
        valkenCd: first(station.VALKEN_CD),
        ekiCd: first(station.KEN_ENSENEKI_CD),
        ekiName: first(station.EKI_NM),
        ensenCd: first(station.ENSEN_CD),
        ensenNm: first(station.ENSEN_NM),
      }),
    ),
  };
};
