import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/**
 * A box with an arrow at what it explains, which lies above or below it. The page places the box,
 * and the arrow by `--arrow`, its distance from the box's left edge.
 */
@Component({
  selector: 'guide-bubble',
  template: '<ng-content />',
  styles: `
    :host {
      display: block;
      position: relative;
      padding: var(--space-m) var(--space-l);
      border-radius: var(--radius-m);
      background: var(--bubble-color, var(--color-card));
    }

    :host::before {
      position: absolute;
      top: -6px;
      left: calc(var(--arrow, 50%) - 8px);
      width: 16px;
      height: 16px;
      background: inherit;
      content: '';
      rotate: 45deg;
    }

    :host(.down)::before {
      top: auto;
      bottom: -6px;
    }
  `,
  host: { '[class.down]': 'points() === "down"' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class GuideBubbleComponent {
  readonly points = input<'up' | 'down'>('up');
}
