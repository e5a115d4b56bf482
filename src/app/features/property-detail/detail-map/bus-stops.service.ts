import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MapConstants } from '@app/core/constants/maps';
import type { LocatedBusStop } from '@app/core/model/surroundings';
import { ModalAlertComponent } from '@app/shared/ui/dialog/alert.modal';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { Store } from '@ngrx/store';
import { first, type Subscription } from 'rxjs';
import {
  GetBusStopLinkInfo,
  GetBusStopLocate,
  GetTimeBetweenBusStop,
  ResetBusStopLinkInfo,
  ResetBusStopLocate,
  ResetTimeBetweenBusStop,
} from './detail-map.actions';
import { isMissing, isNotFound } from './detail-map.reducer';
import { DetailMapSelectors } from './detail-map.selectors';
import type { PanelState } from './side-panel.component';

type BusLine = LocatedBusStop['LINK'][number];

/** How far the user of a map page has come: the stops, one of them, one of its lines, a ride on it. */
@Injectable()
export class BusStops {
  private readonly store = inject(Store);
  private readonly modals = inject(ModalService);
  private readonly destroyRef = inject(DestroyRef);

  private readonly found = this.store.selectSignal(DetailMapSelectors.getBusStop);
  private readonly lineStops = this.store.selectSignal(DetailMapSelectors.getBusLinkInfo);
  readonly ride = this.store.selectSignal(DetailMapSelectors.getTimeBetweenBusStop);

  readonly isSearching = signal(false);
  readonly stops = computed(() => (isMissing(this.found()) ? [] : this.found()));
  readonly selected = signal<LocatedBusStop | null>(null);
  /** The line that is on its way. */
  readonly awaited = signal<BusLine | null>(null);
  readonly line = signal<BusLine | null>(null);
  /** Positions on the line, -1 for none. The first is that of the selected stop. */
  private readonly idxFirstBus = computed(() =>
    this.lineStops().findIndex(({ BUSSTOP_ID }) => BUSSTOP_ID === this.selected()?.BUSSTOP_ID),
  );
  private readonly idxSecondBus = signal(-1);
  private lineWait?: Subscription;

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
    const onLine = new Set(this.line() ? this.lineStops().map(({ BUSSTOP_ID }) => BUSSTOP_ID) : []);
    return new Set(
      this.stops().filter((stop) => stop === this.selected() || onLine.has(stop.BUSSTOP_ID)),
    );
  });

  constructor() {
    this.destroyRef.onDestroy(() => {
      this.store.dispatch(ResetTimeBetweenBusStop());
      this.store.dispatch(ResetBusStopLinkInfo());
      this.store.dispatch(ResetBusStopLocate());
    });
  }

  dspBusStop(lat: number | string, lon: number | string): void {
    this.isSearching.set(true);
    const model = { coord: `${lat},${lon}`, zoom: `${MapConstants.zoom.DEFAULT}` };
    this.store.dispatch(ResetBusStopLocate());
    this.store.dispatch(GetBusStopLocate({ payload: { model } }));
    this.store
      .select(DetailMapSelectors.getBusStop)
      .pipe(
        first((stops) => stops.length > 0),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((stops) => {
        this.isSearching.set(false);
        if (isNotFound(stops)) this.alert('周辺にバス停がありません。');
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
    this.store.dispatch(GetBusStopLinkInfo({ payload: { linkId: line.LINK_ID } }));
    this.lineWait = this.store
      .select(DetailMapSelectors.getBusLinkInfo)
      .pipe(
        first((stops) => stops.length > 0),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((stops) => {
        this.awaited.set(null);
        if (isNotFound(stops)) this.alert('ＡＰＩ通信エラーが発生しました。');
        if (isMissing(stops)) return;
        this.line.set(line);
        this.linePanel.set('hidden');
        this.stopPanel.set('open');
      });
  }

  tapSecondBusStop(position: number): void {
    const [start, line] = [this.idxFirstBus(), this.line()];
    if (!line || start === -1 || position === start || position === this.idxSecondBus()) return;
    this.idxSecondBus.set(position);
    const getTimeBetweenPrm = {
      start_id: this.lineStops()[start].BUSSTOP_ID,
      goal_id: this.lineStops()[position].BUSSTOP_ID,
      link_id: line.LINK_ID,
    };
    this.store.dispatch(ResetTimeBetweenBusStop());
    this.store.dispatch(GetTimeBetweenBusStop({ payload: { getTimeBetweenPrm } }));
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
    this.awaited.set(null);
    this.line.set(null);
    this.idxSecondBus.set(-1);
    this.stopPanel.set('hidden');
    this.store.dispatch(ResetTimeBetweenBusStop());
    this.store.dispatch(ResetBusStopLinkInfo());
  }

  private alert(content: string): void {
    this.modals.open(ModalAlertComponent, { data: { content } });
  }
}
