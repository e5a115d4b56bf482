import { inject, Injectable } from '@angular/core';
import { readComparedFavourite, readFavourite } from '@app/core/api/favourite-records';
import { CommonConstants } from '@app/core/constants/common';
import { FavoriteLimitConstants } from '@app/core/constants/favorites';
import type { FavoriteBukkenItem, FavoriteComparisonRow } from '@app/core/model/favourites';
import type { FavoriteEntry } from '@app/core/model/search-plan';
import { ModalAlertComponent } from '@app/shared/ui/dialog/alert.modal';
import { ModalConfirmComponent } from '@app/shared/ui/dialog/confirm.modal';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import type { ModalRef } from '@app/shared/ui/dialog/modal-ref';
import { ToastService } from '@app/shared/ui/toast/toast.service';
import { AppDatabase } from '@app/state/storage/app-database';
import type { FavItemEntity } from '@app/state/storage/app-tables';

/** How long a favourite stays after its listing was first found to have ended. */
const keptFor = CommonConstants.unixTimeValue.twoWeekMilliSecond;

/** Comparison tables give this number to a favourite without a column. */
const unplaced = 99;

const codesOf = (favourites: readonly FavoriteEntry[]) =>
  favourites.map(({ bukkenId }) => bukkenId);

/**
 * What must be the same wherever favourites are kept: dialogs, toasts, and what becomes of a
 * favourite whose listing has ended. It stays for a while, as it looked when it was added.
 */
@Injectable({ providedIn: 'root' })
export class CommonBukkenFavService {
  private readonly modals = inject(ModalService);
  private readonly toasts = inject(ToastService);
  private readonly database = inject(AppDatabase);

  createRemoveConfirmModal(): ModalRef {
    return this.modals.open(ModalConfirmComponent, {
      data: { title: 'この物件をルミナ！から<br />削除してもよろしいですか？' },
      titleFontSizeLarge: true,
      titleFontWeightNormal: true,
      cancelable: true,
    });
  }

  createConfirmLimitModal(): ModalRef {
    return this.modals.open(ModalAlertComponent, {
      data: {
        title: 'ルミナ！に登録できませんでした。',
        content: `ルミナ！の登録件数が上限${FavoriteLimitConstants.favLimitCount}件に達しているので、ルミナ！一覧から登録を確認してください。`,
        okText: 'ルミナ！一覧を確認する',
      },
      cancelable: true,
      contentAlignLeft: true,
      largerSize: true,
    });
  }

  showFavAddedAlert(isLargeBottom = false): void {
    this.showToast('ルミナ！に入れました', isLargeBottom);
  }

  showFavDeletedAlert(isLargeBottom = false): void {
    this.showToast('ルミナ！から削除しました', isLargeBottom);
  }

  /** The numbers of the favourites that the server lists no more. */
  createDropBukkenList(
    cards: readonly FavoriteBukkenItem[],
    favourites: readonly FavoriteEntry[],
  ): string[] {
    return codesOf(favourites).filter((code) => !cards.some(({ cd }) => cd === code));
  }

  createDropComparision(
    rows: readonly FavoriteComparisonRow[],
    favourites: readonly FavoriteEntry[],
  ): string[] {
    return codesOf(favourites).filter((code) => !rows.some(({ BUKKEN_NO }) => BUKKEN_NO === code));
  }

  /** Marks favourites as ended or listed again, and gives up those that ended too long ago. */
  updateFavState(
    favourites: readonly FavoriteEntry[],
    dropped: readonly string[],
  ): FavoriteEntry[] {
    const updateTime = Date.now();
    return favourites
      .filter(
        (favourite) =>
          !favourite.dropFlg ||
          !dropped.includes(favourite.bukkenId) ||
          updateTime - favourite.updateTime <= keptFor,
      )
      .map((favourite) => {
        const dropFlg = dropped.includes(favourite.bukkenId);
        return dropFlg === !!favourite.dropFlg ? favourite : { ...favourite, dropFlg, updateTime };
      });
  }

