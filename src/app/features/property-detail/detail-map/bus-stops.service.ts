import { HttpErrorResponse } from '@angular/common/http';
import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { Subscription } from 'rxjs';
import {
  GetBusStopLinkInfoService,
  GetBusStopLocationService,
  GetTimeBetweenBusStopService,
} from '@app/core/api/surroundings.service';
import { MapConstants } from '@app/core/constants/maps';
import type { BusRide, BusStop, LocatedBusStop } from '@app/core/model/surroundings';
import { ModalAlertComponent } from '@app/shared/ui/dialog/alert.modal';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { injectGuarded } from '@app/state/effects';
import type { PanelState } from './side-panel.component';

type BusLine = LocatedBusStop['LINK'][number];

/** There are none, unless the server was out of reach: then the user has had an alert. */
const noneOrUnknown = (error: unknown): [] | null =>
  error instanceof HttpErrorResponse ? null : [];

/** How far the user of a map page has come: the stops, one of them, one of its lines, a ride on it. */
@Injectable()
export class BusStops {
  private readonly locations = inject(GetBusStopLocationService);
  private readonly lines = inject(GetBusStopLinkInfoService);
  private readonly rides = inject(GetTimeBetweenBusStopService);
  private readonly guarded = injectGuarded();
  private readonly findStops = this.guarded(
    (place: Record<'coord' | 'zoom', string>) => this.locations.getLocateInfo(place),
    noneOrUnknown,
  );
  private readonly findLineStops = this.guarded(
    (linkId: string) => this.lines.getLinkInfo(linkId),
    noneOrUnknown,
  );
  private readonly findRide = this.guarded(
    (ends: Record<'start_id' | 'goal_id' | 'link_id', string>) => this.rides.getTime(ends),
    () => ({ TIME: '', DISTANCE: '' }),
  );
  private readonly modals = inject(ModalService);
  private readonly destroyRef = inject(DestroyRef);

  readonly isSearching = signal(false);
  readonly stops = signal<readonly LocatedBusStop[]>([]);
  readonly selected = signal<LocatedBusStop | null>(null);
  /** The line that is on its way. */
  readonly awaited = signal<BusLine | null>(null);
  readonly line = signal<BusLine | null>(null);
  private readonly lineStops = signal<readonly BusStop[]>([]);
  /** Null while it is on its way, with empty texts when nobody can tell. */
  readonly ride = signal<BusRide | null>(null);
  /** Positions on the line, -1 for none. The first is that of the selected stop. */
  private readonly idxFirstBus = computed(() =>
    this.lineStops().findIndex(({ BUSSTOP_ID }) => BUSSTOP_ID === this.selected()?.BUSSTOP_ID),
  );
  private readonly idxSecondBus = signal(-1);
  private search?: Subscription;
  private lineWait?: Subscription;
  private rideWait?: Subscription;

  readonly linePanel = signal<PanelState>('hidden');
  readonly stopPanel = signal<PanelState>('hidden');

  /** The stops of the line in its order, with the part that one rides. */
  readonly rows = computed(() => {
    const ends = [this.idxFirstBus(), this.idxSecondBus()];
    const [from, to] = ends.includes(-1)
      ? [Infinity, -Infinity]
      : [Math.min(...ends), Math.max(...ends)];
    return this.lineStops().map(({ BUSSTOP_NAME: name }, position) => ({
      name,
      isStart: position === ends[0],
      isTarget: position === ends[1],
      isRiddenAbove: position > from && position <= to,
      isRiddenBelow: position >= from && position < to,
    }));
  });

  /** Those that stand out on the map: the selected one, and all on its line. */
  readonly litStops = computed(() => {
    const onLine = new Set(this.lineStops().map(({ BUSSTOP_ID }) => BUSSTOP_ID));
    return new Set(
      this.stops().filter((stop) => stop === this.selected() || onLine.has(stop.BUSSTOP_ID)),
    );
  });

  dspBusStop(lat: number | string, lon: number | string): void {
    const place = { coord: `${lat},${lon}`, zoom: `${MapConstants.zoom.DEFAULT}` };
    this.search?.unsubscribe();
    this.stops.set([]);
    this.isSearching.set(true);
    this.search = this.findStops(place)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((stops) => {
        this.isSearching.set(false);
        this.stops.set(stops ?? []);
        if (stops?.length === 0) this.alert('周辺にバス停がありません。');
      });
  }

  /** While a line is open its stops are chosen in its list. */
  select(position: number): void {
    const stop = this.stops()[position];
    if (this.line() || !stop) return;
    if (stop !== this.selected()) this.closeLine();
    this.selected.set(stop);
    this.linePanel.set('open');
  }

  dspBusStopRoute(line: BusLine): void {
    this.closeLine();
    this.awaited.set(line);
    this.lineWait = this.findLineStops(line.LINK_ID)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((stops) => {
        this.awaited.set(null);
        if (stops?.length === 0) this.alert('ＡＰＩ通信エラーが発生しました。');
        if (!stops?.length) return;
        this.lineStops.set(stops);
        this.line.set(line);
        this.linePanel.set('hidden');
        this.stopPanel.set('open');
      });
  }

  tapSecondBusStop(position: number): void {
    const [start, line] = [this.idxFirstBus(), this.line()];
    if (!line || start === -1 || position === start) return;
    // The same one again asks anew for a ride that nobody could tell.
    if (position === this.idxSecondBus() && this.ride()?.TIME !== '') return;
    this.idxSecondBus.set(position);
    const ends = {
      start_id: this.lineStops()[start].BUSSTOP_ID,
      goal_id: this.lineStops()[position].BUSSTOP_ID,
      link_id: line.LINK_ID,
    };
    this.rideWait?.unsubscribe();
    this.ride.set(null);
    this.rideWait = this.findRide(ends)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((ride) => this.ride.set(ride));
  }

  /** Back to the lines of the selected stop. */
  clsBusStopRoute(): void {
    this.closeLine();
    this.linePanel.set('open');
  }

  clrSelectBusStop(): void {
    this.closeLine();
    this.selected.set(null);
    this.linePanel.set('hidden');
  }

  private closeLine(): void {
    this.lineWait?.unsubscribe();
    this.rideWait?.unsubscribe();
    this.awaited.set(null);
    this.line.set(null);
    this.lineStops.set([]);
    this.ride.set(null);
    this.idxSecondBus.set(-1);
    this.stopPanel.set('hidden');
  }

  private alert(content: string): void {
    this.modals.open(ModalAlertComponent, { data: { content } });
  }
}
