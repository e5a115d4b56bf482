/*
 * Draws one fixed agent card, a photo with a mark and two paragraphs of text, without inputs or
 * logic. The long sample name lets its wrapping be seen, and the property card uses the same
 * stylesheet.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The look of an agent card, with sample content. */
@Component({
  selector: 'part-kaiin',
  template: `
    <div class="picture">
      <img class="photo" [src]="images + 'part-kaiin/img_sample.png'" alt="外観画像" />
      <img class="mark mark--end" [src]="images + 'icon_inquired.svg'" alt="問い合わせ済" />
    </div>
    <div class="text">
      <p>不動産屋さんの名前が入るが長い場合は折り返して全て表示されること</p>
      <p class="line">東京都中野区どこそこ1丁目どこそこ</p>
    </div>
  `,
  styleUrl: './sample-card.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PartKaiinComponent {
  protected readonly images = 'assets/common/img/common-parts/';
}
