import { inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { filter } from 'rxjs';
import type { PropertyDetailModel } from '@app/core/model/property-detail';
import type { SearchPlan } from '@app/core/model/search-plan';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import {
  creatDestinationAccessPrm,
  type DestinationAccess,
  isComplete,
} from '../access/destination-access';
import {
  type ChangeRouteSheetInfo,
  createChangeRouteSheet,
  createStationAccessInfo,
  getDestinationName,
  getGoal,
} from '../access/station-access';
import {
  CreateAccessOthers,
  CreateAccessOthersFailed,
  CreateAccessTrain,
  CreateAccessTrainFailed,
  SetDestinationAccess,
} from '../bukken-detail/bukken-detail.actions';
import { BukkenDetailSelectors } from '../bukken-detail/bukken-detail.selectors';
import { DetailRoom } from './detail-room.service';

/** Two stations by their positions in the lists of a sheet. */
export interface ChosenStations {
  property: number;
  destination: number;
}

/** What shows of a goal while another way there is looked for. */
interface Shown {
  way?: DestinationAccess;
  sheet?: ChangeRouteSheetInfo | null;
}

/** The ways from the page's property to the goals of the plan. */
@Injectable()
export class GoalWays {
  private readonly store = inject(Store);
  private readonly room = inject(DetailRoom);
  private readonly entry = { id: this.room.stackId };

  /** By the goals of the plan, each as soon as it's known. */
  readonly access = this.store.selectSignal(BukkenDetailSelectors.getDestinationAccess(this.entry));
  /** By goal as well: the stations to choose from, and the chosen ones. */
  readonly sheets = signal<readonly (ChangeRouteSheetInfo | null)[]>([]);

  /** By goal: what showed when the way was asked for, unless that was in vain. */
  private readonly shown = signal<Readonly<Partial<Record<number, Shown>>>>({});
  private readonly known = this.store.selectSignal(
    BukkenDetailSelectors.getStorageAccessData(this.entry),
  );
  private readonly plan = this.store.selectSignal(AppSearchSelectors.getPlan);
  private readonly hasNoPlan = this.store.selectSignal(AppSearchSelectors.getFirstFlg);

  constructor() {
    inject(Actions)
      .pipe(
        ofType(CreateAccessTrainFailed, CreateAccessOthersFailed),
        filter(({ payload }) => payload.stackId === this.room.stackId),
        takeUntilDestroyed(),
      )
      .subscribe(({ payload: { destinationIndex } }) => this.giveUp(destinationIndex));
    this.room.whenLoaded().subscribe(({ room, plan }) => {
      this.sheets.set(createChangeRouteSheet(room, plan));
      if (this.hasNoPlan()) return;
      const first = { property: 0, destination: 0 };
      plan.planRepeatPlace?.goalSettings.forEach((_, goal) => this.find(room, plan, goal, first));
    });
  }

  /** Whether a way to the goal is on its way. */
  isAwaited(goalIndex: number): boolean {
    const shown = this.shown()[goalIndex];
    return !!shown && shown.way === this.access()?.[goalIndex];
  }

  /** Takes another of the property's stations, or of the goal's. */
  changeRoute(goalIndex: number, stations: ChosenStations): void {
    const room = this.room.detail();
    const sheet = this.sheets()[goalIndex];
    const isChosen =
      sheet?.selectedPropertyNearestStation === stations.property &&
      sheet.selectedDestinationNearestStation === stations.destination;
    if (room && sheet && !isChosen) this.find(room, this.plan(), goalIndex, stations);
  }

  /** The way that shows stays, and so do its stations: the others can be chosen again. */
  private giveUp(goalIndex: number): void {
    this.setSheet(goalIndex, this.shown()[goalIndex]?.sheet);
    this.shown.update((shown) => ({ ...shown, [goalIndex]: undefined }));
  }

  private setSheet(goalIndex: number, sheet: ChangeRouteSheetInfo | null = null): void {
    this.sheets.update((sheets) => sheets.map((each, goal) => (goal === goalIndex ? sheet : each)));
  }

  private find(
    room: PropertyDetailModel,
    plan: SearchPlan,
    destinationIndex: number,
    { property, destination }: ChosenStations,
  ): void {
    const goal = getGoal(plan, destinationIndex);
    const destinationAccess =
      goal &&
      creatDestinationAccessPrm(
        goal,
        createStationAccessInfo(room),
        this.known()?.[destinationIndex],
        property,
        destination,
        getDestinationName(plan, destinationIndex),
      );
    if (!destinationAccess) return;
    const sheet = this.sheets()[destinationIndex];
    // A way that was still looked for has never shown.
    if (!this.isAwaited(destinationIndex)) {
      const way = this.access()?.[destinationIndex];
      this.shown.update((shown) => ({ ...shown, [destinationIndex]: { way, sheet } }));
    }
    this.setSheet(
      destinationIndex,
      sheet && {
        ...sheet,
        selectedPropertyNearestStation: property,
        selectedDestinationNearestStation: destination,
      },
    );
    const payload = { stackId: this.room.stackId, destinationIndex, destinationAccess };
    const ask = destinationAccess.train ? CreateAccessTrain : CreateAccessOthers;
    const tell = isComplete(destinationAccess) ? SetDestinationAccess : ask;
    this.store.dispatch(tell({ payload }));
  }
}
