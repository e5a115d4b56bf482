import { inject, Injectable } from '@angular/core';
import type { RequestInput } from '@app/core/model/request-inputs';
import type { AveragePrice, BuildMenu, RoomMain } from '@app/core/model/rooms';
import type { Observable } from 'rxjs';
import { ApiServiceId } from './api-service-id';
import { whenSet } from './parameters';
import { roomsOfPlan } from './search-parameters';
import { acceptedMain, dataMain } from './selectors';
import { StudentApiFacadeService } from './student-api-facade.service';

// Each of these services asks one question, whatever the kind of the plan's area: the input tells it.

/** A plan's rooms, twenty a page. */
@Injectable({ providedIn: 'root' })
export class GetRoomAggregateListService {
  private readonly api = inject(StudentApiFacadeService);

  readonly getRoomList = (input: RequestInput, page: number): Observable<RoomMain> =>
    this.api.postJSONContent(
      { SERVICE: ApiServiceId.GetRoomAggregateListService, ...roomsOfPlan(input, page) },
      { successSelector: dataMain<RoomMain> },
    );
}

interface BuildListReply {
  DATA: { MAIN: { MENU: BuildMenu[] }[] };
}

/** A plan's rooms by building, ten buildings a page. */
@Injectable({ providedIn: 'root' })
export class GetTatemonoBukkenListAppService {
  private readonly api = inject(StudentApiFacadeService);

  readonly getBuildList = (input: RequestInput, page: number): Observable<BuildMenu> =>
    this.api.postXMLContent(
      {
        SERVICE: ApiServiceId.GetTatemonoBukkenListAppService,
        ...roomsOfPlan(input, page, { heyaNayoseFlg: 1 }),
      },
      { successSelector: ({ DATA }: BuildListReply) => withoutBlanks(DATA.MAIN[0].MENU[0]) },
    );
}

/** Drops rooms without a number, and buildings that have no others. */
const withoutBlanks = (menu: BuildMenu): BuildMenu => ({
  ...menu,
  TATEMONO_LIST: menu.TATEMONO_LIST.map((list) => ({
    ...list,
    TATEMONO: (list.TATEMONO ?? [])
      .map((building) => ({
        ...building,
        BUKKEN_LIST: (building.BUKKEN_LIST ?? [])
          .map((rooms) => ({
            ...rooms,
            BUKKEN: rooms.BUKKEN?.filter((room) => room.CD?.[0]) ?? [],
          }))
          .filter((rooms) => rooms.BUKKEN.length > 0),
      }))
      .filter((building) => building.BUKKEN_LIST.length > 0),
  })),
});

/** How many rooms a plan finds. */
@Injectable({ providedIn: 'root' })
export class GetAveragePriceService {
  private readonly api = inject(StudentApiFacadeService);

  /**
   * The disclosure code "kj004" counts only what was listed in the last days. Screens ask again with
   * every change of the plan and show no number after a failure, so no alert tells of it.
   */
  readonly getAvg = (input: RequestInput, JOHOKOKAI_CD?: string): Observable<AveragePrice> =>
    this.api.postTextContent(
      {
        SERVICE: ApiServiceId.GetAvgPriceService,
        ...roomsOfPlan(input),
        ...whenSet({ JOHOKOKAI_CD }),
      },
      { successSelector: acceptedMain<AveragePrice> },
      true,
    );
}
