import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  output,
  type AfterViewInit,
  type OnDestroy,
} from '@angular/core';
import Swiper from 'swiper';
import { FreeMode } from 'swiper/modules';
import type { PickerRow } from './picker-order';
import { MarkupDirective } from '../parts/markup.directive';

/** A column of values that rolls under the finger and stops on a row. */
@Component({
  selector: 'picker-wheel',
  imports: [MarkupDirective],
  template: `
    <div class="swiper">
      <div class="swiper-wrapper">
        @for (row of rows(); track $index) {
          <div class="swiper-slide" [appMarkup]="row.name"></div>
        }
      </div>
    </div>
  `,
  styleUrl: './picker-wheel.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PickerWheelComponent implements AfterViewInit, OnDestroy {
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private swiper?: Swiper;

  readonly rows = input.required<readonly PickerRow[]>();
  readonly start = input(0);
  readonly turned = output();

  /** Counted from 0; while the wheel rolls, the row that it passes. */
  get position(): number {
    return this.swiper?.activeIndex ?? this.start();
  }

  ngAfterViewInit(): void {
    this.swiper = new Swiper(this.host.querySelector<HTMLElement>('.swiper')!, {
      modules: [FreeMode],
      direction: 'vertical',
      initialSlide: this.start(),
      speed: 150,
      slidesPerView: 'auto',
      spaceBetween: 10,
      centeredSlides: true,
      slideToClickedSlide: true,
      freeMode: {
        enabled: true,
        sticky: true,
        momentumRatio: 0.25,
        momentumVelocityRatio: 0.25,
        minimumVelocity: 0.1,
      },
    });
    // Not for its first position, which is the caller's.
    this.swiper.on('slideChange', () => this.turned.emit());
  }

  ngOnDestroy(): void {
    this.swiper?.destroy();
  }

  turnTo(position: number): void {
    this.swiper?.slideTo(position);
  }
}
