/*
 * Builds the bodies of search requests from a plan, one per kind of area, with null for each kind
 * the plan does not use. The filled inputs share the condition blocks of createJokenModel and
 * differ in TYPE and in how the area is written. A commute becomes either a repeat input or a
 * commuting input, never both, depending on the mode and the first goal. Afterwards
 * retAddSpaceKihonData can fill in blank conditions, changing the inputs in place, and
 * returnUseInput picks the first input that is there.
 */
import { inject, Injectable } from '@angular/core';
import { CoupleJokenConstants } from '@app/core/constants/joken';
import { SearchTypeConstants } from '@app/core/constants/search-type';
import { AppType } from '@app/core/model/app-type';
import type {
  CommutingInput,
  EkiInput,
  JokenModel,
  KihonBlock,
  KodawariBlock,
  RepeatInput,
  RequestInput,
  RequestInputs,
  ShikuInput,
  TraceInput,
} from '@app/core/model/request-inputs';
import type {
  GoalSetting,
  KihonJokenItem,
  KodawariJokenItem,
  PlaceRecord,
  SearchPlan,
  SelectedEnsen,
  SelectedShiku,
} from '@app/core/model/search-plan';
import { AppDatabase } from '../storage/app-database';
import { basicItems } from './basic-items';
import { RentPriceService } from './rent-price.service';

/**
 * No mode is consulted here: the group numbers of the couple table go to basicItems for every
 * plan, so anyone who reorders the groups of one mode has to consider these requests too.
 */
const { type: searchType } = SearchTypeConstants;
const {
  madoriIndex,
  ekiTohoIndex,
  chikunenIndex,
  mensekiFromIndex,
  mensekiToIndex,
  syumokuIndex,
  tatekouzouIndex,
} = CoupleJokenConstants;

/**
 * The server wants a number, and 0 means none at all. Earlier versions of the app always told it so
 * that any number of changes will do.
 */
const anyChanges = 3;

/**
 * Takes only the first code of each item, so CD values ['a1'] and ['a2'] give "a1,a2". An empty
 * list gives an empty string, which addSpaceKihonData relies on to recognise a condition without
 * restriction.
 */
const joinCodes = (items: readonly { CD: string[] }[]): string =>
  items.map((item) => item.CD[0]).join(',');

/** Turns a search plan into what the remote services are asked for. */
@Injectable({ providedIn: 'root' })
export class CreateApiModelService {
  private readonly database = inject(AppDatabase);
  private readonly rentPrice = inject(RentPriceService);

  async createApiModelBySearch(
    plan: SearchPlan,
    sort: string | null = null,
  ): Promise<RequestInputs> {
    return {
      traceInput: await this.createTraceModelBySearch(plan, sort),
      ekiInput: this.createEkiInputbySearch(plan, sort),
      shikuInput: this.createShikuInputBySearch(plan, sort),
      repeatInput: this.createRepeatInputBySearch(plan, sort),
      commutingInput: this.createCommutingBySearch(plan, sort),
    };
  }

  /**
   * The only builder that has to wait, because the drawn outlines are kept in the app's database
   * and the plan holds just their id.
   */
  async createTraceModelBySearch(
    plan: SearchPlan,
    sort: string | null = null,
  ): Promise<TraceInput | null> {
    const area = plan.planFreeWord;
    if (!area) return null;
    return {
      KEN: area.selectPlace.KEN,
      ...this.createJokenModel(plan),
      TYPE: searchType.keyword,
      START: latLon(area.selectPlace),
      LATMAX: area.latMax,
      LATMIN: area.latMin,
      LONMAX: area.lonMax,
      LONMIN: area.lonMin,
      ZOOM: area.zoom,
      TRACE_RANGE: await this.createTraceJson(plan),
      SORT: sort,
    };
  }

  /** The outlines drawn around the plan's place; null when there are none or they were lost. */
  async createTraceJson(plan: SearchPlan): Promise<string | null> {
    // The test is for truth, so an id of 0 counts as no outline, just like null.
    const traceId = plan.planFreeWord?.selectPlace.TRACE_ID;
    if (!traceId) return null;
    const trace = await this.database.getMapTrace(traceId);
    if (!trace) return null;
    // Both outlines are passed on even when one is empty; traceRange leaves that one out.
    return traceRange([trace.latLng1, trace.latLng2]);
  }

  createEkiInputbySearch(plan: SearchPlan, sort: string | null = null): EkiInput | null {
    const area = plan.planEkiRosen;
    if (!area) return null;
    return {
      KEN: area.kenCd,
      ...this.createJokenModel(plan),
      TYPE: searchType.eki,
      STATION_SEARCH: this.setStationSearchbySelectEnsen(area.selectEnsen),
      SORT: sort,
    };
  }

  createShikuInputBySearch(plan: SearchPlan, sort: string | null = null): ShikuInput | null {
    const area = plan.planShiku;
    if (!area) return null;
    return {
      KEN: area.kenCd,
      ...this.createJokenModel(plan),
      TYPE: searchType.town,
      SHIKU: this.setShikubySelectShiku(area.selectShiku),
      CHOSON: null,
      SORT: sort,
    };
  }

