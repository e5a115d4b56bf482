/*
 * Shows pictures in a Swiper that is built once, after the template has rendered the container and
 * its buttons. The Swiper runs outside Angular's zone and comes back into it only to report the
 * slide, which lands in `position`. A tap hands the pictures, the tapped place and the Swiper
 * itself to the modal.
 */
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  NgZone,
  type OnDestroy,
  signal,
  viewChild,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import Swiper from 'swiper';
import { Navigation } from 'swiper/modules';
import { type ImageSwiperData, ModalImageSwiperComponent } from '../dialog/image-swiper.modal';
import { ModalService } from '../dialog/modal.service';
import { easySwipes } from './easy-swipes';

/** Pictures to swipe through at the top of a page. A tap shows them over the whole screen. */
@Component({
  selector: 'picture-carousel',
  imports: [IonIcon],
  templateUrl: './picture-carousel.component.html',
  styleUrl: './picture-carousel.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PictureCarouselComponent implements OnDestroy {
  private readonly zone = inject(NgZone);
  private readonly modals = inject(ModalService);

  readonly pictures = input.required<NonNullable<ImageSwiperData['images']>>();
  /** What the pictures show, for those who don't see them. */
  readonly alt = input.required<string>();
  /** Stands there when there are none. */
  readonly noImage = input<string>();

  private readonly carousel = viewChild<ElementRef<HTMLElement>>('carousel');
  private readonly previous = viewChild<ElementRef<HTMLElement>>('previous');
  private readonly next = viewChild<ElementRef<HTMLElement>>('next');
  /**
   * Stays undefined until the elements are there, so whoever uses it must allow for that.
   */
  private swiper?: Swiper;
  protected readonly position = signal(0);

  constructor() {
    // Runs again when one of the view queries it has read changes, so elements that appear later
    // still get their carousel. The check for an existing one keeps it from being built twice.
    afterRenderEffect(() => {
      const container = this.carousel()?.nativeElement;
      if (container && this.next() && !this.swiper) this.create(container);
    });
  }

  ngOnDestroy(): void {
    this.swiper?.destroy();
  }

  protected openImagesModal(position: number): void {
    this.modals.open(ModalImageSwiperComponent, {
      data: { images: this.pictures(), initialIdx: position, dependantSwiper: this.swiper },
    });
  }

  /**
   * Expects both buttons to be rendered; the effect has looked only for the next one.
   */
  private create(container: HTMLElement): void {
    // Listeners added in here don't set off change detection, so a moving finger doesn't have the
    // app checked at every step.
    this.swiper = this.zone.runOutsideAngular(
      () =>
        new Swiper(container, {
          ...easySwipes,
          modules: [Navigation],
          navigation: {
            prevEl: this.previous()!.nativeElement,
            nextEl: this.next()!.nativeElement,
          },
          on: {
            // Back into the zone, so that Angular notices the new position and draws it.
            slideChange: ({ activeIndex }) => this.zone.run(() => this.position.set(activeIndex)),
          },
        }),
    );
  }
}
