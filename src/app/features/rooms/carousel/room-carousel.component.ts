import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  ChangeDetectorRef,
  Component,
  ElementRef,
  inject,
  input,
  NgZone,
  type OnChanges,
  type OnDestroy,
  output,
  signal,
  type TemplateRef,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import Swiper from 'swiper';
import { EffectCoverflow, Mousewheel, Virtual } from 'swiper/modules';
import { isFocusedByKey } from '@app/navigation/focused-element';
import { easySwipes } from '@app/shared/ui/parts/easy-swipes';

/** Rooms that one request brings: a list that is no multiple of it has no further page. */
const pageSize = 20;

/**
 * The card in front and its neighbours. One that leaves on one side comes back on the other with its
 * new item, since making a card takes longer than a frame lasts.
 */
const cardsDrawn = 3;

/** The cards that are drawn: the one in front and its neighbours. */
interface DrawnCards {
  slides: unknown[];
  /** The indexes of the first and of the last card in the whole list. */
  from: number;
  to: number;
  /** Where the first card lies. */
  offset: number | null;
}

/**
 * A row of cards to swipe through, however long the list is. The list comes with the card:
 *
 *     <room-carousel (swipeEvent)="…"><room-card *card="let room of rooms" [room]="room" /></room-carousel>
 */
@Component({
  selector: 'room-carousel',
  imports: [NgTemplateOutlet],
  templateUrl: './room-carousel.component.html',
  styleUrl: './room-carousel.component.css',
  // The shadows on the cards are elements of the carousel library.
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RoomCarouselComponent implements OnChanges, OnDestroy {
  private readonly changeDetector = inject(ChangeDetectorRef);
  private readonly zone = inject(NgZone);
  private readonly container = viewChild.required<ElementRef<HTMLElement>>('container');

  /** How many cards fit side by side, on the narrowest phones and on all others. */
  readonly cardsInView = input<readonly [narrow: number, usual: number]>([1.1, 1.2]);
  readonly spaceBetween = input(10);
  /** How many cards there are on all pages, where that is known. */
  readonly total = input(0);
  /** The card to have in front, beside what the user swipes to. */
  readonly index = input(0);
  /** A hidden carousel takes new lists, but reports nothing and moves only when it is shown. */
  readonly isHidden = input(false);

  /** The index of the card in front, whenever other cards are drawn. */
  readonly swipeEvent = output<{
    index: number;
  }>();
  /** The last card is in front, and there may be a further page. */
  readonly lastBukkenEvent = output<void>();

  protected drawn: DrawnCards = { slides: [], from: 0, to: 0, offset: null };
  protected card?: TemplateRef<unknown>;
  protected readonly cardsDrawn = cardsDrawn;
  /** The card to begin with: it shows before its neighbours are made. */
  protected firstCard?: number = 0;

  /** While keys lead the focus here, they pass the neighbours by, which are hardly in sight. */
  protected readonly isLedByKeys = signal(false);

  private items: readonly unknown[] = [];
  private swiper?: Swiper;
  private isDestroyed = false;

  ngOnChanges(): void {
    // Moving draws other cards, which the page's own drawing wouldn't allow.
    if (!this.isHidden()) queueMicrotask(() => this.follow());
  }

  /** Takes a list; each new one that follows on an empty one starts at its first card. */
  setItems(items: readonly unknown[], card: TemplateRef<unknown>): void {
    this.items = items;
    this.card = card;
    queueMicrotask(() => {
      if (this.isDestroyed || items !== this.items) return;
      if (!this.swiper) this.create();
      else if (items.length) this.refill(this.swiper);
      else this.swiper.virtual.removeAllSlides();
    });
  }

  ngOnDestroy(): void {
    this.isDestroyed = true;
    this.swiper?.destroy();
  }

  protected get front(): number {
    return this.swiper?.activeIndex ?? 0;
  }

  protected onFocus(position: number): void {
    this.isLedByKeys.set(isFocusedByKey());
    if (this.isLedByKeys() && position !== this.front) this.focusFront();
  }

  /** Keys turn to the next card, or to the one before. */
  protected turn(step: 1 | -1): void {
    this.swiper?.slideTo(this.front + step);
    this.focusFront();
  }

  private focusFront(): void {
    this.changeDetector.detectChanges();
    const front = `[data-swiper-slide-index="${this.front}"]`;
    this.container()
      .nativeElement.querySelector<HTMLElement>(front)
      ?.focus({ preventScroll: true });
  }

  private follow(): void {
    const index = this.index();
    if (this.isDestroyed || !this.swiper || this.swiper.activeIndex === index) return;
    this.swiper.slideTo(index, 0);
  }

  private refill(swiper: Swiper): void {
    const { length } = swiper.virtual.slides;
    swiper.virtual.slides = [...this.items];
    swiper.virtual.update(true);
    // An update would end the swipe during which match degrees or further rooms may come.
    if (length && length <= this.items.length) swiper.setTranslate(swiper.translate);
    else swiper.update();
  }

  private create(): void {
    const [narrow, usual] = this.cardsInView();
    // A finger on the cards moves them many times a second, which is no news for the rest of the app.
    this.swiper = this.zone.runOutsideAngular(
      () =>
        new Swiper(this.container().nativeElement, {
          ...easySwipes,
          // In this order, so that the effect finds the cards that have just been drawn.
          modules: [Virtual, EffectCoverflow, Mousewheel],
          slidesPerView: narrow,
          spaceBetween: this.spaceBetween(),
          centeredSlides: true,
          initialSlide: this.index(),
          // A wheel that is turned down scrolls the page.
          mousewheel: { forceToAxis: true },
          effect: 'coverflow',
          coverflowEffect: { rotate: 0, stretch: -10, depth: 100, modifier: 1, slideShadows: true },
          breakpoints: {
            360: { slidesPerView: usual, coverflowEffect: { stretch: -20 } },
            768: { slidesPerView: 1.7, coverflowEffect: { stretch: -50 } },
          },
          virtual: {
            enabled: true,
            slides: [...this.items],
            renderExternal: (cards: DrawnCards) => this.draw(cards),
          },
          on: {
            // With two cards a swipe draws no other ones, so it has to be told here.
            slideChange: ({ activeIndex }) => {
              if (this.items.length === 2) this.report(activeIndex);
            },
            touchStart: () => this.isLedByKeys.set(false),
          },
        }),
    );
  }

  private draw(cards: DrawnCards): void {
    this.drawn = cards;
    const index = this.indexInFront(cards);
    if (this.firstCard !== undefined && cards.slides.length) {
      this.firstCard = index;
      this.zone.runOutsideAngular(() =>
        requestAnimationFrame(() => setTimeout(() => this.drawNeighbours())),
      );
    }
    this.changeDetector.detectChanges();
    this.report(index);
  }

  private drawNeighbours(): void {
    if (this.isDestroyed) return;
    this.firstCard = undefined;
    this.changeDetector.detectChanges();
  }

  private indexInFront({ from, to }: DrawnCards): number {
    // Of two cards both are drawn whichever is in front, else there is a neighbour on each side.
    if (this.items.length === 2) return this.swiper?.activeIndex ?? Math.min(this.index(), 1);
    return to === this.items.length - 1 && from + 1 === to ? to : to - 1;
  }

  private report(index: number): void {
    if (this.isHidden()) return;
    this.zone.run(() => {
      const { length } = this.items;
      // A page may have lost a card on its way.
      const mayGrow = length % pageSize === 0 || length < this.total();
      if (length && index === length - 1 && mayGrow) {
        this.lastBukkenEvent.emit();
      }
      this.swipeEvent.emit({ index });
    });
  }
}