  createRepeatInputBySearch(plan: SearchPlan, sort: string | null = null): RepeatInput | null {
    // A student's train commute is left to createCommutingBySearch, which asks the same question
    // with the opposite outcome.
    if (!plan.planRepeatPlace || this.trainToSchool(plan)) return null;
    // A goal is kept only with both a place and a term; a term of 0 passes because the check is
    // for null. When the plan has a school, its place replaces that of every goal, and a school
    // without a place drops the goals even if they have places of their own.
    const goals = plan.planRepeatPlace.goalSettings.flatMap((goal) => {
      const place = plan.schoolInfo ? plan.schoolInfo.place : goal.place;
      return place && goal.term != null ? [{ ...goal, place }] : [];
    });
    // The prefecture is that of the first goal kept, so the second slot supplies it when the first
    // was dropped. With no goal left the input is still built, with a null KEN and an empty
    // destination list.
    return {
      KEN: goals[0]?.place.KEN ?? null,
      REQUIRED_TIME_TO_DESTINATION: JSON.stringify({
        DESTINATION_LIST: goals.map((goal) => destination(goal)),
      }),
      ...this.createJokenModel(plan),
      TYPE: searchType.repeat,
      SORT: sort,
    };
  }

  createCommutingBySearch(plan: SearchPlan, sort: string | null = null): CommutingInput | null {
    const goal = this.trainToSchool(plan);
    if (!goal) return null;
    // The set names a station once even if it is listed for several lines: 22001, 22001, 22002
    // becomes "22001,22002".
    const stations = new Set((goal.goalEkiList ?? []).map((station) => station.valkenCd));
    // A rideChangeCount of 0 is sent as 0, since only null or undefined falls back to anyChanges.
    return {
      KEN: goal.place?.KEN ?? null,
      ...this.createJokenModel(plan),
      TYPE: searchType.eki,
      SORT: sort,
      SHOYOU_EKI_NM1: [...stations].join(','),
      SHOYOU_JIKAN1: goal.time,
      SHOYOU_KAISUU1: goal.rideChangeCount ?? anyChanges,
      SHOYOU_KITEN: '0',
      SHOYOU_KEN_CD: '1',
    };
  }

  createJokenModel(plan: SearchPlan): JokenModel {
    return { KIHON: this.createKihonnInput(plan), KODAWARI: this.createKodawariInput(plan) };
  }

  createKihonnInput(plan: SearchPlan): KihonBlock {
    // Reads one group of the plan's basic conditions and joins the codes of its selected items; a
    // group with nothing selected gives an empty string.
    const selected = (group: number) => this.setSelectKihon(basicItems(plan, group));
    return {
      MADORI: selected(madoriIndex),
      EKITOHO: selected(ekiTohoIndex),
      CHIKUNENSU: selected(chikunenIndex),
      MENSEKIFROM: selected(mensekiFromIndex),
      MENSEKITO: selected(mensekiToIndex),
      SHUMOKU: selected(syumokuIndex),
      TATEKOUZOU: selected(tatekouzouIndex),
      PRICEFROM: this.rentPrice.convertPriceFromCode(plan.priceFrom),
      PRICETO: this.rentPrice.convertPriceToCode(plan.priceTo),
      PRICEOPT: this.rentPrice.convertPriceOptCode(plan.priceOpt),
    };
  }

  createKodawariInput(plan: SearchPlan): KodawariBlock {
    // The second half of joken holds the preferences, the first half the basic conditions. A plan
    // without conditions sends three empty strings.
    const items = plan.joken?.[1] ?? [];
    return {
      KODAWARI: this.setAllKodawari(items),
      KODAWARI_MUST: this.setSelectKodawariMust(items),
      KODAWARI_POSSIBLE: this.setSelectKodawariPossible(items),
    };
  }

  /**
   * SELECTED is a list here, with 1 in its first place for a chosen item, whereas preferences hold
   * a plain number.
   */
  setSelectKihon(items: readonly KihonJokenItem[]): string {
    return joinCodes(items.filter((item) => item.SELECTED[0] === 1));
  }

  /**
   * Names every preference of the plan whatever its state, so the codes in the other two lists are
   * always contained in this one.
   */
  setAllKodawari(items: readonly KodawariJokenItem[]): string {
    return joinCodes(items);
  }

  /**
   * A preference has three states: 2 is a must, 1 is welcome, and 0 puts it in neither this list
   * nor the next.
   */
  setSelectKodawariMust(items: readonly KodawariJokenItem[]): string {
    return joinCodes(items.filter((item) => item.SELECTED === 2));
  }

  setSelectKodawariPossible(items: readonly KodawariJokenItem[]): string {
    return joinCodes(items.filter((item) => item.SELECTED === 1));
  }

