import { ChangeDetectionStrategy, Component } from '@angular/core';
import { AppType } from '@app/core/model/app-type';
import type { PageNavigator } from '@app/core/model/page';
import { Navigator } from '@app/navigation/navigator.component';
import { UpdateStudentNavi } from '@app/state/app/app.actions';
import { modeTemplate, ModeRootPage } from './mode-root-page';

@Component({
  selector: '[student]',
  imports: [Navigator],
  template: modeTemplate,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StudentComponent extends ModeRootPage {
  protected readonly appType = AppType.Student;
  protected readonly firstSetting = 'SchoolSearchComponent';

  protected registration = (studentNavi: PageNavigator) =>
    UpdateStudentNavi({ payload: { studentNavi } });
}
