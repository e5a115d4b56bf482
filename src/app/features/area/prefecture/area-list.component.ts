/*
 * Offers the regions as picture tiles, marks the one given by its code and passes the code of a
 * tapped one on to the page around it.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { AreaConstants } from '@app/core/constants/prefectures';
import { PictureChoicesComponent } from './picture-choices.component';

/** The regions of Japan to choose from. */
@Component({
  selector: 'part-area-list',
  imports: [PictureChoicesComponent],
  template: `
    <app-picture-choices
      [choices]="areaList"
      pictureAlt="地域地図アイコン"
      [chosen]="areaNo()"
      (next)="areaNext.emit($event)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PartAreaListComponent {
  /** The region to mark. */
  readonly areaNo = input('');
  readonly areaNext = output<string>();

  /**
   * Built once for each component, as its source is a constant. The code is part of the file name,
   * so each region needs a picture named after its area_cd.
   */
  protected readonly areaList = AreaConstants.map(({ area_cd, area_nm }) => ({
    code: area_cd,
    name: area_nm,
    picture: `assets/common/img/common-parts/part-area-list/img_area_${area_cd}.svg`,
  }));
}
