import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  type OnDestroy,
  signal,
  viewChild,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import Swiper from 'swiper';
import { Keyboard, Navigation, Zoom } from 'swiper/modules';
import { easySwipes } from '../parts/easy-swipes';
import { DialogComponent } from './dialog.component';
import { ModalConfig } from './modal-config';
import { ModalRef } from './modal-ref';

export interface ImageSwiperData {
  images?: readonly { url: string; caption?: string | null }[];
  /** The picture to open on: by its position, or else by its address. */
  initialIdx?: number | null;
  url?: string;
  /** Whether the position stands above the picture; it does by default. */
  showCount?: boolean;
  /** The carousel of the page below, which stays on the same picture. */
  dependantSwiper?: { slideTo(position: number): unknown } | null;
}

/** How long the carousel may take to stand still on its first picture. */
const settlingTime = 2000;

/** Pictures one at a time over the whole screen, to swipe through and to zoom into. */
@Component({
  selector: 'modal-image-swiper',
  imports: [DialogComponent, IonIcon],
  templateUrl: './image-swiper.modal.html',
  styleUrl: './image-swiper.modal.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ModalImageSwiperComponent implements AfterViewInit, OnDestroy {
  readonly config: ModalConfig<ImageSwiperData> = inject(ModalConfig);
  private readonly ref: ModalRef<void> = inject(ModalRef);
  private readonly carousel = viewChild<ElementRef<HTMLElement>>('carousel');
  private readonly previous = viewChild<ElementRef<HTMLElement>>('previous');
  private readonly next = viewChild<ElementRef<HTMLElement>>('next');
  private swiper?: Swiper;
  private settling?: ReturnType<typeof setTimeout>;

  protected readonly data = this.config.data;
  protected readonly images: NonNullable<ImageSwiperData['images']> = this.data.images ?? [];
  private readonly start =
    this.data.initialIdx ?? this.images.findIndex(({ url }) => url === this.data.url);
  protected readonly position = signal(this.start);
  /** Until the carousel stands still, the first picture would flash past another one. */
  protected readonly settled = signal(false);

  constructor() {
    if (this.start >= 0) {
      this.data.dependantSwiper?.slideTo(this.start);
    }
  }

  ngAfterViewInit(): void {
    if (!this.carousel()) {
      // Nothing to show. The one who opened the viewer can listen only after this call.
      queueMicrotask(() => this.ref.close());
      return;
    }
    this.swiper = new Swiper(this.carousel()!.nativeElement, {
      ...easySwipes,
      modules: [Keyboard, Navigation, Zoom],
      initialSlide: this.start,
      zoom: true,
      // Whoever begins there to move a picture that is zoomed would lose it.
      noSwipingSelector: '.swiper:has(.swiper-slide-zoomed) .arrow',
      keyboard: true,
      navigation: {
        prevEl: this.previous()!.nativeElement,
        nextEl: this.next()!.nativeElement,
      },
      on: { slideChange: ({ activeIndex }) => this.onSlideChange(activeIndex) },
    });
    this.settling = setTimeout(() => this.settled.set(true), settlingTime);
  }

  ngOnDestroy(): void {
    clearTimeout(this.settling);
    this.onPrehide();
  }

  /** Without its carousel the viewer leaves as one still picture. */
  protected onPrehide(): void {
    this.swiper?.destroy(true, false);
    this.swiper = undefined;
  }

  /** Two fingers zoom, and the carousel must not follow the first of them. */
  protected onTouches({ touches }: TouchEvent): void {
    if (!this.swiper) return;
    // A thumb that rests beside the pictures isn't one of them.
    const isOnPictures = ({ target }: Touch) => this.swiper!.el.contains(target as Node);
    this.swiper.allowTouchMove = Array.from(touches).filter(isOnPictures).length < 2;
    if (this.swiper.allowTouchMove) return;
    // It may have followed that one already.
    this.swiper.swipeDirection = undefined;
    this.swiper.slideReset();
  }

  private onSlideChange(position: number): void {
    this.position.set(position);
    this.data.dependantSwiper?.slideTo(position);
  }
}
