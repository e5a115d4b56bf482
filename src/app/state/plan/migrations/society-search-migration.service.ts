/*
 * Turns the one stored plan of a working adult into a list holding one plan in the later form. The
 * first step converts area, goal and conditions apart from each other and joins the results,
 * leaving the shapes that students' plans share to the helpers of convert-old-plan. The second
 * step expects plans already in that form and only lifts the rent limit, so it has to come after
 * the first. No state is kept between calls.
 */
import { Injectable } from '@angular/core';
import { SocietyJokenConstants } from '@app/core/constants/joken';
import { regionOf } from '@app/core/constants/prefectures';
import type { GoalEki, Joken, SearchPlan } from '@app/core/model/search-plan';
import { recordsOf } from '../../storage/stored-form';
import {
  convertCommute,
  convertKihon,
  convertKodawari,
  convertLines,
  convertPlace,
  convertRest,
  nearestStation,
  readOldJoken,
  stationsOf,
} from './convert-old-plan';
import type { OldCity, OldLine, OldSocietyPlan } from './old-plans';

/** Converts stored plans of working adults. */
@Injectable({ providedIn: 'root' })
export class SocietySearchMigrationService {
  /**
   * The null area fields must stay above the spread of convertArea, which replaces at most one of
   * them; below it they would wipe out the converted area.
   */
  v1ToV3Migration(old: OldSocietyPlan): SearchPlan[] {
    return [
      {
        id: old.ID,
        planNumber: 1,
        planName: '',
        schoolInfo: null,
        planEkiRosen: null,
        planShiku: null,
        planFreeWord: null,
        ...this.convertArea(old),
        planRepeatPlace: this.convertGoal(old.GOAL),
        joken: this.v1ToV3JokenConvert(old.JOKEN),
        ...convertRest(old),
      },
    ];
  }

  v1ToV3JokenConvert(stored?: Joken | null): Joken {
    const [basic, preferences] = readOldJoken(stored, SocietyJokenConstants);
    return [
      convertKihon(basic, SocietyJokenConstants),
      convertKodawari(preferences, SocietyJokenConstants),
    ];
  }

  /** The highest rent on offer used to be 220,000 yen and stood for no limit. */
  v3ToV4Migration(plans: SearchPlan[]): SearchPlan[] {
    // 220,000 becomes 340,000, while 180,000 stays. Plans must pass here only once: a limit of
    // 220,000 chosen afterwards would be lifted as well.
    return plans.map((plan) => ({
      ...plan,
      priceTo: plan.priceTo === 220_000 ? 340_000 : plan.priceTo,
    }));
  }

  private convertArea({ KEN, AREA_SETTING: area }: OldSocietyPlan): Partial<SearchPlan> {
    const prefecture = { areaCd: regionOf(KEN), kenCd: KEN };
    switch (area?.TYPE) {
      case 'eki':
        return {
          planEkiRosen: { ...prefecture, type: 'list', selectEnsen: convertLines(area.ENSEN) },
        };
      case 'town':
        return {
          planShiku: {
            ...prefecture,
            selectShiku: recordsOf<OldCity>(area.SHIKU).map((city) => ({
              kenCd: KEN,
              shikuCd: city.shiku_cd,
              shikuNm: city.shiku_nm,
              lat: city.lat,
              lon: city.lon,
              selectTown: [],
            })),
          },
        };
      case 'keyword':
        // Without a place the empty result lets planFreeWord stay null, and the stored map bounds
        // are dropped with it.
        return area.PLACE
          ? {
              planFreeWord: {
                inputWord: '',
                selectPlace: convertPlace(area.PLACE),
                latMax: area.LATMAX,
                lonMax: area.LONMAX,
                latMin: area.LATMIN,
                lonMin: area.LONMIN,
                centerLat: area.CENTER_LAT,
                centerLon: area.CENTER_LON,
                zoom: area.ZOOM,
              },
            }
          : {};
      default:
        return {};
    }
  }

  private convertGoal(goal: OldSocietyPlan['GOAL']): SearchPlan['planRepeatPlace'] {
    // A goal without a place counts as no goal, whatever else it holds.
    if (!goal?.PLACE) return null;
    // Stations matter only for a journey by train; for other transport both lists stay empty, even
    // if old stations are still stored.
    const byTrain = goal.TYPE === 'eki';
    return convertCommute(goal, {
      place: convertPlace(goal.PLACE, null),
      ekiList: byTrain ? recordsOf<OldLine>(goal.ENSEN).flatMap(goalStations) : [],
      goalEkiList: byTrain ? [nearestStation(goal)] : [],
      scale: goal.SCALE,
    });
  }
}

/**
 * Flattens a line into its stations, each carrying the line's code and name: two lines with two
 * stations each give four entries.
 */
const goalStations = (line: OldLine): GoalEki[] =>
  stationsOf(line).map(({ eki_cd, eki_nm }) => ({
    valkenCd: null,
    ekiCd: eki_cd,
    ekiName: eki_nm,
    ensenCd: line.ensen_cd,
    ensenNm: line.ensen_nm,
    ekiLat: null,
    ekiLon: null,
  }));
