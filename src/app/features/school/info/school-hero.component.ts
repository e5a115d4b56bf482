/*
 * Draws a picture and, pulled 64px up over its lower edge, a caption card with a slanted right
 * side. The picture comes in through inputs, the school's name as projected content. That name
 * stands between two fixed pieces of one Japanese sentence, so a caller should project the bare
 * name without punctuation.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** The picture of a school with a caption for students who are about to move out. */
@Component({
  selector: 'school-hero',
  template: `
    <img [src]="image()" [alt]="alt()" />
    <div class="caption">
      <span class="text-brand">一人暮らしを始める学生さんへ</span>
      <h2><ng-content /></h2>
      <span>に通える部屋を探そう</span>
    </div>
  `,
  styles: `
    :host {
      display: block;
    }

    img {
      display: block;
      width: 100%;
      height: 240px;
      background: var(--color-sunken);
      object-fit: cover;
    }

    .caption {
      position: relative;
      width: fit-content;
      max-width: 92%;
      margin-top: -64px;
      padding: var(--space-m) 44px var(--space-m) var(--space-l);
      background: var(--color-card);
      clip-path: polygon(0 0, 100% 0, calc(100% - 28px) 100%, 0 100%);
      font-size: var(--text-s);
      font-weight: 700;
    }

    h2 {
      font-size: var(--text-xl);
    }

    @media (min-width: 576px) {
      img {
        height: 360px;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SchoolHeroComponent {
  /**
   * Both inputs are required, so a template that leaves one out doesn't compile.
   */
  readonly image = input.required<string>();
  readonly alt = input.required<string>();
}
