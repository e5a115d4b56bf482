import {
  ChangeDetectionStrategy,
  Component,
  computed,
  EventEmitter,
  inject,
  Input,
  Output,
  viewChildren,
} from '@angular/core';
import type { AppType } from '@app/core/model/app-type';
import type { RoomAggregateItem, RoomKey } from '@app/core/model/rooms';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { UpdateAppFlg } from '@app/state/app/app.actions';
import { AppSelectors } from '@app/state/app/app.selectors';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';
import { Store } from '@ngrx/store';
import { GetAllImage } from '../room-list/room-list.actions';
import { getCoupleRoomList } from '../room-list/room-list.selectors';
import { PartDegreeRoomlistComponent } from './degree-roomlist.component';
import { PartImageRoomlistComponent } from './image-roomlist.component';
import { PartLocationRoomlistComponent } from './location-roomlist.component';
import { PartMadoriRoomlistComponent } from './madori-roomlist.component';
import type { RoomListPart } from './room-list-part';

/** Keeps the four displays of one list on the same room, and shows one of them. */
@Component({
  selector: 'room-displays',
  imports: [
    PartDegreeRoomlistComponent,
    PartImageRoomlistComponent,
    PartLocationRoomlistComponent,
    PartMadoriRoomlistComponent,
  ],
  templateUrl: './room-displays.component.html',
  styles: ':host { position: relative; display: block; overflow: hidden }',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RoomDisplaysComponent {
  private readonly store = inject(Store);
  private readonly parts = viewChildren<RoomListPart>('part');

  @Input({ required: true }) rooms: RoomAggregateItem[] = [];
  /** The display to show. */
  @Input() listType?: string | null;

  @Output() readonly lastBukkenEvent = new EventEmitter<void>();
  @Output() readonly goBukkenDetailEvent = new EventEmitter<RoomKey>();
  @Output() readonly clickFavEvent = new EventEmitter<RoomKey>();
  @Output() readonly showConcordanceRateHelp = new EventEmitter<void>();

  /** The room in front. */
  protected roomIndex = 0;

  protected readonly plan = this.store.selectSignal(AppSearchSelectors.getPlan);
  protected readonly images = this.store.selectSignal(getCoupleRoomList);
  protected readonly flag = this.store.selectSignal(AppSelectors.getFlag);
  protected readonly inquired = this.store.selectSignal(AppSelectors.getInquiryIds);
  protected readonly isDarkMode = this.store.selectSignal(AppSelectors.getdarkModeFlg);
  protected readonly isCouplingEnabled = this.store.selectSignal(AppSelectors.isCouplingEnabled());
  protected readonly partnerTitle = this.store.selectSignal(AppSelectors.getCouplingPartnerTitle());
  protected readonly partners = this.store.selectSignal(
    CouplingSelectors.getCouplingPartners({ appType: appType as AppType }),
  );
  protected readonly favourites = computed(
    () =>
      new Set(
        this.plan().favId.flatMap(({ bukkenId, roomId, tatemonoId }) =>
          roomId && tatemonoId ? [tatemonoId + roomId, bukkenId] : [bukkenId],
        ),
      ),
  );

  /** Brings the hidden displays to the room in front, so that any of them can take over. */
  setPartIndex(): void {
    this.parts()
      .filter((part) => part.isHidden)
      .forEach((part) => part.setIndex(this.roomIndex));
  }

  /** Photos are fetched once for each room that comes to the front. */
  protected setRoomIndex({ index }: { index: number }): void {
    this.roomIndex = Math.max(Math.round(index), 0);
    const bukkenId = this.rooms[this.roomIndex]?.roomInfo.cd;
    const isKnown = this.images().roomImgList.some(({ bukkenNo }) => bukkenNo === bukkenId);
    if (bukkenId && !isKnown) {
      this.store.dispatch(GetAllImage({ payload: { bukkenId, search: this.plan() } }));
    }
  }

  /** The explanation of the photos has done its duty. */
  protected setBukkenImagePopupFlag(): void {
    const flag = this.flag()!;
    const common = { ...flag.common, bukkenListImageDialogFlag: true };
    this.store.dispatch(UpdateAppFlg({ payload: { flag: { ...flag, common } } }));
  }
}
