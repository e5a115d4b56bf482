import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  input,
  output,
  viewChild,
} from '@angular/core';
import { GuideBubbleComponent } from '../parts/guide-bubble.component';
import { HintLayerDirective } from './hint-layer.directive';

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
  hostDirectives: [HintLayerDirective],
  host: { '(click)': 'onTap($event)' },
})
export class PopoverComponent {
  private readonly mask = viewChild.required<ElementRef<HTMLElement>>('mask');

  readonly target = input.required<HTMLElement>();
  /** A tap on the dimmed screen; keys tap the host itself. */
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

  protected onTap({ target, currentTarget }: Event): void {
    if (target === currentTarget || target === this.mask().nativeElement) this.maskClick.emit();
  }
}
