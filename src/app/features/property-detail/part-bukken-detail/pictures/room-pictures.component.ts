/*
 * Feeds the carousel at the top of the page from `DetailRoom` and lays the mark for new
 * properties, the loading sign and the panorama buttons over it. While the list is empty,
 * `imagesLoaded()` decides between the loading sign and the picture that stands for none.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { PartLoadingComponent } from '@app/shared/ui/parts/loading.component';
import { PictureCarouselComponent } from '@app/shared/ui/parts/picture-carousel.component';
import { DetailRoom } from '../../page/detail-room.service';
import { toViewerPictures } from '../../picture-viewer.service';
import { PanoramasComponent } from './panoramas.component';

/** The property's pictures to swipe through, at the top of its page. */
@Component({
  selector: 'room-pictures',
  imports: [PanoramasComponent, PartLoadingComponent, PictureCarouselComponent],
  template: `
    @if (room.detail(); as detail) {
      <picture-carousel
        alt="物件画像"
        [pictures]="pictures()"
        [noImage]="room.imagesLoaded() ? detail.noImgUrl : undefined"
      >
        @if (detail.newmark) {
          <img class="new" src="assets/common/img/common-parts/icon_new.svg" alt="NEW" />
        }
        @if (!pictures().length && !room.imagesLoaded()) {
          <part-loading />
        }
        <room-panoramas [panorama]="detail.panorama" />
      </picture-carousel>
    }
  `,
  styles: `
    .new {
      position: absolute;
      z-index: 2;
      top: var(--space-m);
      left: var(--space-m);
      height: 24px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RoomPicturesComponent {
  protected readonly room = inject(DetailRoom);
  /**
   * Gives an empty list while there is no property. Being computed, it hands the carousel the same
   * array until the property changes, not a new one at each check.
   */
  protected readonly pictures = computed(() => toViewerPictures(this.room.detail()?.imgAll ?? []));
}