  /** A station chosen on two lines is named once, with the first of them. */
  setStationSearchbySelectEnsen(selectEnsen: readonly SelectedEnsen[]): string {
    // Keyed by station, and a map keeps the order of insertion. If line A has station 1 and line B
    // has stations 1 and 2, the result is station 1 with A, then station 2 with B.
    const lines = new Map<string, string>();
    for (const { ensenCd, selectEki } of selectEnsen) {
      for (const { ekiCd } of selectEki) {
        if (!lines.has(ekiCd)) lines.set(ekiCd, ensenCd);
      }
    }
    return JSON.stringify({ STATION_LIST: Array.from(lines, ([EKI, ENSEN]) => ({ ENSEN, EKI })) });
  }

  setShikubySelectShiku(selectShiku: readonly SelectedShiku[]): string {
    return selectShiku.map((city) => city.shikuCd).join(',');
  }

  /** For services that must have every code spelt out where the user set no restriction. */
  async retAddSpaceKihonData(inputs: RequestInputs, plan: SearchPlan): Promise<RequestInputs> {
    // The outer object is new, but the inputs inside are the ones passed in, already altered. A
    // caller who still needs the blank conditions has to copy them first.
    return {
      traceInput: this.addSpaceKihonData(inputs.traceInput, plan),
      ekiInput: this.addSpaceKihonData(inputs.ekiInput, plan),
      shikuInput: this.addSpaceKihonData(inputs.shikuInput, plan),
      repeatInput: this.addSpaceKihonData(inputs.repeatInput, plan),
      commutingInput: this.addSpaceKihonData(inputs.commutingInput, plan),
    };
  }

  addSpaceKihonData<Input extends RequestInput | null>(input: Input, plan: SearchPlan): Input {
    if (input) {
      // The operator replaces empty strings and leaves any selection as it is. The three joined
      // groups list all their items, selected or not; the other groups, such as EKITOHO, stay
      // empty.
      input.KIHON.MADORI ||= joinCodes(basicItems(plan, madoriIndex));
      input.KIHON.SHUMOKU ||= joinCodes(basicItems(plan, syumokuIndex));
      input.KIHON.TATEKOUZOU ||= joinCodes(basicItems(plan, tatekouzouIndex));
      // This condition gets one fixed code instead of the whole group.
      input.KIHON.CHIKUNENSU ||= 'kn001';
    }
    return input;
  }

  /**
   * The order decides when several inputs are filled: a plan with both towns and a commute is
   * searched by its towns, because the commute inputs come last.
   */
  returnUseInput(inputs: RequestInputs): RequestInput | null {
    return (
      inputs.shikuInput ??
      inputs.traceInput ??
      inputs.ekiInput ??
      inputs.repeatInput ??
      inputs.commutingInput
    );
  }

  /** The number by which requests name the plan's kind of area. */
  checkDown(plan: SearchPlan): number | null {
    // The first area found decides, so a commute counts only in a plan without any other area.
    if (plan.planShiku) return 1;
    if (plan.planEkiRosen) return 2;
    if (plan.planFreeWord) return 6;
    if (plan.planRepeatPlace) return appType === AppType.Student ? 3 : 18;
    return null;
  }

  /** The goal of a student who goes to school by train: the server then finds the stations. */
  private trainToSchool(plan: SearchPlan): GoalSetting | null {
    // Only the first goal is looked at. Both commute builders depend on this answer, which keeps
    // them from being filled together.
    const goal = plan.planRepeatPlace?.goalSettings[0];
    return appType === AppType.Student && goal?.type === searchType.eki ? goal : null;
  }
}

/**
 * Latitude first with a comma between, as in "35.66,139.72"; locationText separates the pair with
 * a space instead.
 */
const latLon = (place: PlaceRecord): string => `${place.LAT},${place.LON}`;

/** Drawn areas as the server reads them. An area that was not drawn has no points. */
export const traceRange = (outlines: readonly google.maps.LatLngLiteral[][]): string =>
  JSON.stringify({
    TRACE_RANGE_LIST: [
      {
        LOCATION_LIST: outlines
          .filter((points) => points.length > 0)
          .map((points) => ({ LOCATION: locationText(points) })),
      },
    ],
  });

/**
 * A space parts latitude from longitude and a comma parts the points: two points give "35.1
 * 139.1,35.2 139.2".
 */
const locationText = (points: readonly google.maps.LatLngLiteral[]): string =>
  points.map(({ lat, lng }) => `${lat} ${lng}`).join(',');

/** One commute goal as the server reads it: the stations to choose from, or a range to reach. */
const destination = (goal: GoalSetting & { place: PlaceRecord }) => {
  // Goals by train send their chosen stations and no term, although createRepeatInputBySearch has
  // already dropped those without one.
  if (goal.type === searchType.eki) {
    const stations = goal.ekiList.map(({ ekiCd, ensenCd }) => ({ EKI: ekiCd, ENSEN: ensenCd }));
    return { TRANSPORTATION: goal.type, STATION_SEARCH: { STATION_LIST: stations } };
  }
  // Every other type, null included, is sent as a range around the place. The term goes out as
  // text, so 30 becomes "30".
  return {
    TRANSPORTATION: goal.type,
    REACHABLE_RANGE_SEARCH: {
      START: latLon(goal.place),
      TERM: String(goal.term),
      PARTITION_COUNT: 36,
      SCALE: goal.scale,
    },
  };
};
