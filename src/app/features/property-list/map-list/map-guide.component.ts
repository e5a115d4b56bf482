import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { GuideBubbleComponent } from '@app/shared/ui/parts/guide-bubble.component';
import { HintLayerDirective } from '@app/shared/ui/popover/hint-layer.directive';

/** Shows a first-time user of the map where the plan's conditions are. */
@Component({
  selector: 'map-guide',
  imports: [GuideBubbleComponent, IonIcon],
  template: `
    <div class="menu">
      <b class="menu__plan"><ion-icon name="chevron-down" />開く</b>
    </div>
    <guide-bubble>設定した条件を確認するには、「開く」ボタンをタップしてください。</guide-bubble>
  `,
  styleUrls: ['../menus/list-tabs.css', './map-guide.component.css'],
  changeDetection: ChangeDetectionStrategy.Eager,
  hostDirectives: [HintLayerDirective],
})
export class MapGuideComponent {}
