/*
 * Asks the server about a single property: its details, pictures, preferences, companies and
 * shops. Each method names its service in the parameters and hands the facade a selector, which
 * unwraps the envelope of that reply and passes the payload to a reader from `property-records`.
 * The envelopes differ from service to service, so a selector can't be swapped for another.
 * Nothing is kept between calls.
 */
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import type {
  AggregatedProperty,
  BukkenDetailSearchPrm,
  BukkenKodawari,
  KaiinListEntry,
  PropertyDetailReply,
  PropertyImage,
} from '@app/core/model/properties';
import { ApiServiceId } from './api-service-id';
import { type RequestParameters, silently, whenSet } from './parameters';
import {
  readCompanies,
  readImages,
  readPreferences,
  readPropertyDetail,
  readShops,
} from './property-records';
import { required, within } from './readers';
import { acceptedMain, dataMain, upperMain } from './selectors';
import { StudentApiFacadeService } from './student-api-facade.service';

@Injectable({ providedIn: 'root' })
export class PropertyDetailAppService {
  private readonly api = inject(StudentApiFacadeService);

  /** Empty text stands for a property that the server doesn't know. */
  callPropertyDetailAppService(
    { ken, item, art, down, bukken_no }: BukkenDetailSearchPrm,
    further: RequestParameters = {},
  ): Observable<PropertyDetailReply | ''> {
    // `further` is spread last, so a parameter in it replaces one of the same name above.
    return this.api.postJSONContent(
      {
        SERVICE: ApiServiceId.PropertyDetailAppService,
        KEN: ken,
        ITEM: item,
        ART: art,
        DOWN: down,
        BUKKEN_NO: bukken_no,
        ...further,
      },
      {
        successSelector: upperMain((main) => {
          // `Object` lets a payload that is no record pass this line: `MENU` is then `undefined`,
          // and `required` fails the call.
          const { MENU } = Object(main) as { MENU?: unknown };
          // Has to come before the reader, which would turn the empty text into a record of empty
          // fields, and `required` would throw instead of reporting an unknown property.
          if (MENU === '') return MENU;
          const detail = required(readPropertyDetail)(MENU);
          // The number asked for stands in when the reply leaves `BUKKEN_CD` empty. It is filled
          // in after `required`, so that it can't make an empty reply look like a found property.
          return { ...detail, BUKKEN_CD: detail.BUKKEN_CD || bukken_no };
        }),
      },
    );
  }
}

/** All pictures of a property, those of the nearby places last. */
@Injectable({ providedIn: 'root' })
export class GetBukkenImageInfoAllService {
  private readonly api = inject(StudentApiFacadeService);

  do(BUKKEN_NO: string): Observable<PropertyImage[]> {
    // `acceptedMain` goes by the code "200" alone. A reply with that code and no payload gives an
    // empty list, where `dataMain` would fail.
    return this.api.postJSONContent(
      { SERVICE: ApiServiceId.GetBukkenImageInfoAllService, BUKKEN_NO, ...silently },
      { successSelector: acceptedMain(readImages) },
    );
  }
}

/** Which of the given preferences a property meets; all of them are judged when none is given. */
@Injectable({ providedIn: 'root' })
export class GetBukkenKodawariJokenService {
  private readonly api = inject(StudentApiFacadeService);

  callGetBukkenKodawariJokenService({
    item,
    art,
    bukkenNo,
    kodawari,
  }: {
    item: string;
    art: string;
    bukkenNo: string;
    kodawari?: string | null;
  }): Observable<BukkenKodawari> {
    // The payload lies under `RESULT`, without `data` around it. If it is missing,
    // `readPreferences` gets `undefined` and its `required` fails the call.
    return this.api.getJSONContent(
      {
        SERVICE: ApiServiceId.GetBukkenKodawariJokenService,
        ITEM: item,
        ART: art,
        BUKKEN_NO: bukkenNo,
        ...whenSet({ KODAWARI: kodawari }),
      },
      { successSelector: within(['RESULT'], readPreferences) },
    );
  }
}

/** The listings of one flat by all its companies, the asked one first. */
@Injectable({ providedIn: 'root' })
export class GetAggregatedPropertyInfoService {
  private readonly api = inject(StudentApiFacadeService);

  callGetAggregatedPropertyInfoService({
    item,
    art,
    propertyId,
  }: {
    item: string;
    art: string;
    propertyId: string;
  }): Observable<{ aggregatedPropertyList: AggregatedProperty[] }> {
    // A flat without listings needs a payload with an empty list; without any payload `dataMain`
    // throws the reply's `ret` and `msg`. The order is that of the reply, as nothing is sorted
    // here.
    return this.api.postJSONContent(
      {
        SERVICE: ApiServiceId.GetAggregatedPropertyInfoService,
        ITEM: item,
        ART: art,
        propertyId,
      },
      { successSelector: dataMain(readCompanies) },
    );
  }
}

/** More about the shops that list a flat. */
@Injectable({ providedIn: 'root' })
export class GetMemberListService {
  private readonly api = inject(StudentApiFacadeService);

  /** `kaiLinkNo` may name several shops, joined by ",". */
  callGetMemberListService({
    kaiLinkNo,
  }: {
    kaiLinkNo: string;
  }): Observable<{ kaiinList: KaiinListEntry[] }> {
    // The joined text goes out unsplit, and shops without a code are dropped from the reply. Match
    // the entries by `tenpoCode`, not by their place in `kaiLinkNo`.
    return this.api.postJSONContent(
      { SERVICE: ApiServiceId.GetMemberListService, kaiLinkNo },
      { successSelector: dataMain(readShops) },
    );
  }
}
