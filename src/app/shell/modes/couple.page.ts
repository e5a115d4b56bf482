/*
 * Supplies what ModeRootPage needs for couples: the mode, the first setting page and the action
 * that registers the navigator.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { AppType } from '@app/core/model/app-type';
import type { PageNavigator } from '@app/core/model/page';
import { PageStack } from '@app/navigation/page-stack.component';
import { UpdateCoupleNavi } from '@app/state/app/app.actions';
import { ModeRootPage, modeTemplate } from './mode-root-page';

@Component({
  selector: '[couple]',
  imports: [PageStack],
  template: modeTemplate,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CoupleComponent extends ModeRootPage {
  protected readonly appType = AppType.Couple;
  protected readonly firstSetting = 'AreaSettingComponent';

  /**
   * Set after the base constructor has run, which is early enough: the effect made there calls it
   * later.
   */
  protected registration = (coupleNavi: PageNavigator) =>
    UpdateCoupleNavi({ payload: { coupleNavi } });
}
