import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { filter, map, Subject, throttleTime } from 'rxjs';
import type { FavoriteComparisonRow } from '@app/core/model/favourites';
import { CommonBukkenFavService } from '@app/features/rooms/favourites/common-bukken-fav.service';
import { ConsiderBoxService } from '@app/features/rooms/favourites/consider-box.service';
import { AppSelectors } from '@app/state/app/app.selectors';
import { ChangePlan } from '@app/state/app-search/app-search.actions';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';
import { injectAsk } from '@app/state/effects';
import { CreateApiModelService } from '@app/state/plan/create-api-model.service';
import { PushService } from '@app/state/tracking/push.service';
import * as ConsiderBox from './consider-box.actions';
import { getCoupleConsiderBox, getPlanId, selectFavourites } from './consider-box.selectors';

/** The table grows by so many columns at a time, so that the phone can draw meanwhile. */
const columnsAtOnce = 5;
const pause = () => new Promise((resolve) => setTimeout(resolve, 100));

/**
 * Keeps list and table of one page in step with the favourites of one plan. New favourites load
 * everything anew; those that are removed only leave. What arrives after another plan was selected,
 * or after a newer question, is dropped.
 */
@Injectable()
export class ConsiderBoxLoader {
  private readonly store = inject(Store);
  private readonly ask = injectAsk();
  private readonly inputs = inject(CreateApiModelService);
  private readonly ended = inject(ConsiderBoxService);
  private readonly common = inject(CommonBukkenFavService);
  private readonly profile = inject(PushService);
  private readonly destroyRef = inject(DestroyRef);

  private readonly box = this.store.selectSignal(getCoupleConsiderBox);
  private readonly plans = this.store.selectSignal(AppSearchSelectors.getSearchArray);
  private readonly user = this.store.selectSignal(AppSelectors.getUser);
  private readonly coupleId = this.store.selectSignal(CouplingSelectors.getCurrentCoupleId);

  private readonly selectedId = this.store.selectSignal(getPlanId);
  readonly planId = this.selectedId();
  /** What the page shows, also while another plan is selected and the page asks whether it may go. */
  readonly plan = computed(() => this.plans().find(({ id }) => id === this.planId));
  readonly favourites = this.store.selectSignal(selectFavourites(this.planId));
  /** Whether the table waits for its first columns, and whether it waited in vain. */
  readonly comparisonLoading = signal(false);
  readonly comparisonFailed = signal(false);
  /** Each time that the list has ended to load. */
  readonly listLoaded$ = new Subject<void>();

  /** The order that the user chose for the list. */
  readonly sort = signal<string | null>(null);
  /** The favourites that list and table were last made of. */
  private shown: readonly string[] = [];
  private runs = { list: 0, comparison: 0 };