  /**
   * Adds the ended favourites as they are remembered. One that isn't has a card all the same: it
   * counts, so the user must be able to remove it.
   */
  async addDropFav(
    cards: readonly FavoriteBukkenItem[],
    planId: string,
    favourites: readonly FavoriteEntry[],
  ): Promise<FavoriteBukkenItem[]> {
    const ended = favourites.filter(({ dropFlg }) => dropFlg);
    const codes = this.createDropBukkenList(cards, ended);
    const snapshots = await this.findSnapshots(codes, planId);
    const remembered = codes.map((cd) => {
      const snapshot = snapshots.find(({ bukken_cd }) => bukken_cd === cd);
      return { ...readFavourite(snapshot?.favItem), cd, drop_flg: true };
    });
    return [...cards, ...remembered];
  }

  /** The property numbers by their column in the comparison table, those without one last. */
  createSortComparision(favourites: readonly FavoriteEntry[]): string[] {
    const column = ({ comparsionOrder }: FavoriteEntry) => comparsionOrder || unplaced;
    return codesOf([...favourites].sort((one, other) => column(one) - column(other)));
  }

  /** Adds the rows of ended favourites, and puts all rows into the order of the table. */
  async addDropBukkenComparision(
    rows: readonly FavoriteComparisonRow[],
    planId: string,
    favourites: readonly FavoriteEntry[],
  ): Promise<FavoriteComparisonRow[]> {
    const snapshots = await this.findSnapshots(
      this.createDropComparision(rows, favourites),
      planId,
    );
    const remembered = snapshots.flatMap(({ favComparison, bukken_cd: BUKKEN_NO }) =>
      favComparison ? [withoutOffer({ ...readComparedFavourite(favComparison), BUKKEN_NO })] : [],
    );
    const all = [...rows, ...remembered];
    return this.createSortComparision(favourites).flatMap(
      (code) => all.find(({ BUKKEN_NO }) => BUKKEN_NO === code) ?? [],
    );
  }

  /** Remembers what the lists say about one property. */
  async saveFavForLocalDB(
    cards: readonly FavoriteBukkenItem[],
    rows: readonly FavoriteComparisonRow[],
    bukkenId: string,
    planId: string,
  ): Promise<void> {
    const card = cards.find(({ cd }) => cd === bukkenId);
    const row = rows.find(({ BUKKEN_NO }) => BUKKEN_NO === bukkenId);
    if (card) await this.database.favItemRegist(planId, card, row);
  }

  findFav(bukkenId: string, planId: string): Promise<FavItemEntity | undefined> {
    return this.database.findFavBukkenCd(bukkenId, planId);
  }

  async deleteFav(bukkenId: string, planId: string): Promise<void> {
    await this.database.deleteFavByBukkenId(bukkenId, planId);
  }

  /** One that can't be read counts as forgotten. Earlier versions kept what the server sent, unread. */
  private async findSnapshots(codes: readonly string[], planId: string): Promise<FavItemEntity[]> {
    const found = await Promise.all(
      codes.map((code) => this.findFav(code, planId).catch(() => undefined)),
    );
    return found.filter((snapshot) => !!snapshot);
  }

  private showToast(message: string, isLargeBottom: boolean): void {
    void this.toasts.show({
      message,
      duration: 2000,
      animation: 'liftInFadeOut',
      cssClass: `fav-toast${isLargeBottom ? ' fav-toast--large-bottom' : ''}`,
    });
  }
}

/** An ended listing has no pictures and no price any more. */
const withoutOffer = (row: FavoriteComparisonRow): FavoriteComparisonRow => ({
  ...row,
  drop_flg: true,
  SHASHIN: '',
  MDR: '',
  CHINRYO: '-----',
  KANRIHI: '-',
});
