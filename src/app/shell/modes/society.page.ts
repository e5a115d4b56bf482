/*
 * Supplies what ModeRootPage needs for AppType.Society: the mode, the first setting page and the
 * action that registers the navigator.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { AppType } from '@app/core/model/app-type';
import type { PageNavigator } from '@app/core/model/page';
import { PageStack } from '@app/navigation/page-stack.component';
import { UpdateSocietyNavi } from '@app/state/app/app.actions';
import { ModeRootPage, modeTemplate } from './mode-root-page';

@Component({
  selector: '[society]',
  imports: [PageStack],
  template: modeTemplate,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SocietyComponent extends ModeRootPage {
  /**
   * Not set yet while the base constructor runs, so the base class reads it in ngOnInit.
   */
  protected readonly appType = AppType.Society;
  protected readonly firstSetting = 'PlanRentSettingComponent';

  protected registration = (societyNavi: PageNavigator) =>
    UpdateSocietyNavi({ payload: { societyNavi } });
}
