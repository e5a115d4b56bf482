/*
 * Fetches the icons of the map, the rooms behind tapped icons and the match degrees of those
 * rooms. A tap sets off `loadRooms$`, whose reply goes to the reducer and also sets off
 * `loadRates$`, so the rooms can show before their degrees arrive. Each request is cut off by
 * certain later actions, so that a late reply does not overwrite newer state.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { EMPTY, map, switchMap, takeUntil } from 'rxjs';
import {
  GetRoomAggregateMapListService,
  MapIconListService,
} from '@app/core/api/map-rooms.service';
import { GetConcordanceRateService } from '@app/core/api/match.service';
import { injectEffectOf } from '@app/state/effects';
import { CreateApiModelService } from '@app/state/plan/create-api-model.service';
import * as MapList from './app-map-list.actions';

/** The rooms of a tap take two requests. Both end with the next tap, whose rooms then show. */
@Injectable()
export class AppMapListEffects {
  private readonly icons = inject(MapIconListService);
  private readonly rooms = inject(GetRoomAggregateMapListService);
  private readonly rates = inject(GetConcordanceRateService);
  private readonly inputs = inject(CreateApiModelService);
  private readonly effectOf = injectEffectOf();

  private readonly actions$ = inject(Actions);
  /**
   * `Actions` does not replay, so the tap that starts a request does not end it, but a later one
   * does. `ClearMapIcon` is not among these, since it leaves the tapped rooms alone.
   */
  private readonly nextTap$ = this.actions$.pipe(
    ofType(MapList.GetRoomAggregateMapList, MapList.ClearBukkenListMap),
  );
  /** The page that asked goes, or that of another plan comes. */
  private readonly pageEnds$ = this.actions$.pipe(
    ofType(MapList.ClearBukkenListMap, MapList.ClearMapIcon),
  );

  readonly loadIcons$ = this.effectOf(
    MapList.GetMarkerBukkenList,
    ({ payload }) => {
      const input = this.inputs.returnUseInput(payload);
      // Without usable inputs nothing is requested, and neither a reply nor a failure is
      // dispatched.
      if (!input) return EMPTY;
      return this.icons.getIconList(input).pipe(
        map((mapiconMenu) => MapList.GetedMarkerBukkenList({ payload: { mapiconMenu } })),
        takeUntil(this.pageEnds$),
      );
    },
    () => MapList.GetedFailMarkerBukkenList(),
    switchMap,
  );

  /**
   * The icon ids go to the service apart from the inputs. The rest of the query travels on in the
   * reply, where `loadRates$` picks it up.
   */
  readonly loadRooms$ = this.effectOf(
    MapList.GetRoomAggregateMapList,
    ({ payload: { mapiconId, ...query } }) => {
      const input = this.inputs.returnUseInput(query);
      if (!input) return EMPTY;
      return this.rooms.getRoomAggregateMapList(input, mapiconId).pipe(
        map((aggregateMapList) =>
          MapList.GetedRoomAggregateMapList({ payload: { ...query, aggregateMapList } }),
        ),
        takeUntil(this.nextTap$),
      );
    },
    () => MapList.GetedFailRoomAggregateMapList(),
  );

  readonly loadRates$ = this.effectOf(
    MapList.GetedRoomAggregateMapList,
    ({ payload }) => {
      const { uuid, coupleId, aggregateMapList } = payload;
      // One request covers all the rooms: '1', '2' and '3' become "1,2,3". An icon without rooms
      // gives an empty string, and then no request is made.
      const bukkenId = aggregateMapList.bukken_list.bukken.map(({ cd }) => cd).join(',');
      const input = this.inputs.returnUseInput(payload);
      if (!input || !bukkenId) return EMPTY;
      return this.rates.getConcordanceRate(input, { bukkenId, uuid, coupleId }).pipe(
        map((concordanceRates) => MapList.GetedConcordanceRate({ payload: { concordanceRates } })),
        takeUntil(this.nextTap$),
      );
    },
    () => MapList.GetedFailConcordanceRate(),
  );
}
