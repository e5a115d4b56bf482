/*
 * Shows the staff's recommendation as a speech bubble below a heading, with a portrait and a name
 * where allowed. Without a message the whole component stays empty, even if a portrait and a name
 * are there.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { StaffAppeal } from '@app/core/model/property-detail';

/** Why the company's staff recommend the property. */
@Component({
  selector: 'staff-comment',
  template: `
    @let comment = appeal();
    @if (comment.message) {
      <header>
        @if (comment.viewFlg === '1' && comment.staffImgUrl) {
          <img [src]="comment.staffImgUrl" alt="スタッフの画像" loading="lazy" />
        }
        <h3>
          この物件のおすすめコメント
          @if (comment.viewFlg === '1' && comment.staffName) {
            <small>{{ comment.staffName }}</small>
          }
        </h3>
      </header>
      <p>{{ comment.message }}</p>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    header {
      display: flex;
      align-items: center;
      gap: var(--space-m);
      margin: var(--space-l) 0 var(--space-m);
    }

    img {
      flex: none;
      width: 52px;
      height: 52px;
      border-radius: 50%;
      object-fit: cover;
    }

    h3 {
      font-size: var(--text-m);
    }

    small {
      display: block;
      color: var(--color-text-muted);
      font-size: var(--text-s);
      font-weight: 400;
    }

    p {
      position: relative;
      padding: var(--space-m) var(--space-l);
      border-radius: var(--radius-m);
      background: var(--color-brand-soft);
      white-space: pre-line;
    }

    /* The arrow of the speech bubble */
    p::before {
      position: absolute;
      top: -6px;
      left: 18px;
      width: 16px;
      height: 16px;
      background: inherit;
      content: '';
      rotate: 45deg;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StaffCommentComponent {
  /**
   * `viewFlg` guards only the person, not the words: with any value but '1' the message shows
   * without portrait and name. With '1' each of the two still needs its own value, so a name can
   * stand without a portrait. Line breaks in the message are kept by the style.
   */
  readonly appeal = input.required<StaffAppeal>();
}
