import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { Action } from '@ngrx/store';
import { EMPTY, from, type Observable, of, shareReplay, Subject, switchMap } from 'rxjs';
import { GetRoomAggregateListService } from '@app/core/api/plan-rooms.service';
import type { RequestInputs } from '@app/core/model/request-inputs';
import type { RoomMain } from '@app/core/model/rooms';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';
import { injectGuarded } from '@app/state/effects';
import { PlanListLoader } from '../plan-list-loader';
import {
  ClearBukkenListMap,
  GetedFailMarkerBukkenList,
  GetedFailRoomAggregateMapList,
  GetMarkerBukkenList,
  GetRoomAggregateMapList,
} from './app-map-list.actions';

/** Asks for what the map of the plan's rooms shows. */
@Injectable()
export class MapListLoader extends PlanListLoader {
  private readonly roomList = inject(GetRoomAggregateListService);
  private readonly guarded = injectGuarded();
  private readonly coupleId = this.store.selectSignal(CouplingSelectors.getCurrentCoupleId);

  /** The ids of the tapped icons. */
  private readonly taps = new Subject<readonly string[]>();

  /**
   * The rooms that match best, asked for once and only if somebody wants them; null when that failed.
   * The list by building would tell the same, but with hundreds of rooms for a large house.
   */
  readonly bestRooms$: Observable<RoomMain | null> = of(null).pipe(
    switchMap(
      this.guarded(
        () => from(this.createInputs()).pipe(switchMap((inputs) => this.askForRooms(inputs))),
        () => null,
      ),
    ),
    shareReplay(1),
  );

  constructor() {
    super();
    const createRequest = this.guarded(
      async (ids: readonly string[]) => {
        const who = { uuid: this.user().UUID, coupleId: this.coupleId() };
        const payload = { ...(await this.createInputs()), ...who, mapiconId: ids.join(',') };
        return GetRoomAggregateMapList({ payload });
      },
      () => GetedFailRoomAggregateMapList(),
    );
    this.taps
      .pipe(
        switchMap((ids) => (ids.length ? createRequest(ids) : EMPTY)),
        takeUntilDestroyed(),
      )
      .subscribe((action) => this.store.dispatch(action));
  }

  /** Asks for the icons. */
  restart(): void {
    this.request(true);
  }

  /** Drops the rooms that are shown and asks for those behind the icons, if there are any. */
  loadRooms(ids: readonly string[]): void {
    this.store.dispatch(ClearBukkenListMap());
    this.taps.next(ids);
  }

  protected async createRequest(): Promise<Action> {
    return GetMarkerBukkenList({ payload: await this.createInputs() });
  }

  protected createFailure(): Action {
    return GetedFailMarkerBukkenList();
  }

  private askForRooms(inputs: RequestInputs): Observable<RoomMain> {
    const input = this.inputs.returnUseInput(inputs);
    return input ? this.roomList.getRoomList(input, 1) : EMPTY;
  }

  private createInputs() {
    return this.inputs.createApiModelBySearch(this.plan(), this.sort.code);
  }
}
