import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  Output,
} from '@angular/core';
import type { DetailImage } from '@app/core/model/properties';
import { ModalImageSwiperComponent } from '@app/shared/ui/dialog/image-swiper.modal';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { IonIcon } from '@ionic/angular';
import { CardDirective } from '../carousel/card.directive';
import { RoomCarouselComponent } from '../carousel/room-carousel.component';
import type { RoomImageEntry } from '../room-list/room-list.reducer';
import { RoomCardComponent } from './room-card.component';
import { RoomListPart } from './room-list-part';

/** The display "画像表示": the rooms, and below them all photos of the one in front. */
@Component({
  selector: 'part-image-roomlist',
  imports: [CardDirective, IonIcon, RoomCardComponent, RoomCarouselComponent],
  templateUrl: './image-roomlist.component.html',
  styleUrls: ['./room-list-part.css', './image-roomlist.component.css'],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PartImageRoomlistComponent extends RoomListPart {
  private readonly modalService = inject(ModalService);

  /** Whether the user still has to be told that the photos can be tapped. */
  @Input() showBukkenImagePopup = false;
  @Output() readonly bukkenImagePopupClosed = new EventEmitter<void>();

  private roomImgList: readonly RoomImageEntry[] = [];

  @Input() set setRoomImgList(entries: readonly RoomImageEntry[] | null | undefined) {
    this.roomImgList = entries ?? this.roomImgList;
  }

  /** The photos of the room in front: none until they have been asked for, else one entry. */
  protected get selectRoomImg(): readonly RoomImageEntry[] {
    const bukkenNo = this.selectRoom?.roomInfo.cd;
    const entry = this.roomImgList.find((each) => each.bukkenNo === bukkenNo);
    return entry ? [entry] : [];
  }

  protected openViewer(url: string, photos: readonly DetailImage[]): void {
    const images = photos.map(({ imgUrl, imgCaption, imgDescription }) => ({
      url: imgUrl,
      caption: imgCaption || imgDescription,
    }));
    this.modalService.open(ModalImageSwiperComponent, { data: { url, images } });
  }
}
