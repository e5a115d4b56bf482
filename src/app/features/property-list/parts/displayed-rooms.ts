/*
 * Holds what the cards and rows of one list have in common, so that they need not pass it to each
 * other. The owner fills in the rooms, a swipe moves the index, and the subjects carry taps back
 * to the owner. Favourites, visits and inquiries are not kept here but read from the store, so a
 * mark follows the store by itself.
 */
import { computed, inject, Injectable } from '@angular/core';
import type { AppType } from '@app/core/model/app-type';
import type { RoomAggregateItem, RoomKey } from '@app/core/model/rooms';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { AppSelectors } from '@app/state/app/app.selectors';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';
import { Store } from '@ngrx/store';
import { Subject } from 'rxjs';
import { GetAllImage } from '../room-list/room-list.actions';
import { getCoupleRoomList } from '../room-list/room-list.selectors';

/** The list as all its displays share it: the rooms, the one in front, and the user's marks. */
@Injectable()
export class DisplayedRooms {
  private readonly store = inject(Store);
  private readonly plan = this.store.selectSignal(AppSearchSelectors.getPlan);
  private readonly inquired = this.store.selectSignal(AppSelectors.getInquiryIds);
  private readonly partnerTitle = this.store.selectSignal(AppSelectors.getCouplingPartnerTitle());

  readonly isDarkMode = this.store.selectSignal(AppSelectors.getdarkModeFlg);
  readonly isCouplingEnabled = this.store.selectSignal(AppSelectors.isCouplingEnabled());
  /** The names of the two, while the mode is paired. */
  readonly partners = this.store.selectSignal(
    CouplingSelectors.getCouplingPartners({ appType: appType as AppType }),
  );
  /** What the store knows beside the rooms, such as their photos. */
  readonly state = this.store.selectSignal(getCoupleRoomList);

  /**
   * Plain fields and no signals: a computed would not notice their change, which is why the room
   * in front is a getter.
   */
  rooms: RoomAggregateItem[] = [];
  roomIndex = 0;

  /** The user has come to the end of a full page. */
  readonly lastBukkenEvent = new Subject<void>();
  readonly goBukkenDetailEvent = new Subject<RoomKey>();
  readonly clickFavEvent = new Subject<RoomKey>();
  readonly showConcordanceRateHelp = new Subject<void>();

  /**
   * A favourite can be found by its building and room joined, or by its own number. One with
   * bukkenId 'b7', tatemonoId 'T1' and roomId '02' gives 'T102' and 'b7'; without a room or a
   * building only 'b7' is left.
   */
  private readonly favouriteIds = computed(
    () =>
      new Set(
        this.plan().favId.flatMap(({ bukkenId, roomId, tatemonoId }) =>
          roomId && tatemonoId ? [tatemonoId + roomId, bukkenId] : [bukkenId],
        ),
      ),
  );
  private readonly visitedIds = computed(
    () => new Set(this.plan().visitedId.flatMap(({ roomId, tatemonoId }) => [roomId, tatemonoId])),
  );

  /**
   * Undefined while the list is empty or the index lies beyond its end.
   */
  get roomInFront(): RoomAggregateItem | undefined {
    return this.rooms[this.roomIndex];
  }

  /**
   * A pair without a name of one's own gives an empty text; あなた stands only where there is no
   * pair.
   */
  get ownName(): string {
    const partners = this.partners();
    return partners ? (partners.self?.name ?? '') : 'あなた';
  }

  /**
   * An empty name counts as missing too, and gives way to the title from the store.
   */
  get partnerName(): string {
    return this.partners()?.partner?.name || this.partnerTitle();
  }

  /** Photos are fetched once for each room that comes to the front. */
  setRoomIndex(index: number): void {
    // A position between two cards goes to the nearer one, 1.6 to 2, and one before the start to
    // 0. There is no upper limit here.
    this.roomIndex = Math.max(Math.round(index), 0);
    const bukkenId = this.roomInFront?.roomInfo.cd;
    // An entry for the room is enough to count as known, whatever it holds.
    const isKnown = this.state().roomImgList.some(({ bukkenNo }) => bukkenNo === bukkenId);
    if (bukkenId && !isKnown) {
      this.store.dispatch(GetAllImage({ payload: { bukkenId, search: this.plan() } }));
    }
  }

  /**
   * Either match will do, so a favourite stored without its room is still found by the number.
   */
  isFavourite({ roomId, roomInfo, tatemonoInfo }: RoomAggregateItem): boolean {
    const ids = this.favouriteIds();
    return ids.has(tatemonoInfo.tatemonoId + roomId) || ids.has(roomInfo.cd);
  }

  isVisited({ roomId, tatemonoInfo }: RoomAggregateItem): boolean {
    return this.visitedIds().has(roomId) && this.visitedIds().has(tatemonoInfo.tatemonoId);
  }

  isInquired({ roomInfo }: RoomAggregateItem): boolean {
    return !!this.inquired()?.some(({ bukkenId }) => bukkenId === roomInfo.cd);
  }
}
