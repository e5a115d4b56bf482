import { ChangeDetectionStrategy, Component, Input, output } from '@angular/core';
import { AreaPrefectureConstants } from '@app/core/constants/prefectures';
import { PictureChoicesComponent, type PictureChoice } from './picture-choices.component';

/** The prefectures of a region to choose from. */
@Component({
  selector: 'part-prefecture-select',
  imports: [PictureChoicesComponent],
  template: `
    <app-picture-choices
      [choices]="prefList"
      pictureAlt="都道府県地図アイコン"
      [chosen]="kenCd"
      (next)="prefNext.emit($event)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PartPrefectureSelectComponent {
  protected prefList: PictureChoice[] = [];

  /** The region whose prefectures are shown. */
  @Input() set areaNo(areaNo: string) {
    const region = AreaPrefectureConstants.find(({ area_cd }) => area_cd === areaNo);
    this.prefList = (region?.pref_data ?? []).map(({ ken_cd, ken_nm }) => ({
      code: ken_cd,
      name: ken_nm,
      picture: `assets/common/img/common-parts/part-prefecture-select/img_pref_${ken_cd}.svg`,
    }));
  }

  /** The prefecture to mark. */
  @Input() kenCd = '';
  readonly prefNext = output<string>();
}
