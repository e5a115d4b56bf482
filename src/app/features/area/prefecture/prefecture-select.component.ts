/*
 * Offers the prefectures of one region as picture tiles and emits the code of the one that is
 * tapped. Which region is shown and which tile is marked both come from the parent.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { AreaPrefectureConstants } from '@app/core/constants/prefectures';
import { type PictureChoice, PictureChoicesComponent } from './picture-choices.component';

/** The prefectures of a region to choose from. */
@Component({
  selector: 'part-prefecture-select',
  imports: [PictureChoicesComponent],
  template: `
    <app-picture-choices
      [choices]="prefList()"
      pictureAlt="都道府県地図アイコン"
      [chosen]="kenCd()"
      (next)="prefNext.emit($event)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PartPrefectureSelectComponent {
  /** The region whose prefectures are shown. */
  readonly areaNo = input('');
  /** The prefecture to mark. */
  readonly kenCd = input('');
  readonly prefNext = output<string>();

  /**
   * Computed from areaNo, so another region swaps the tiles without further calls. For ken_cd 13
   * the picture is img_pref_13.svg.
   */
  protected readonly prefList = computed<PictureChoice[]>(() => {
    // An unknown code, such as the empty default, finds no region and yields an empty list instead
    // of an error.
    const region = AreaPrefectureConstants.find(({ area_cd }) => area_cd === this.areaNo());
    return (region?.pref_data ?? []).map(({ ken_cd, ken_nm }) => ({
      code: ken_cd,
      name: ken_nm,
      picture: `assets/common/img/common-parts/part-prefecture-select/img_pref_${ken_cd}.svg`,
    }));
  });
}
