import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import type { RequestInput } from '@app/core/model/request-inputs';
import type { AveragePrice, BuildMenu, RoomMain } from '@app/core/model/rooms';
import { ApiServiceId } from './api-service-id';
import { unminded, whenSet } from './parameters';
import { record, required, text, within } from './readers';
import { readBuildings, readRoomPage } from './room-records';
import { roomsOfPlan } from './search-parameters';
import { acceptedMain, dataMain, xmlMain } from './selectors';
import { StudentApiFacadeService } from './student-api-facade.service';

// Each of these services asks one question, whatever the kind of the plan's area: the input tells it.

/** A plan's rooms, twenty a page. */
@Injectable({ providedIn: 'root' })
export class GetRoomAggregateListService {
  private readonly api = inject(StudentApiFacadeService);

  readonly getRoomList = (input: RequestInput, page: number): Observable<RoomMain> =>
    this.api.postJSONContent(
      { SERVICE: ApiServiceId.GetRoomAggregateListService, ...roomsOfPlan(input, page) },
      { successSelector: dataMain((main) => readRoomPage(main, (page - 1) * 20)) },
    );
}

/** A plan's rooms by building. A page has ten buildings, or as many as the server likes. */
@Injectable({ providedIn: 'root' })
export class GetTatemonoBukkenListAppService {
  private readonly api = inject(StudentApiFacadeService);

  readonly getBuildList = (
    input: RequestInput,
    page: number,
    listed: number,
  ): Observable<BuildMenu> =>
    this.api.postXMLContent(
      {
        SERVICE: ApiServiceId.GetTatemonoBukkenListAppService,
        ...roomsOfPlan(input, page, { heyaNayoseFlg: 1 }),
      },
      {
        successSelector: xmlMain(
          within(['MENU'], (menu) => readBuildings(menu, Math.max((page - 1) * 10, listed))),
        ),
      },
    );
}

/** How many rooms a plan finds. */
@Injectable({ providedIn: 'root' })
export class GetAveragePriceService {
  private readonly api = inject(StudentApiFacadeService);

  /**
   * The disclosure code "kj004" counts only what was listed in the last days. Screens ask again with
   * every change of the plan and show no number after a failure, so no alert tells of it. How it has
   * failed they do learn: who has more to ask doesn't wait for a silent server each time.
   */
  readonly getAvg = (input: RequestInput, JOHOKOKAI_CD?: string): Observable<AveragePrice> =>
    this.api.postTextContent(
      {
        SERVICE: ApiServiceId.GetAvgPriceService,
        ...roomsOfPlan(input),
        ...whenSet({ JOHOKOKAI_CD }),
        ...unminded,
      },
      { successSelector: acceptedMain(record<AveragePrice>({ ROOM_COUNT: required(text) })) },
    );
}
