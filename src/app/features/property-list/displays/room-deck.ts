import { inject, Injectable, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { Subject } from 'rxjs';
import type { RoomKey } from '@app/core/model/rooms';
import type { ListedRoom } from '@app/features/rooms/room-summary';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { GetAllImage } from '../room-list/room-list.actions';
import { getCoupleRoomList } from '../room-list/room-list.selectors';

/** The rooms as a row of cards, which all displays share: the same one is in front in each. */
@Injectable()
export class RoomDeck {
  private readonly store = inject(Store);
  private readonly plan = this.store.selectSignal(AppSearchSelectors.getPlan);

  /** What the store knows beside the rooms, such as their photos. */
  readonly state = this.store.selectSignal(getCoupleRoomList);

  private readonly listed = signal<readonly ListedRoom[]>([]);
  readonly rooms = this.listed.asReadonly();
  roomIndex = 0;

  /** The user has come to the end of a full page. */
  readonly lastBukkenEvent = new Subject<void>();
  readonly goBukkenDetailEvent = new Subject<RoomKey>();
  readonly clickFavEvent = new Subject<RoomKey>();

  get roomInFront(): ListedRoom | undefined {
    return this.rooms()[this.roomIndex];
  }

  /** What follows on an empty list starts at its first room. */
  setRooms(rooms: readonly ListedRoom[]): void {
    this.listed.set(rooms);
    if (!rooms.length) this.roomIndex = 0;
  }

  setRoomIndex(index: number): void {
    this.roomIndex = Math.max(Math.round(index), 0);
    // In a task of its own: the card that comes in must not wait for it.
    setTimeout(() => this.loadPhotos());
  }

  /** Photos are fetched once for each room that comes to the front, or again when they failed. */
  loadPhotos(): void {
    const bukkenId = this.roomInFront?.key.bukkenId;
    const isKnown = this.state().roomImgList.some(
      ({ bukkenNo, failed }) => bukkenNo === bukkenId && !failed,
    );
    if (bukkenId && !isKnown) {
      this.store.dispatch(GetAllImage({ payload: { bukkenId, search: this.plan() } }));
    }
  }
}
