import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  linkedSignal,
  type OnDestroy,
  output,
} from '@angular/core';
import Swiper from 'swiper';
import { FreeMode, Mousewheel } from 'swiper/modules';
import { MarkupDirective } from '../parts/markup.directive';
import type { PickerRow } from './picker-order';

/** How far each key turns the wheel. */
const steps: Readonly<Record<string, number>> = {
  ArrowDown: 1,
  ArrowUp: -1,
  PageDown: 5,
  PageUp: -5,
  End: Infinity,
  Home: -Infinity,
};

let count = 0;

/** A column of values that rolls under the finger, or by the arrow keys, and stops on a row. */
@Component({
  selector: 'picker-wheel',
  imports: [MarkupDirective],
  template: `
    <div class="swiper">
      <div class="swiper-wrapper">
        @for (row of rows(); track $index) {
          <div
            class="swiper-slide"
            role="option"
            [id]="id + $index"
            [attr.aria-selected]="$index === position()"
            [appMarkup]="row.name"
          ></div>
        }
      </div>
    </div>
  `,
  styleUrl: './picker-wheel.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
  host: {
    role: 'listbox',
    tabindex: '0',
    '[attr.aria-label]': 'name()',
    '[attr.aria-activedescendant]': 'id + position()',
    '(keydown)': 'onKey($event)',
  },
})
export class PickerWheelComponent implements AfterViewInit, OnDestroy {
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private swiper?: Swiper;

  readonly rows = input.required<readonly PickerRow[]>();
  readonly start = input(0);
  /** What screen readers call it. */
  readonly name = input.required<string>();
  readonly turned = output();

  /** Counted from 0; while the wheel rolls, the row that it passes. */
  readonly position = linkedSignal(this.start);
  protected readonly id = `wheel${(count += 1)}-`;

  ngAfterViewInit(): void {
    this.swiper = new Swiper(this.host.querySelector<HTMLElement>('.swiper')!, {
      modules: [FreeMode, Mousewheel],
      direction: 'vertical',
      initialSlide: this.start(),
      speed: 150,
      slidesPerView: 'auto',
      spaceBetween: 10,
      centeredSlides: true,
      slideToClickedSlide: true,
      // One notch of a mouse turns it by about one row.
      mousewheel: { sensitivity: 0.4 },
      freeMode: {
        enabled: true,
        sticky: true,
        momentumRatio: 0.25,
        momentumVelocityRatio: 0.25,
        minimumVelocity: 0.1,
      },
    });
    // Not for its first position, which is the caller's.
    this.swiper.on('slideChange', ({ activeIndex }) => {
      this.position.set(activeIndex);
      this.turned.emit();
    });
  }

  ngOnDestroy(): void {
    this.swiper?.destroy();
  }

  turnTo(position: number): void {
    this.swiper?.slideTo(position);
  }

  protected onKey(event: KeyboardEvent): void {
    const step = steps[event.key];
    if (!step) return;
    event.preventDefault();
    this.turnTo(Math.min(Math.max(this.position() + step, 0), this.rows().length - 1));
  }
}
