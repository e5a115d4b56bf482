/*
 * Looks up the areas in which a user can search: railway lines, stations, cities, the position of
 * a station, and places. Each service builds the parameters of one remote service and passes them
 * to `StudentApiFacadeService` with a selector. The selector takes the main part of the reply,
 * `within` steps down to the named element where there is one, and a reader, mostly from
 * `area-records`, makes the typed result. Nothing is kept between calls.
 */
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import type {
  EnsenReplyGroup,
  PlaceSearchResult,
  ShikuAreaEntry,
  StationCondition,
  StationListReply,
} from '@app/core/model/areas';
import { ApiServiceId } from './api-service-id';
import { readCities, readLineGroups, readPlaces, readStationList } from './area-records';
import { type RequestParameters, silently, whenPresent, whenSet } from './parameters';
import { record, required, text, within } from './readers';
import { AREA, rental } from './search-parameters';
import { upperMain, xmlMain } from './selectors';
import { StudentApiFacadeService } from './student-api-facade.service';

/** The railway lines of a prefecture. */
@Injectable({ providedIn: 'root' })
export class SearchEnsenService {
  private readonly api = inject(StudentApiFacadeService);

  getEnsen(KEN: string | null): Observable<EnsenReplyGroup[]> {
    // With `KEN` null the request goes out without a prefecture.
    return this.api.getJSONContent(
      { SERVICE: ApiServiceId.GetEnsenService, AREA, ...rental, ...whenPresent({ KEN }) },
      { successSelector: upperMain(within(['ENSEN_GROUP'], readLineGroups)) },
    );
  }
}

/**
 * What the three station questions have in common; each adds its own way to narrow the search.
 */
interface StationQuestion {
  ken_cd: string | null;
  model: StationCondition;
}

/** Stations with the number of rooms that match the conditions. */
@Injectable({ providedIn: 'root' })
export class StationListService {
  private readonly api = inject(StudentApiFacadeService);

  /** The stations of one line. */
  getEki(question: StationQuestion & { ensen_cd: string | null }) {
    return this.getApi(question, whenPresent({ ENSEN: question.ensen_cd }));
  }

  /** The stations inside a box. */
  getScreenEki(
    question: StationQuestion & Record<'latMin' | 'latMax' | 'lonMin' | 'lonMax', string | number>,
  ) {
    // The edges are sent as given, in degrees or as text, without a check that the minimum is
    // below the maximum. The prefecture still goes along when `ken_cd` is set.
    const { latMin, latMax, lonMin, lonMax } = question;
    return this.getApi(question, {
      LATMIN: latMin,
      LATMAX: latMax,
      LONMIN: lonMin,
      LONMAX: lonMax,
    });
  }

  /** The same stations on all their lines. `valken_cd` names them as places, joined by ",". */
  getSameEki(question: StationQuestion & { valken_cd: string }) {
    return this.getApi(question, { VALKEN_CD: question.valken_cd });
  }

  /**
   * All station questions end here, so they share conditions and reply format. Later spreads win:
   * `parameters` over `KEN`, and `model.KIHON` over `rental` and the flag. For `ken_cd` "13" and
   * `ensen_cd` "5", the request has KEN=13 and ENSEN=5 besides the conditions. Of the finer wishes
   * only `KODAWARI_MUST` is sent.
   */
  private getApi(
    { ken_cd, model }: StationQuestion,
    parameters: RequestParameters,
  ): Observable<StationListReply[]> {
    return this.api.getXMLContent(
      {
        SERVICE: ApiServiceId.GetStationListService,
        AREA,
        ...rental,
        HEYANAYOSEFLG: 1,
        ...model.KIHON,
        KODAWARI: model.KODAWARI.KODAWARI_MUST,
        ...whenSet({ KEN: ken_cd }),
        ...parameters,
      },
      // Nothing found is an empty reply.
      {
        successSelector: xmlMain(within(['KEN'], readStationList)),
      },
    );
  }
}

/** The cities of a prefecture with the number of rooms that match the conditions. */
@Injectable({ providedIn: 'root' })
export class SearchCityListService {
  private readonly api = inject(StudentApiFacadeService);

  getShiku(KEN: string | null, model: StationCondition): Observable<ShikuAreaEntry[]> {
    // The conditions are the same as for stations, but this service spells the flag
    // `heyaNayoseFlg`, and `KIHON` comes after `KEN`, so a `KEN` in it would win. The areas lie
    // three levels down in the reply.
    return this.api.getJSONContent(
      {
        SERVICE: ApiServiceId.SearchCityListFormJsonService,
        AREA,
        ...rental,
        heyaNayoseFlg: 1,
        ...whenPresent({ KEN }),
        ...model.KIHON,
        KODAWARI: model.KODAWARI.KODAWARI_MUST,
      },
      { successSelector: upperMain(within(['MENU', 'CHUUBUNRUI_LIST', 'CHUUBUNRUI'], readCities)) },
    );
  }
}

/**
 * Keeps the `MAIN` level of the reply, so callers read `MAIN.LAT` and `MAIN.LON`.
 */
export interface StationCoordinates {
  MAIN: { LAT: string; LON: string };
}

/**
 * Both are marked as required, since half a position is of no use and there is no list here from
 * which a bad entry could be dropped.
 */
const coordinates = record<StationCoordinates['MAIN']>({
  LAT: required(text),
  LON: required(text),
});

/** Where a station lies. */
@Injectable({ providedIn: 'root' })
export class GetStationCoordinatesService {
  private readonly api = inject(StudentApiFacadeService);

  getStationEnsenEki(kenEnsenekiCd: string): Observable<StationCoordinates> {
    // The selector already receives the content of the main part, so it has to wrap the
    // coordinates in `MAIN` again.
    return this.api.postJSONContent(
      { SERVICE: ApiServiceId.GetStationCoordinatesService, kenEnsenekiCd, ekiFindType: 3 },
      { successSelector: upperMain((main) => ({ MAIN: coordinates(main) })) },
    );
  }
}

/** What to look for; nothing is asked about what is null. */
export interface PlaceCondition {
  query: string | null;
  type: string | null;
  /**
   * Counts only together with `lon`: if either is null, neither is sent.
   */
  lat: string | number | null;
  lon: string | number | null;
  radius: string | number | null;
  /**
   * For a further page, the `NEXT_PAGE_TOKEN` of the reply before.
   */
  pagetoken: string | null;
}

/** Places by their name, or around a point. Asked while the user types, whom no alert may stop. */
@Injectable({ providedIn: 'root' })
export class GetPlacesInfoService {
  private readonly api = inject(StudentApiFacadeService);

  getPlacesInfo(condition: PlaceCondition): Observable<PlaceSearchResult> {
    const { query, type, lat, lon, radius, pagetoken } = condition;
    // Each coordinate depends on the other: with `lat` 35.6 and `lon` null, LAT becomes null
    // because of `lon`, LON is null itself, and `whenPresent` leaves out both. The comparison is
    // with null, so a coordinate of 0 doesn't remove its partner. `silently` is what keeps alerts
    // away from the typing user.
    return this.api.postJSONContent(
      {
        SERVICE: ApiServiceId.GetPlacesInfoService,
        ...silently,
        ...whenPresent({
          QUERY: query,
          TYPE: type,
          LAT: lon === null ? null : lat,
          LON: lat === null ? null : lon,
          RADIUS: radius,
          PAGETOKEN: pagetoken,
        }),
      },
      { successSelector: upperMain(within(['MENU'], readPlaces)) },
    );
  }
}