  /** Forgets what an earlier page showed, and follows the favourites from now on. */
  start(): void {
    this.clearList();
    this.showColumns([]);
    this.store.dispatch(ConsiderBox.TempComparisonClear());
    this.store
      .select(selectFavourites(this.planId))
      .pipe(
        filter(() => this.isCurrent()),
        map((favourites) => favourites.map(({ bukkenId }) => bukkenId)),
        throttleTime(800, undefined, { leading: true, trailing: true }),
        filter(() => this.isCurrent()),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((codes) => this.follow(codes));
  }

  /** Whether the page is there and its plan is still the selected one. */
  isCurrent(): boolean {
    return !this.destroyRef.destroyed && this.selectedId() === this.planId;
  }

  /** Selects the page's plan again when the user stays with it. */
  reselectPlan(): void {
    if (this.isCurrent()) return;
    const selectIndex = this.plans().findIndex(({ id }) => id === this.planId);
    this.store.dispatch(ChangePlan({ payload: { user: this.user(), selectIndex } }));
  }

  reload(): void {
    void this.loadList();
    void this.loadComparison();
  }

  changeSort(code: string): void {
    this.sort.set(code);
    void this.loadList();
  }

  async loadComparison(): Promise<void> {
    const isLatest = this.begin('comparison');
    // The few columns that a failed table has are in nobody's order.
    if (this.comparisonFailed()) this.showColumns([]);
    this.comparisonLoading.set(true);
    this.comparisonFailed.set(false);
    this.store.dispatch(ConsiderBox.TempComparisonClear());
    const payload = await this.createQuery();
    if (!isLatest()) return;

    const hasFailed = !(await this.ask(
      ConsiderBox.GetConsiderBoxComparison({ payload }),
      ConsiderBox.GetedConsiderBoxComparison,
      ConsiderBox.GetedFailedConsiderBoxComparison,
    ));
    if (!isLatest()) return;
    const { yetComparisonList } = this.box();
    if (yetComparisonList.length) {
      this.store.dispatch(ConsiderBox.GetConcordanceRate({ payload }));
    }

    const asked = payload.bukkenId.split(',');
    // Without an answer nobody knows of any other that has ended.
    const placed = this.favourites().filter(
      ({ bukkenId, dropFlg }) => asked.includes(bukkenId) && (dropFlg || !hasFailed),
    );
    const rows = await this.common.addDropBukkenComparision(
      yetComparisonList,
      payload.search.id,
      placed,
    );
    if (!isLatest()) return;
    this.comparisonLoading.set(false);
    this.comparisonFailed.set(hasFailed);
    await this.feed(this.keepPlaces(rows), isLatest);
  }

  showColumns(favComparsionList: FavoriteComparisonRow[]): void {
    this.store.dispatch(
      ConsiderBox.UpdateConsiderBoxComparison({ payload: { favComparsionList } }),
    );
  }

  private follow(codes: readonly string[]): void {
    const added = codes.filter((code) => !this.shown.includes(code));
    const removed = this.shown.filter((code) => !codes.includes(code));
    this.shown = codes;
    if (removed.length) this.takeOut(removed);
    if (added.length) this.reload();
  }

  private takeOut(removed: readonly string[]): void {
    removed.forEach((bukkenId) =>
      this.store.dispatch(ConsiderBox.DelConsiderBoxAction({ payload: { bukkenId } })),
    );
    this.showColumns(
      this.box().comparisonFavList.filter(({ BUKKEN_NO }) => !removed.includes(BUKKEN_NO)),
    );
    this.profile.setFavCnt();
  }

  private async loadList(): Promise<void> {
    const isLatest = this.begin('list');
    this.clearList();
    const payload = await this.createQuery();
    if (!isLatest()) return;

    const hasLoaded = await this.ask(
      ConsiderBox.GetConsiderBox({ payload }),
      ConsiderBox.GetedConsiderBox,
      ConsiderBox.GetedFailedConsiderBox,
    );
    if (!isLatest()) return;
    const { count, favList } = this.box();
    if (hasLoaded) {
      // Whoever is missing from an incomplete list may be listed all the same.
      const cards = await (favList.length < count
        ? this.common.addDropFav(favList, payload.search.id, this.favourites())
        : this.ended.addDrop(favList, payload.search, payload.bukkenId.split(',')));
      if (!isLatest()) return;
      this.store.dispatch(
        ConsiderBox.UpdateConsiderBox({
          payload: { favList: cards.filter(({ cd }) => this.isFavourite(cd)) },
        }),
      );
      this.store.dispatch(ConsiderBox.GetConcordanceRate({ payload }));
    }
    this.listLoaded$.next();
  }

  /** New columns come last, so that those which the user has moved stay where they are. */
  private keepPlaces(rows: readonly FavoriteComparisonRow[]): FavoriteComparisonRow[] {
    const shown = this.box().comparisonFavList.map(({ BUKKEN_NO }) => BUKKEN_NO);
    const place = ({ BUKKEN_NO }: FavoriteComparisonRow) =>
      shown.includes(BUKKEN_NO) ? shown.indexOf(BUKKEN_NO) : shown.length;
    return [...rows].sort((one, other) => place(one) - place(other));
  }

  /**
   * What the user moved or removed while columns still arrive stays as it was left. Columns that come
   * after their match degrees take them along; the others get theirs in the table. Those that it has
   * already come at once: one that leaves and returns would count as new.
   */
  private async feed(rows: FavoriteComparisonRow[], isLatest: () => boolean): Promise<void> {
    let end = Math.max(columnsAtOnce, this.box().comparisonFavList.length);
    for (let start = 0; start === 0 || start < rows.length; start = end, end += columnsAtOnce) {
      if (start) await pause();
      if (!isLatest()) return;
      const rated = new Map(this.box().tempComparisonList.map((row) => [row.BUKKEN_NO, row]));
      const added = rows
        .slice(start, end)
        .filter(({ BUKKEN_NO }) => this.isFavourite(BUKKEN_NO))
        .map((row) => rated.get(row.BUKKEN_NO) ?? row);
      this.showColumns([...(start ? this.box().comparisonFavList : []), ...added]);
    }
  }

  private begin(kind: keyof typeof this.runs): () => boolean {
    const run = ++this.runs[kind];
    return () => run === this.runs[kind] && this.isCurrent();
  }

  private clearList(): void {
    this.store.dispatch(ConsiderBox.UpdateConsiderBox({ payload: { favList: [] } }));
  }

  private isFavourite(code: string): boolean {
    return this.favourites().some(({ bukkenId }) => bukkenId === code);
  }

  private async createQuery(): Promise<ConsiderBox.ConsiderBoxQuery> {
    const search = this.plan()!;
    const bukkenId = this.favourites()
      .map((favourite) => favourite.bukkenId)
      .join(',');
    const inputs = await this.inputs.createApiModelBySearch(search, this.sort());
    return {
      ...(await this.inputs.retAddSpaceKihonData(inputs, search)),
      bukkenId,
      uuid: this.user().UUID,
      coupleId: this.coupleId(),
      search,
    };
  }
}
