import { Directive, EventEmitter, Input, Output, viewChild } from '@angular/core';
import type { CouplingPartners } from '@app/core/model/coupling';
import type { RoomAggregateItem, RoomKey } from '@app/core/model/rooms';
import { RoomCarouselComponent } from '../carousel/room-carousel.component';

/**
 * What all displays of the room list have in common. The page keeps them side by side over one
 * list and hides all but one, so that a change of display shows the same room at once.
 */
@Directive({ host: { '[class.hidden-part]': 'isHidden' } })
export abstract class RoomListPart {
  private readonly carousel = viewChild.required(RoomCarouselComponent);

  @Input() isHidden = false;
  @Input() isCouplingEnabled = false;
  /** The names of the two, while the mode is paired. */
  @Input() couplingPartners?: CouplingPartners | null = null;
  /** How the partner is called without a name. */
  @Input() partnerTitle = '';
  @Input() isDarkMode = false;
  /** Property numbers, and building ids followed by room ids. */
  @Input() favObject: ReadonlySet<string> = new Set();

  /** The index of the room in front. */
  @Output() readonly swipeEvent = new EventEmitter<{ index: number }>();
  /** The user has come to the end of a full page. */
  @Output() readonly lastBukkenEvent = new EventEmitter<void>();
  @Output() readonly goBukkenDetailEvent = new EventEmitter<RoomKey>();
  @Output() readonly clickFavEvent = new EventEmitter<RoomKey>();
  @Output() readonly showConcordanceRateHelp = new EventEmitter<void>();

  protected roomList?: RoomAggregateItem[];
  protected initialSlide = 0;
  private visitedObject: ReadonlySet<string> = new Set();
  private inquiryObject: ReadonlySet<string> = new Set();

  /** What is absent changes nothing; an empty list is a list. */
  @Input() set setRoomList(rooms: RoomAggregateItem[] | null | undefined) {
    this.roomList = rooms ?? this.roomList;
  }

  @Input() set setSelectBukken(index: number | null) {
    this.initialSlide = index ?? this.initialSlide;
  }

  @Input() set setVisitedList(rooms: readonly RoomKey[] | null | undefined) {
    this.visitedObject = idsOf(rooms ?? []);
  }

  @Input() set setInquiryBukkenIds(rooms: readonly RoomKey[] | null | undefined) {
    if (rooms) this.inquiryObject = idsOf(rooms);
  }

  /** The room that the page last named. */
  protected get selectRoom(): RoomAggregateItem | undefined {
    return this.roomList?.[this.initialSlide];
  }

  get ownName(): string {
    return this.couplingPartners ? (this.couplingPartners.self?.name ?? '') : 'あなた';
  }

  get partnerName(): string {
    return this.couplingPartners?.partner?.name || this.partnerTitle;
  }

  setIndex(index: number): void {
    this.carousel().setIndex(index);
  }

  resetRoomList(): void {
    this.roomList = [];
    this.carousel().resetRoomList();
  }

  isFavourite({ roomId, roomInfo, tatemonoInfo }: RoomAggregateItem): boolean {
    return this.favObject.has(tatemonoInfo.tatemonoId + roomId) || this.favObject.has(roomInfo.cd);
  }

  isVisited({ roomId, tatemonoInfo }: RoomAggregateItem): boolean {
    return this.visitedObject.has(roomId) && this.visitedObject.has(tatemonoInfo.tatemonoId);
  }

  isInquired({ roomInfo }: RoomAggregateItem): boolean {
    return this.inquiryObject.has(roomInfo.cd);
  }
}

const idsOf = (rooms: readonly RoomKey[]): ReadonlySet<string> =>
  new Set(rooms.flatMap(({ bukkenId, roomId, tatemonoId }) => [bukkenId, roomId, tatemonoId]));

export const keyOf = ({ roomId, roomInfo, tatemonoInfo }: RoomAggregateItem): RoomKey => ({
  bukkenId: roomInfo.cd,
  roomId,
  tatemonoId: tatemonoInfo.tatemonoId,
});
