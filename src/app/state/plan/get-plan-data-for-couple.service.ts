/*
 * Fetches the plan that the pairing partner uploaded and turns it into a SearchPlan. The reply is
 * checked and read by readPartnerPlan, then createPartnerSearch lays its values over a fresh
 * default plan. What is not taken from the upload, such as the name and the favourites, therefore
 * keeps its default.
 */
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { ApiServiceId } from '@app/core/api/api-service-id';
import { optional } from '@app/core/api/readers';
import type { DataReply } from '@app/core/api/selectors';
import { StudentApiFacadeService } from '@app/core/api/student-api-facade.service';
import type { PlaceRecord, SearchPlan } from '@app/core/model/search-plan';
import { DefaultSearchPlan } from './default-search-plan';
import { type PartnerPlanData, readPartnerPlan, type UploadedPlace } from './partner-plan';
import { readJoken } from './read-plan';

/** Reads the plan of the pairing partner. */
@Injectable({ providedIn: 'root' })
export class GetPlanDataForCoupleService {
  private readonly api = inject(StudentApiFacadeService);

  /** Null when the partner has no plan. A lost connection counts as such, and nobody is told. */
  getPartnerPlanDataService(uid: string, coupleId: string): Observable<SearchPlan | null> {
    return this.api.getTextContent(
      { SERVICE: ApiServiceId.GetPartnerPlanDataService, uid, coupleId },
      {
        successSelector: (reply: Partial<DataReply<{ partnerPlanData?: unknown } | null>>) => {
          // If data, main or the plan is missing, the reader is given undefined and the result is
          // null instead of an exception.
          const plan = optional(readPartnerPlan)(reply.data?.main?.partnerPlanData);
          return plan ? this.createPartnerSearch(plan) : null;
        },
      },
      true,
    );
  }

  createPartnerSearch(data: PartnerPlanData): SearchPlan {
    const { price, planFreeWord, planRepeatPlace } = data;
    const fresh = new DefaultSearchPlan().defaultSearch;
    // The defaults are spread first so that the partner's values win. A price that is empty, zero
    // or unreadable falls back to the default limit: "50000" becomes 50000, while "" becomes 0 and
    // then the default. No limit on changes of train is taken over; rideChangeCount is set to
    // null, which the request builder treats as any number.
    return {
      ...fresh,
      id: data.UID,
      visitedId: data.VISITED_BUKKENID,
      priceFrom: Number(price.priceFrom) || fresh.priceFrom,
      priceTo: Number(price.priceTo) || fresh.priceTo,
      priceOpt: { kanrihi: price.priceOpt.kanrihi },
      joken: readJoken(data.joken, fresh.joken),
      planEkiRosen: data.planEkiRosen,
      planFreeWord: planFreeWord && {
        ...planFreeWord,
        selectPlace: this.jsonPlaceFormat(planFreeWord.selectPlace),
      },
      planRepeatPlace: planRepeatPlace && {
        goalSettings: planRepeatPlace.goalSettings.map((goal) => ({
          ...goal,
          place: goal.place && this.jsonPlaceFormat(goal.place),
          rideChangeCount: null,
        })),
      },
      planShiku: data.planShiku,
    };
  }

  /**
   * Uploaded places use other field names than places in a plan, so each field is carried over by
   * hand, and a new one has to be added here to survive.
   */
  jsonPlaceFormat(place: UploadedPlace): PlaceRecord {
    return {
      NAME: place.name,
      ICON_TYPE: place.iconType,
      ADDRESS: place.address,
      KEN: place.ken,
      KEN_NM: place.kenNm,
      LAT: place.lat,
      LON: place.lon,
      TRACE_ID: place.traceId,
    };
  }
}
