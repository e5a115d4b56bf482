import { inject, Injectable } from '@angular/core';
import { createSelector, Store } from '@ngrx/store';
import { EMPTY, first, type Observable, switchMap, take, takeWhile } from 'rxjs';
import type { AppMode } from '@app/core/model/app-type';
import { CouplingStatus } from '@app/core/model/coupling';
import { MenuService } from '@app/navigation/menu.service';
import type { StackedPage } from '@app/navigation/stacked-page';
import { AppSelectors } from '@app/state/app/app.selectors';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';
import type { PairingNotices } from '@app/state/coupling/pairing-notices';
import { ModalAlertComponent } from '../ui/dialog/alert.modal';
import { ModalConfirmComponent } from '../ui/dialog/confirm.modal';
import { escapeMarkup } from '../ui/dialog/escape-markup';
import { ModalService } from '../ui/dialog/modal.service';
import type { ModalRef } from '../ui/dialog/modal-ref';

const maintenanceText = [
  'ただいまシステムメンテナンスを実施しているため、下記機能がご利用いただけません。',
  '',
  '<b>・ペアリングに関する機能</b>',
  '<b>・トークに関する機能</b>',
  '',
  '大変ご迷惑をおかけいたしまして、まことに申し訳ございません。',
  'メンテナンス終了まで今しばらくお待ちください。',
  'システムメンテナンスが終了次第、通常通りご利用になれます。',
].join('<br />');

/** The notices about a pairing that several screens share. */
@Injectable({ providedIn: 'root' })
export class PairingNoticesService implements PairingNotices {
  private readonly store = inject(Store);
  private readonly modals = inject(ModalService);
  private readonly menu = inject(MenuService);

  /** The last notice about an invitation of the user's own. */
  private ownExpired?: ModalRef;

  openPairingCompleteModal(partnerName: string, page?: StackedPage | null): ModalRef {
    const content = `${escapeMarkup(partnerName)}さんとペアリングしました！`;
    return this.modals.open(ModalAlertComponent, { data: { content }, page });
  }

  /** Offers to invite anew. */
  openCouplingExpiredModal(page?: StackedPage | null): ModalRef {
    const ref = this.modals.open(ModalConfirmComponent, {
      data: {
        title:
          '招待URLの有効期限が過ぎたため、無効となりました。<br />' +
          'ペアリングをする場合は、再度お手続きをお願いいたします。',
        okText: 'ペアリングする',
      },
      page,
      titleAlignLeft: true,
      titleFontSizeLarge: true,
      titleFontWeightNormal: true,
    });
    ref.afterConfirmed
      .pipe(take(1))
      .subscribe(() => this.menu.sendTo('CouplingTopComponent', { animation: 'slide' }));
    if (!page) this.ownExpired = ref;
    return ref;
  }

  /** Above a partner's invitation it would seem to speak of that one. */
  closeOwnExpiredModal(): void {
    this.ownExpired?.close();
  }

  /** Stands before the pages of pairing and talk; its one answer leads away from them. */
  openMaintenanceModal(page: StackedPage | null, okText = 'マイページへ戻る'): ModalRef {
    return this.modals.open(ModalAlertComponent, {
      data: { title: 'ただいまメンテナンス中です', content: maintenanceText, okText },
      page,
      contentAlignLeft: true,
    });
  }

  /**
   * Stands before a page of pairing or talk during the maintenance. The server tells of its begin and
   * its end only after the user has come to the page. Yields when they want to leave.
   */
  closeInMaintenance(page: StackedPage | null): Observable<void> {
    let notice: ModalRef | undefined;
    return this.store.select(CouplingSelectors.getMaintenanceMode).pipe(
      switchMap((isMaintained) => {
        if (isMaintained) return (notice = this.openMaintenanceModal(page)).afterConfirmed;
        notice?.close();
        return EMPTY;
      }),
    );
  }

  /**
   * Tells of a mode's pairing as soon as the server has confirmed it. Nothing is told when the user's
   * record gives up the couple id before that.
   */
  announcePairing(appType: AppMode): void {
    const pairing = createSelector(
      AppSelectors.getUser,
      CouplingSelectors.getCouplingData({ appType }),
      ({ COUPLE_ID }, coupling) => ({ coupleId: COUPLE_ID[appType], coupling }),
    );
    this.store
      .select(pairing)
      .pipe(
        takeWhile(({ coupleId }) => !!coupleId),
        first(({ coupling }) => coupling?.status === CouplingStatus.PAIRED, undefined),
      )
      .subscribe((paired) => {
        if (paired) this.openPairingCompleteModal(paired.coupling?.partner?.name ?? '');
      });
  }
}
