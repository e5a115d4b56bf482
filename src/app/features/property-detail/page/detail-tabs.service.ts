import { DestroyRef, ElementRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { take } from 'rxjs';
import { BukkenDetailTabConstants } from '@app/core/constants/page-ids';
import type { AppType } from '@app/core/model/app-type';
import type { PageElement } from '@app/core/model/page';
import { PageStack } from '@app/navigation/page-stack.component';
import { StackedPage } from '@app/navigation/stacked-page';
import {
  NotificationService,
  NotificationType,
} from '@app/shared/notification/notification.service';
import { PairingNoticesService } from '@app/shared/pairing/pairing-notices.service';
import type { ModalRef } from '@app/shared/ui/dialog/modal-ref';
import { UpdateEndScreen } from '@app/state/app/app.actions';
import { AppSelectors } from '@app/state/app/app.selectors';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';
import type { ListingPage } from '../listing-actions.service';
import {
  PropertyDetailGaService,
  PropertyDetailScreenName,
  PropertyDetailSubCategory,
} from '../property-detail-ga.service';
import { DetailRoom } from './detail-room.service';
import { RoomMatch } from './room-match.service';

const { bukkenDetail, bukkenDetailTalk } = BukkenDetailTabConstants.tabList;
type DetailTab = keyof typeof BukkenDetailTabConstants.tabList;

/**
 * The two tabs of a detail page: the property, and the talk about it. The talk stays closed while the
 * pairing is under maintenance.
 */
@Injectable()
export class DetailTabs {
  private readonly store = inject(Store);
  private readonly room = inject(DetailRoom);
  private readonly match = inject(RoomMatch);
  private readonly stack = inject(PageStack);
  private readonly notifications = inject(NotificationService);
  private readonly notices = inject(PairingNoticesService);
  private readonly analytics = inject(PropertyDetailGaService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly element: PageElement = inject(ElementRef).nativeElement;
  private readonly stackedPage = inject(StackedPage, { optional: true });

  private readonly endScreen = this.store.selectSignal(AppSelectors.getEndScreen);
  private readonly appType = this.store.selectSignal(AppSelectors.getAppType);
  private readonly isMaintained = this.store.selectSignal(CouplingSelectors.getMaintenanceMode);

  /** Null on a page that was to open on the talk and may not. */
  readonly selected = signal<DetailTab | null>(null);
  /** Stands there while the talk is refused. */
  private notice?: ModalRef;
  /** Whether a view of the page has been counted. */
  private isCounted = false;

  /** As what taps and views count. */
  get page(): ListingPage {
    const tab = this.selected() === bukkenDetail ? 'Detail' : 'Talk';
    return { category: PropertyDetailSubCategory[tab], screen: PropertyDetailScreenName[tab] };
  }

  /** Selects the first tab. From now on a maintenance that begins closes the talk, until it ends. */
  start(tab: DetailTab): void {
    this.select(tab);
    this.store
      .select(CouplingSelectors.getMaintenanceMode)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((isMaintained) => {
        if (isMaintained) {
          this.refuse(this.selected());
        } else {
          this.notice?.close();
          if (!this.selected()) this.select(tab);
        }
      });
  }

  /** Also a tap on the selected tab counts. */
  select(tab: DetailTab): void {
    if (this.refuse(tab)) return;
    this.selected.set(tab);
    this.remember(tab);
    if (this.isCounted) {
      this.analytics.sendChangeTab(this.page.category);
      this.countView();
    }
    // The talk itself shows new messages about this property.
    const { appType, element } = this;
    const handling = [
      appType() as AppType,
      element,
      NotificationType.TALK,
      this.room.bukkenNo,
    ] as const;
    if (tab === bukkenDetailTalk) this.notifications.setHandleNotification(...handling);
    else this.notifications.removeNotificationHandling(...handling);
  }

  talk(): void {
    this.select(bukkenDetailTalk);
  }

  /** Counts a view, with what the property is like as soon as that is known. */
  countView(): void {
    this.analytics.setScreen(this.page.screen);
    this.room.whenLoaded().subscribe(({ room }) => {
      this.analytics.setCustomDimension(room, this.match.rates());
      this.isCounted = true;
    });
  }

  /** My page offers to go back to a talk that was left open. */
  private remember(tab: DetailTab): void {
    const talkBukkenNo = tab === bukkenDetailTalk ? this.room.bukkenNo : '';
    // The app's root asks the page for these whenever the user comes to it.
    Object.assign(this.element.data, { tab, talkBukkenNo });
    const endScreen = this.endScreen();
    if (!endScreen) return;
    const name = this.element.__kvPageId ?? '';
    this.store.dispatch(
      UpdateEndScreen({ payload: { endScreen: { ...endScreen, name, tab, talkBukkenNo } } }),
    );
  }

  private refuse(tab: DetailTab | null): boolean {
    const isRefused = this.isMaintained() && tab === bukkenDetailTalk;
    if (isRefused) {
      this.notice = this.notices.openMaintenanceModal(this.stackedPage, '前画面へ戻る');
      this.notice.afterConfirmed
        .pipe(take(1), takeUntilDestroyed(this.destroyRef))
        .subscribe(() => {
          if (this.selected()) this.select(bukkenDetail);
          else void this.stack.popPage();
        });
    }
    return isRefused;
  }
}
