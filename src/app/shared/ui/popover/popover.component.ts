import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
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
})
export class PopoverComponent {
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
}
