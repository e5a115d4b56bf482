import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { BackKeyOrder } from '@app/navigation/back-key-order';
import { GuideBubbleComponent } from '../parts/guide-bubble.component';

/** Between the box and what it points at, the arrow included. */
const distance = 14;
/** Room that a box needs above its target; with less it opens below. */
const minRoom = 160;

/** Dims the screen and points a box at an element, opening upwards where there is room. */
@Component({
  selector: 'app-popover',
  imports: [GuideBubbleComponent],
  templateUrl: './popover.component.html',
  styleUrl: './popover.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
  host: {
    '(document:ionBackButton)': 'onBackButton($event)',
    '(document:keydown.escape)': 'onEscape()',
  },
})
export class PopoverComponent {
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private readonly mask = viewChild.required<ElementRef<HTMLElement>>('mask');

  readonly target = input.required<HTMLElement>();
  readonly maskClick = output();

  protected readonly place = computed(() => {
    const { top, bottom, left, width } = this.target().getBoundingClientRect();
    const opensUp = top >= minRoom;
    return {
      centre: left + width / 2,
      top: opensUp ? null : bottom + distance,
      bottom: opensUp ? innerHeight - top + distance : null,
    };
  });

  /** Both keys do what a tap beside the box does. */
  protected onBackButton(event: Event): void {
    if (this.host.closest('.ion-page-hidden')) return;
    (event as CustomEvent).detail.register(BackKeyOrder.popover, () => this.tapMask());
  }

  protected onEscape(): void {
    const isCovered =
      this.host.closest('.ion-page-hidden') || document.querySelector('.dialog--shown');
    if (!isCovered) this.tapMask();
  }

  private tapMask(): void {
    this.mask().nativeElement.click();
  }
}
