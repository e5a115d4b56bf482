/*
 * Shows a column for each goal's way and opens the dialog or the map that belongs to it. Ways,
 * train sheets and the waiting state come from GoalWays, while the plan and the app type come from
 * the store. Every method takes the goal's index, 0 or 1, which is the position in those lists. A
 * new choice of stations goes back to GoalWays, and the columns follow from its signals.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { take } from 'rxjs';
import { AppType } from '@app/core/model/app-type';
import { Couple } from '@app/features/rooms/couple.service';
import { BaseComponent } from '@app/navigation/base.component';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { DotsSpinnerComponent } from '@app/shared/ui/parts/dots-spinner.component';
import { MinuteToHourPipe } from '@app/shared/ui/pipes/date.pipe';
import { AppSelectors } from '@app/state/app/app.selectors';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { totalTime } from '../../access/destination-access';
import { getGoal } from '../../access/station-access';
import { DetailRoom } from '../../page/detail-room.service';
import { GoalWays } from '../../page/goal-ways.service';
import { titleOfWay } from './access-texts';
import { ChangeRouteModal } from './change-route.modal';
import { WayComponent } from './way.component';

/** How to get from the property to the goals of the plan. */
@Component({
  selector: 'room-access',
  imports: [DotsSpinnerComponent, IonButton, IonIcon, MinuteToHourPipe, WayComponent],
  templateUrl: './room-access.component.html',
  styleUrl: './room-access.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RoomAccessComponent extends BaseComponent {
  private readonly store = inject(Store);
  private readonly modals = inject(ModalService);
  private readonly couple = inject(Couple);
  private readonly ways = inject(GoalWays);
  private readonly stackId = inject(DetailRoom).stackId;
  private readonly appType = this.store.selectSignal(AppSelectors.getAppType);
  private readonly plan = this.store.selectSignal(AppSearchSelectors.getPlan);

  protected readonly isStudent = computed(() => this.appType() === AppType.Student);
  protected readonly totalTime = totalTime;

  /** One for each goal. A way that is still looked for has its place already. */
  protected readonly columns = computed(() => {
    // Without any ways yet, the columns depend on isAwaited alone.
    const access = this.ways.access() ?? [];
    // Empty without a partner, which titleOfWay() reads as a sign: a student's goal 0 is then
    // titled just "ルート", with no name before it.
    const ownName = this.couple.hasPartner() ? this.couple.ownName() : '';
    // The indexes are filtered, not the ways, so a goal keeps its number. If only the second has a
    // way, the single column still carries goal 1, and its buttons reach the right sheet.
    return [0, 1]
      .filter((goal) => access[goal] ?? this.ways.isAwaited(goal))
      .map((goal) => ({
        goal,
        way: access[goal],
        isAwaited: this.ways.isAwaited(goal),
        title: titleOfWay(this.appType(), goal, ownName, this.couple.partnerName()),
      }));
  });

  /** Whether there is another station to choose for a train route. */
  protected hasChoice(goal: number): boolean {
    // A goal without a sheet gets two empty lists and so has no choice. One station here and two
    // there are enough for a choice; one and one are not.
    const { propertyNearestStationList: own = [], destinationNearestStationList: others = [] } =
      this.ways.sheets()[goal] ?? {};
    return own.length > 1 || others.length > 1;
  }

  /**
   * A goal counts as reached by train when it has a sheet, the same test that
   * showChangeRouteSheet() makes before it opens anything.
   */
  protected isByTrain(goal: number): boolean {
    return !!this.ways.sheets()[goal];
  }

  protected showChangeRouteSheet(goal: number): void {
    const sheet = this.ways.sheets()[goal];
    if (!sheet) return;
    // The goal is held from the moment of opening, so the stations go to the way they were chosen
    // for. The subscription ends after the first confirmation.
    this.modals
      .open(ChangeRouteModal, {
        data: { sheet, destination: this.isStudent() ? '大学' : '目的地' },
      })
      .afterConfirmed.pipe(take(1))
      .subscribe((stations) => this.ways.changeRoute(goal, stations));
  }

  protected showRouteMap(goal: number): void {
    // A goal that is missing, or that lacks its place or type, opens no map, since the map page is
    // given all of them.
    const { place, type } = getGoal(this.plan(), goal) ?? {};
    if (!place || !type) return;
    const { stackId } = this;
    this.push('RouteMapComponent', {
      animation: 'lift',
      data: { stackId, goalLat: place.LAT, goalLon: place.LON, type },
    });
  }
}
