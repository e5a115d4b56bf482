/*
 * Sends the analytics of the property list and of the menus above it. Both services build their
 * events from a shared base, which fixes the category and leaves action and label to each field.
 * The list names its page after the current display and adds the dimensions of the search plan to
 * its page view, while the menus have one fixed page name and send no dimensions. Two tables at
 * the end translate a choice in a menu into the name of the event that counts it.
 */
import { Injectable } from '@angular/core';
import type { BukkenListSortKey, BukkenListTypeKey } from '@app/core/constants/property-list';
import type { SearchPlan } from '@app/core/model/search-plan';
import { PageGaService } from '@app/state/tracking/page-ga.service';
import { planDimensions } from './plan-dimensions';

/**
 * Serves both as the category of the events and as the start of the page names, so a change here
 * moves both in the reports.
 */
const list = '物件一覧';
const displays: Readonly<Record<string, string>> = {
  madori: '間取り図',
  syozaiti: '所在地',
  gattido: '合致度',
  gazou: '画像',
  map: '地図',
  tatemono: '物件',
};

abstract class ListGaService extends PageGaService {
  /**
   * Returns a function instead of sending at once, so that a subclass can declare an event as a
   * field. The arrow function keeps its this, and the field can be handed on as a callback.
   */
  protected eventOf(action: string, label: string) {
    return (): void => this.sendEvent(list, action, label);
  }
}

/** Analytics of the property list in all its displays. */
@Injectable({ providedIn: 'root' })
export class BukkenListGaService extends ListGaService {
  readonly setEventIchiran = this.eventOf('切り替え', '一覧表示');
  readonly setEventSort = this.eventOf('切り替え', 'ソート');
  readonly setEventPlanCheck = this.eventOf('遷移', 'プラン確認');
  readonly setEventFavAdd = this.eventOf('お気に入り追加', 'お気に入り追加');

  setScreen(listType?: string | null): void {
    // "map" gives 物件一覧_地図. Null, undefined or a type that is not in the table falls back to the
    // plain name of the list.
    const display = displays[listType ?? ''];
    this.setPage(display ? `${list}_${display}` : list);
  }

  /** A page view that tells what the plan looks for and what it found. */
  setCustomDimension(
    sortName: string | undefined,
    roomCount: string | number | null,
    plan: SearchPlan,
  ): void {
    // Number turns a count given as text into a number, "12" into 12, and null into 0. The
    // dimensions of the plan are spread last and would win over a key of the same name above them.
    this.sendPageView({
      dimension4: Number(roomCount),
      dimension61: sortName,
      ...planDimensions(plan, appType),
    });
  }
}

/** Analytics of the menus that lie over the list. */
@Injectable({ providedIn: 'root' })
export class BukkenListOverlayGaService extends ListGaService {
  readonly setEventGattidoSort = this.eventOf('ソート', '合致度順');
  readonly setEventLow = this.eventOf('ソート', '賃料が安い順');
  readonly setEventHigh = this.eventOf('ソート', '賃料が高い順');
  readonly setEventMenseki = this.eventOf('ソート', '面積が広い順');
  // The list itself says "築年月".
  readonly setEventChikunen = this.eventOf('ソート', '築年数が浅い順');
  readonly setEventNew = this.eventOf('ソート', '新着順');

  /**
   * These labels end in 表示 and are separate from the names in displays, which go into the page
   * name.
   */
  readonly setEventMadori = this.eventOf('表示切替', '間取り図表示');
  readonly setEventShozaichi = this.eventOf('表示切替', '所在地表示');
  readonly setEventGattidoSelect = this.eventOf('表示切替', '合致度表示');
  readonly setEventGazou = this.eventOf('表示切替', '画像表示');
  readonly setEventMap = this.eventOf('表示切替', '地図表示');
  readonly setEventBuild = this.eventOf('表示切替', '物件表示');

  setScreen(): void {
    this.setPage(`${list}_オーバーレイ`);
  }

  /**
   * Has the name of the list's method but takes no plan, so this page view carries no dimensions.
   */
  setCustomDimension(): void {
    this.sendPageView();
  }
}

/**
 * Picks the names from the class itself. An event that is renamed there without its entry in the
 * tables below no longer compiles, nor does a table that lacks one of the keys.
 */
type OverlayEvent = Extract<keyof BukkenListOverlayGaService, `setEvent${string}`>;

/** By which event each choice in the menus is counted. */
export const sortEvents: Readonly<Record<BukkenListSortKey, OverlayEvent>> = {
  gattidoAsc: 'setEventGattidoSort',
  kakakuAsc: 'setEventLow',
  kakakuDesc: 'setEventHigh',
  mensekiDesc: 'setEventMenseki',
  chikunenAsc: 'setEventChikunen',
  newDesc: 'setEventNew',
};
/**
 * Holds names, not functions, so a caller needs an instance of BukkenListOverlayGaService to send
 * the event.
 */
export const displayEvents: Readonly<Record<BukkenListTypeKey, OverlayEvent>> = {
  madori: 'setEventMadori',
  syozaiti: 'setEventShozaichi',
  gattido: 'setEventGattidoSelect',
  gazou: 'setEventGazou',
  map: 'setEventMap',
  tatemono: 'setEventBuild',
};
