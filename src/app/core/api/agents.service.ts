/*
 * Asks the remote side about estate agents: a shop's details, its pictures, and a free number to
 * call it. Each service names its request by an `ApiServiceId`, hands it to the injected
 * `StudentApiFacadeService` together with a `successSelector`, and returns an Observable of what
 * that selector makes of the reply. They keep no results, so calls don't depend on each other or
 * on any order.
 */
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import type {
  CallcrayonParam,
  EstateImageInfo,
  MemberCallcrayonParam,
  MemberDetailModel,
} from '@app/core/model/agents';
import { ApiServiceId } from './api-service-id';
import { createMemberDetail } from './member-detail';
import { type RequestParameters, whenSet } from './parameters';
import { aloneTexts, list, record, texts } from './readers';
import { rental } from './search-parameters';
import { acceptedMain, xmlMain } from './selectors';
import { StudentApiFacadeService } from './student-api-facade.service';
import type { XmlRecord } from './xml';

/** An agent's shop in full. */
@Injectable({ providedIn: 'root' })
export class MemberDetailService {
  private readonly api = inject(StudentApiFacadeService);

  searchMemberDetail(
    { KAILINKNO, UID }: { KAILINKNO: string; UID?: string },
    further: RequestParameters = {},
  ): Observable<MemberDetailModel> {
    // `further` is spread last, so a key in it replaces one of the same name, even `KAILINKNO`.
    return this.api.getXMLContent(
      { SERVICE: ApiServiceId.ApKaiinDetailService, KAILINKNO, ...whenSet({ UID }), ...further },
      {
        // The shop is the first MENU of the first MAIN. The type is only a claim about the reply:
        // without a MAIN or its MENU, the indexing throws inside the selector.
        successSelector: ({ DATA }: { DATA: { MAIN: { MENU: XmlRecord[] }[] } }) =>
          createMemberDetail(DATA.MAIN[0].MENU[0]),
      },
    );
  }
}

export interface EstateImages {
  img_list: { img: EstateImageInfo[] };
}

/**
 * The second argument of `list` decides what stays: a picture without a `url` can't be shown and
 * is dropped, while one without a caption is kept.
 */
const images = record<EstateImages>({
  img_list: record({
    img: list(record<EstateImageInfo>(texts('serial_no', 'url', 'caption')), ({ url }) => url),
  }),
});

/** The pictures of a shop. */
@Injectable({ providedIn: 'root' })
export class GetEstateImageInfoAllService {
  private readonly api = inject(StudentApiFacadeService);

  getEstateImageInfoAll({ kaiLinkNo }: { kaiLinkNo?: string }): Observable<EstateImages> {
    return this.api.postJSONContent(
      { SERVICE: ApiServiceId.GetEstateImageInfoAllService, KAILINKNO: kaiLinkNo },
      { successSelector: acceptedMain(images) },
    );
  }
}

/** The number to dial is the first `TELNO`; empty when there is none. */
export interface FreeDial {
  TELNO: string[];
}

/** The free-call number through which an agent is reached, made for each call. */
@Injectable({ providedIn: 'root' })
export class CallcrayonService {
  private readonly api = inject(StudentApiFacadeService);

  /**
   * Asks by property: its number and layout type, with the user's `uid` as an optional extra.
   */
  bukkenCallcrayonApi({ bukkenCd, layout_type, uid }: CallcrayonParam): Observable<FreeDial> {
    return this.request({ BUKKEN_NO: bukkenCd, LAYOUT_TYPE: layout_type, ...whenSet({ uid }) });
  }

  /**
   * Asks by the agent's own number, with no property involved.
   */
  memberCallcrayonApii({ kaiNo }: MemberCallcrayonParam): Observable<FreeDial> {
    return this.request({ INTERNET_KAINO: kaiNo });
  }

  /**
   * Both questions go to the same remote service and differ only in `parameters`. These come after
   * `rental`, so they win where names meet. The reader keeps TELNO as a list, as `FreeDial`
   * declares it.
   */
  private request(parameters: RequestParameters): Observable<FreeDial> {
    return this.api.getXMLContent(
      { SERVICE: ApiServiceId.GetFreeDialService, ...rental, ...parameters },
      { successSelector: xmlMain(record<FreeDial>(aloneTexts('TELNO'))) },
    );
  }
}
