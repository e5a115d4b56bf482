/*
 * Shows the photos of the room in front, opens them in a viewer, and tells the user once that they
 * can be tapped. The photos are looked up in the deck's state by the number of the room in front,
 * so they change with each swipe. Whether the hint shows depends on a flag in the store, which
 * closing the hint marks.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import type { DetailImage } from '@app/core/model/properties';
import { ModalImageSwiperComponent } from '@app/shared/ui/dialog/image-swiper.modal';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { EmptyStateComponent } from '@app/shared/ui/parts/empty-state.component';
import { FailedStateComponent } from '@app/shared/ui/parts/failed-state.component';
import { GuideBubbleComponent } from '@app/shared/ui/parts/guide-bubble.component';
import { AppSelectors } from '@app/state/app/app.selectors';
import { FlagService } from '@app/state/app/flag.service';
import type { RoomImageEntry } from '../room-list/room-list.reducer';
import { RoomCardsComponent } from './room-cards.component';
import { RoomListPart } from './room-list-part';

/** The display "画像表示": the rooms, and below them all photos of the one in front. */
@Component({
  selector: 'part-image-roomlist',
  imports: [
    EmptyStateComponent,
    FailedStateComponent,
    GuideBubbleComponent,
    IonIcon,
    RoomCardsComponent,
  ],
  templateUrl: './image-roomlist.component.html',
  styleUrls: ['./room-list-part.css', './image-roomlist.component.css'],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PartImageRoomlistComponent extends RoomListPart {
  private readonly modalService = inject(ModalService);
  private readonly flags = inject(FlagService);
  private readonly flag = inject(Store).selectSignal(AppSelectors.getFlag);

  /** The photos of the room in front: none until the request has ended, else one entry. */
  protected get selectRoomImg(): readonly RoomImageEntry[] {
    const bukkenNo = this.deck.roomInFront?.key.bukkenId;
    // Entries are matched by room number, not by position, so the order of roomImgList does not
    // matter.
    const entry = this.deck.state().roomImgList.find((each) => each.bukkenNo === bukkenNo);
    return entry?.imagesLoaded ? [entry] : [];
  }

  /** Whether the user still has to be told that the photos can be tapped. */
  protected get showBukkenImagePopup(): boolean {
    return !this.flag()?.common.bukkenListImageDialogFlag;
  }

  protected closeBukkenImagePopup(): void {
    // Nothing is changed in this component: the getter above reads the same flag from the store,
    // and the hint goes when the mark arrives there.
    this.flags.mark('common', { bukkenListImageDialogFlag: true });
  }

  protected openViewer(url: string, photos: readonly DetailImage[]): void {
    // An empty caption gives way to the description: imgCaption '' with imgDescription 'Kitchen'
    // becomes the caption 'Kitchen'. The viewer gets the whole list as well as the one url.
    const images = photos.map(({ imgUrl, imgCaption, imgDescription }) => ({
      url: imgUrl,
      caption: imgCaption || imgDescription,
    }));
    this.modalService.open(ModalImageSwiperComponent, { data: { url, images } });
  }
}
