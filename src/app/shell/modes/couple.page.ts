import { ChangeDetectionStrategy, Component } from '@angular/core';
import { AppType } from '@app/core/model/app-type';
import type { PageNavigator } from '@app/core/model/page';
import { Navigator } from '@app/navigation/navigator.component';
import { UpdateCoupleNavi } from '@app/state/app/app.actions';
import { modeTemplate, ModeRootPage } from './mode-root-page';

@Component({
  selector: '[couple]',
  imports: [Navigator],
  template: modeTemplate,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CoupleComponent extends ModeRootPage {
  protected readonly appType = AppType.Couple;
  protected readonly firstSetting = 'AreaSettingComponent';

  protected registration = (coupleNavi: PageNavigator) =>
    UpdateCoupleNavi({ payload: { coupleNavi } });
}
