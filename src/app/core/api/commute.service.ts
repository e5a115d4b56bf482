/*
 * Asks the student API what lies within reach of a goal: stations near a place, the time to a
 * station, the area covered and the lines that a train can use. Each service posts a request with
 * its own `SERVICE` id, and `acceptedMain` hands the main part of the reply to a reader defined
 * above the classes. The readers drop entries that lack what identifies or places them, so callers
 * get lists they can show without checking again.
 */
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import type {
  GoalStation,
  ReachableArea,
  ReachableLine,
  ReachableStation,
} from '@app/core/model/commute';
import type { RequestInput } from '@app/core/model/request-inputs';
import type { GoalSetting, PlaceRecord } from '@app/core/model/search-plan';
import { positionOf } from '../position';
import { ApiServiceId } from './api-service-id';
import { whenPresent } from './parameters';
import { alone, answer, digits, list, record, text, texts } from './readers';
import { preferences } from './search-parameters';
import { acceptedMain } from './selectors';
import { StudentApiFacadeService } from './student-api-facade.service';

/**
 * A station needs both its code and its name to stay in the list.
 */
const stationsNear = answer(
  list(
    record<GoalStation>(
      texts('VALKEN_CD', 'KEN_ENSENEKI_CD', 'EKI_NM', 'ENSEN_CD', 'ENSEN_NM', 'LAT', 'LON'),
    ),
    ({ KEN_ENSENEKI_CD, EKI_NM }) => KEN_ENSENEKI_CD && EKI_NM,
  ),
);

const timeOf = record<{ TIME: string }>(texts('TIME'));

/** A point without a position would draw the outline across half the world. */
const outline = list(
  record({ COORD: alone(record({ LAT: alone(text), LON: alone(text) })) }),
  ({ COORD: [{ LAT, LON }] }) => positionOf(LAT[0], LON[0]),
);
/**
 * Runs after `outline` has dropped points without a position; a shape with no points left is
 * dropped as well.
 */
const area = answer(
  list(record<ReachableArea[0]>({ ITEMS: outline }), ({ ITEMS }) => ITEMS.length),
);

/**
 * Stations and lines are filtered separately, each by code and name. A line whose stations have
 * all been dropped therefore stays, with an empty `EKI`.
 */
const linesInReach = answer(
  list(
    record<ReachableLine>({
      ...texts('CODE', 'NAME', 'COLOR_CD'),
      EKI: list(
        record<ReachableStation>({
          ...texts('CODE', 'NAME', 'VALKEN_CD', 'ENSEN_CD', 'VAL_AVERAGE_LAT', 'VAL_AVERAGE_LON'),
          ...texts('LAT', 'LON'),
          ROOM_COUNT: digits,
        }),
        ({ CODE, NAME }) => CODE && NAME,
      ),
    }),
    ({ CODE, NAME }) => CODE && NAME,
  ),
);

/** The stations near a place, nearest first. */
@Injectable({ providedIn: 'root' })
export class GetDestinationStationListService {
  private readonly api = inject(StudentApiFacadeService);

  getDestinationStationList({ LAT, LON, KEN }: PlaceRecord): Observable<GoalStation[]> {
    return this.api.postJSONContent(
      { SERVICE: ApiServiceId.GetDestinationStationListService, LAT, LON, KEN },
      { successSelector: acceptedMain(stationsNear) },
    );
  }
}

/** The time from a point to a station, such as "12分"; empty when it isn't known. */
@Injectable({ providedIn: 'root' })
export class GetSchoolTravelTimeStationService {
  private readonly api = inject(StudentApiFacadeService);

  /**
   * Takes `TIME` out of its record, so that subscribers get the bare text.
   */
  getService(LAT: string, LON: string, MODE: string, KEN_ENSENEKI_CD: string): Observable<string> {
    return this.api.postJSONContent(
      {
        SERVICE: ApiServiceId.GetSchoolTravelTimeStationService,
        LAT,
        LON,
        MODE,
        KEN_ENSENEKI_CD,
      },
      { successSelector: acceptedMain((main) => timeOf(main).TIME) },
    );
  }
}

/** What a goal's transport reaches within its time. */
@Injectable({ providedIn: 'root' })
export class RangeSearchService {
  private readonly api = inject(StudentApiFacadeService);

  /**
   * The position goes out as one text: `LAT` "35.6" and `LON` "139.7" make `START` "35.6,139.7".
   */
  getService({ place, term, type }: GoalSetting): Observable<ReachableArea> {
    return this.api.postJSONContent(
      {
        SERVICE: ApiServiceId.RangeSearchService,
        START: `${place?.LAT},${place?.LON}`,
        TERM: term,
        TRANSPORTATION: type,
        PARTITION_COUNT: 36,
        SCALE: 16,
      },
      { successSelector: acceptedMain(area) },
    );
  }
}

/** The stations that a train goal allows, starting from one of the goal's own stations. */
@Injectable({ providedIn: 'root' })
export class GetStationWithinTimeService {
  private readonly api = inject(StudentApiFacadeService);

  getService(
    VALKEN_CD: string,
    { term, rideChangeCount }: GoalSetting,
    input: RequestInput,
  ): Observable<ReachableLine[]> {
    // The order of the spreads matters: a key in `KIHON` or the preferences replaces one of the
    // same name written before it, such as `TERM` or `KEN`.
    return this.api.postJSONContent(
      {
        SERVICE: ApiServiceId.GetStationWithinTimeService,
        VALKEN_CD,
        TERM: term,
        // Without a number any number of changes will do.
        ...whenPresent({ RIDE_CHANGE_COUNT: rideChangeCount }),
        KEN: input.KEN,
        ...input.KIHON,
        ...preferences(input),
      },
      { successSelector: acceptedMain(linesInReach) },
    );
  }
}
