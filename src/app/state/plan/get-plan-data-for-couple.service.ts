import { inject, Injectable } from '@angular/core';
import { ApiServiceId } from '@app/core/api/api-service-id';
import type { DataReply } from '@app/core/api/selectors';
import { StudentApiFacadeService } from '@app/core/api/student-api-facade.service';
import type {
  GoalSetting,
  PlaceRecord,
  PlanFreeWord,
  SearchPlan,
} from '@app/core/model/search-plan';
import type { Observable } from 'rxjs';
import { DefaultSearchPlan } from './default-search-plan';
import { readJoken } from './read-plan';

/** A plan as the server keeps it. Its places have names of their own. */
export interface PartnerPlanData extends Pick<SearchPlan, 'joken' | 'planEkiRosen' | 'planShiku'> {
  UID: string;
  VISITED_BUKKENID: SearchPlan['visitedId'];
  /** Yen, as text. */
  price: { priceFrom: string; priceTo: string; priceOpt: { kanrihi: boolean } };
  planFreeWord: (Omit<PlanFreeWord, 'selectPlace'> & { selectPlace: UploadedPlace }) | null;
  planRepeatPlace: {
    goalSettings: ((Omit<GoalSetting, 'place'> & { place: UploadedPlace }) | null)[];
  } | null;
}

export interface UploadedPlace {
  name: string;
  iconType?: string;
  address: string;
  ken: string;
  kenNm?: string | null;
  lat: string;
  lon: string;
  traceId?: number | null;
}

/** Reads the plan of the pairing partner. */
@Injectable({ providedIn: 'root' })
export class GetPlanDataForCoupleService {
  private readonly api = inject(StudentApiFacadeService);

  /** Null when the partner has no plan. A lost connection counts as such, and nobody is told. */
  getPartnerPlanDataService(uid: string, coupleId: string): Observable<SearchPlan | null> {
    return this.api.getTextContent(
      { SERVICE: ApiServiceId.GetPartnerPlanDataService, uid, coupleId },
      {
        successSelector: (
          reply: Partial<DataReply<{ partnerPlanData?: PartnerPlanData | PartnerPlanData[] }>>,
        ) => {
          const plan = reply.data?.main?.partnerPlanData;
          return this.createPartnerSearch((Array.isArray(plan) ? plan[0] : plan) ?? null);
        },
      },
      true,
    );
  }

  createPartnerSearch(data: PartnerPlanData | null): SearchPlan | null {
    if (!data) return null;
    const { price, planFreeWord, planRepeatPlace } = data;
    return {
      ...new DefaultSearchPlan().defaultSearch,
      id: data.UID,
      visitedId: data.VISITED_BUKKENID,
      priceFrom: Number(price.priceFrom),
      priceTo: Number(price.priceTo),
      priceOpt: { kanrihi: price.priceOpt.kanrihi },
      joken: readJoken(data.joken),
      planEkiRosen: data.planEkiRosen,
      planFreeWord: planFreeWord && {
        ...planFreeWord,
        selectPlace: this.jsonPlaceFormat(planFreeWord.selectPlace),
      },
      planRepeatPlace: planRepeatPlace && {
        goalSettings: planRepeatPlace.goalSettings.map((goal) => ({
          place: goal && this.jsonPlaceFormat(goal.place),
          term: goal?.term ?? null,
          type: goal?.type ?? null,
          time: goal?.time ?? null,
          rideChangeCount: null,
          ekiList: goal?.ekiList ?? [],
          goalEkiList: goal?.goalEkiList ?? [],
          scale: goal?.scale ?? null,
        })),
      },
      planShiku: data.planShiku,
    };
  }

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
