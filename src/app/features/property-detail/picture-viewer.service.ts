import { inject, Injectable } from '@angular/core';
import type { DetailImage } from '@app/core/model/properties';
import {
  type ImageSwiperData,
  ModalImageSwiperComponent,
} from '@app/shared/ui/dialog/image-swiper.modal';
import { ModalService } from '@app/shared/ui/dialog/modal.service';

type Caption = Pick<DetailImage, 'imgCaption' | 'imgDescription'>;

const captionOf = ({ imgCaption, imgDescription }: Partial<Caption> = {}): string =>
  imgCaption || imgDescription || '';

/** A property's pictures with what stands below each. */
export const toViewerPictures = (pictures: readonly DetailImage[]) =>
  pictures.map((picture) => ({ url: picture.imgUrl, caption: captionOf(picture) }));

/** Shows a property's pictures over the whole screen. */
@Injectable({ providedIn: 'root' })
export class PictureViewer {
  private readonly modals = inject(ModalService);

  /** Opens on the picture at `position`. A carousel of the page stays on the same picture. */
  open(
    pictures: readonly DetailImage[],
    position: number,
    dependantSwiper?: ImageSwiperData['dependantSwiper'],
  ): void {
    this.modals.open(ModalImageSwiperComponent, {
      data: { images: toViewerPictures(pictures), initialIdx: position, dependantSwiper },
    });
  }

  openSingle(url: string, caption: string): void {
    this.modals.open(ModalImageSwiperComponent, { data: { images: [{ url, caption }], url } });
  }

  /** Those that were sent in a talk. Old ones may have left the listing since. */
  openSent(
    urls: readonly string[],
    initialIdx: number,
    showCount: boolean,
    pictures: readonly DetailImage[],
  ): void {
    const images = urls.map((url) => ({
      url,
      caption: captionOf(pictures.find(({ imgUrl }) => imgUrl === url)),
    }));
    this.modals.open(ModalImageSwiperComponent, { data: { images, initialIdx, showCount } });
  }
}
