/*
 * Turns one access into a list of stops and draws them from top to bottom. Each stop carries the
 * text of the leg that leaves it, so the arrows between stops need no list of their own. By train
 * there are four stops, otherwise two, and the list is computed anew when an input changes.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import type { IconName } from '@app/shared/ui/icons/icons';
import { MinuteToHourPipe } from '@app/shared/ui/pipes/date.pipe';
import type { DestinationAccess, TrainAccess } from '../../access/destination-access';

/**
 * Created by hand because the helpers below are plain functions outside any injection context.
 */
const minuteToHour = new MinuteToHourPipe();
/**
 * Times come as numbers or as text. Number() takes both, and turns null into 0.
 */
const time = (minutes: number | string | null): string => minuteToHour.transform(Number(minutes));

/** A place on the way, with how one gets on from there. */
interface Stop {
  icon: IconName;
  name: string;
  /**
   * Missing or empty, it draws no arrow below the stop.
   */
  next?: string;
}

/**
 * Line "A線" and station "B" give "A線「B」駅".
 */
const stationName = ({ lineName, stationName }: { lineName: string; stationName: string }) =>
  `${lineName}「${stationName}」駅`;

/** Empty when nobody knows how far the station is. */
const toStation = ({ walkingTimeBukken, useBusBukken: bus }: TrainAccess): string => {
  // Compared with null, so that a walk of 0 minutes still counts as known. A known walk goes
  // before the bus.
  if (walkingTimeBukken !== null) return `徒歩で${time(walkingTimeBukken)}`;
  return bus ? `バス${time(bus.busRideTime)} 停歩${time(bus.walkingTime)}` : '';
};

/** The way from the property to a goal, from top to bottom. */
@Component({
  selector: 'goal-way',
  imports: [IonIcon],
  template: `
    @for (stop of stops(); track $index) {
      <li>
        <ion-icon [name]="stop.icon" /><span>{{ stop.name }}</span>
      </li>
      @if (stop.next) {
        <li class="leg"><ion-icon name="arrow-down" />{{ stop.next }}</li>
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }

    li {
      display: flex;
      gap: var(--space-xs);
      padding: 2px 0;
      font-size: var(--text-s);
      line-height: var(--line-height-tight);
      list-style: none;
    }

    ion-icon {
      flex: none;
      width: 16px;
      margin-top: 1px;
      color: var(--color-brand-text);
      font-size: 15px;
    }

    .leg,
    .leg ion-icon {
      color: var(--color-text-muted);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { role: 'list' },
})
export class WayComponent {
  readonly way = input.required<DestinationAccess>();
  readonly goalIcon = input.required<IconName>();

  protected readonly stops = computed((): Stop[] => {
    const { train, others, destination } = this.way();
    const home: Stop = { icon: 'home', name: 'お部屋' };
    const goal: Stop = { icon: this.goalIcon(), name: destination.name ?? '' };
    // The train decides: where there is one, others is not looked at.
    if (!train) {
      const next = `${others?.viewTransportation}で${time(others?.travelTime ?? 0)}`;
      return [{ ...home, next }, goal];
    }
    // Each next leads to the stop below it, and the goal has none, which ends the list. When
    // toStation() returns an empty text, the home stop stays but its arrow is left out.
    return [
      { ...home, next: toStation(train) },
      {
        icon: 'train',
        name: stationName(train.bukkenNearestStation),
        next: time(train.rideTime),
      },
      {
        icon: 'train',
        name: stationName(train.destinationNearestStation),
        next: `徒歩で${time(train.walkingTimeDestination)}`,
      },
      goal,
    ];
  });
}
