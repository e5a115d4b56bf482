import { Directive, inject } from '@angular/core';
import {
  BukkenListConstants,
  type BukkenListSortKey,
  type BukkenListTypeKey,
} from '@app/core/constants/property-list';
import { ToastService } from '@app/shared/ui/toast/toast.service';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { AppSelectors } from '@app/state/app/app.selectors';
import { BukkenListService } from '@app/state/app/bukken-list.service';
import { KivoraInfoSelectors } from '@app/state/notices/notices.selectors';
import { skip, takeUntil } from 'rxjs';
import { BukkenListOverlayGaService, displayEvents } from './analytics/bukken-list-ga.service';
import { ListPage } from './list-page';
import type { PlanListLoader } from './plan-list-loader';

/** A list that comes page by page, in the order and the display that the user chose. */
@Directive()
export abstract class PagedListPage extends ListPage {
  protected readonly overlayGa = inject(BukkenListOverlayGaService);
  private readonly setting = inject(BukkenListService);
  private readonly toasts = inject(ToastService);

  /** Unread notices. */
  protected readonly unread = this.store.selectSignal(KivoraInfoSelectors.getAppInfoCnt);
  private readonly flag = this.store.selectSignal(AppSelectors.getFlag);

  protected abstract readonly loader: PlanListLoader;

  constructor() {
    super();
    this.store
      .select(AppSearchSelectors.getSelectIndex)
      .pipe(skip(1), takeUntil(this.destroyed$))
      .subscribe(() => this.loader.restart());
  }

  /** The display that the user chose last, on whatever page. */
  protected get storedType(): string | null | undefined {
    return this.flag()?.common.bukkenListType;
  }

  protected setSort(key: BukkenListSortKey): void {
    this.listGa.setEventSort();
    this.setting.updateBukkenListFlag(null, key);
    this.loader.restart();
  }

  /** Remembers a display. The map of all rooms is still to come, and false says so. */
  protected chooseDisplay(key: BukkenListTypeKey): boolean {
    if (key === BukkenListConstants.listType.map.key) {
      void this.toasts.show({ message: '地図表示は準備中です。', duration: 2000 });
      return false;
    }
    this.overlayGa[displayEvents[key]]();
    this.setting.updateBukkenListFlag(key);
    return true;
  }

  /** A menu lies over the list. */
  protected trackMenu(): void {
    this.overlayGa.setScreen();
    this.overlayGa.setCustomDimension();
  }

  /** A page view with what the list found. */
  protected trackList(count: string | null): void {
    const sortName = this.flag()?.common.bukkenListSort ? this.loader.sort.name : undefined;
    this.listGa.setCustomDimension(sortName, count, this.plan());
  }
}
