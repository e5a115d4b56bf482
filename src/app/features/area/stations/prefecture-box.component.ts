/*
 * Offers the prefectures in a select and reports the code of the one picked. It keeps no choice of
 * its own: the code goes out through `choose`, and the marked option follows `kenCd`, which the
 * parent has to update.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { AreaPrefectureConstants } from '@app/core/constants/prefectures';

/** Students change the prefecture right here: no other page has led them to it. */
@Component({
  selector: 'prefecture-box',
  template: `
    <select #box aria-label="都道府県" (change)="choose.emit(box.value)">
      @for (prefecture of prefectures; track prefecture.ken_cd) {
        <option [value]="prefecture.ken_cd" [selected]="prefecture.ken_cd === kenCd()">
          {{ prefecture.ken_nm }}
        </option>
      }
    </select>
  `,
  styles: `
    select {
      min-height: var(--tap-size);
      padding: 0 var(--space-l);
      border: 1px solid var(--color-line);
      border-radius: var(--radius-pill);
      background: var(--color-card);
      color: var(--color-text);
      font: inherit;
      font-weight: 700;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PrefectureBoxComponent {
  /**
   * Has to equal the ken_cd of an option, or none is marked as selected.
   */
  readonly kenCd = input.required<string>();
  readonly choose = output<string>();
  /**
   * The constants hold prefectures in groups; the select shows them as one list in the same order.
   */
  protected readonly prefectures = AreaPrefectureConstants.flatMap(({ pref_data }) => pref_data);
}
