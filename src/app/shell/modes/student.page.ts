/*
 * Supplies what ModeRootPage needs for students: the mode, the first setting page and the action
 * that registers the navigator.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { AppType } from '@app/core/model/app-type';
import type { PageNavigator } from '@app/core/model/page';
import { PageStack } from '@app/navigation/page-stack.component';
import { UpdateStudentNavi } from '@app/state/app/app.actions';
import { ModeRootPage, modeTemplate } from './mode-root-page';

@Component({
  selector: '[student]',
  imports: [PageStack],
  template: modeTemplate,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StudentComponent extends ModeRootPage {
  protected readonly appType = AppType.Student;
  /**
   * Gives way to MyPageComponent when there is a plan already, or when the mode wasn't just
   * chosen.
   */
  protected readonly firstSetting = 'SchoolSearchComponent';

  protected registration = (studentNavi: PageNavigator) =>
    UpdateStudentNavi({ payload: { studentNavi } });
}
