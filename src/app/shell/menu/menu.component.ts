import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonContent, IonItem, IonLabel, IonList } from '@ionic/angular';
import { MenuService } from '@app/navigation/menu.service';
import { NavigatorService } from '@app/navigation/navigator.service';

/** The side menu. It only asks for pages: the root component closes it and opens them. */
@Component({
  selector: 'app-menu',
  imports: [IonContent, IonItem, IonLabel, IonList],
  templateUrl: './menu.component.html',
  styleUrl: './menu.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MenuComponent {
  private readonly menu = inject(MenuService);
  private readonly navigators = inject(NavigatorService);

  protected readonly entries = [
    { text: 'お知らせ', open: () => this.menu.sendTo('CoupleInfoComponent') },
    { text: 'マイページ', open: () => this.menu.sendTo('MyPageComponent') },
    { text: 'プランの物件', open: () => this.navigators.openPropertyList() },
    { text: 'ルミナ！物件', open: () => this.menu.sendTo('ConsiderBoxComponent') },
    { text: '問い合わせ済', open: () => this.menu.sendTo('InquiryListComponent') },
    { text: '設定・その他', open: () => this.menu.sendTo('MenuOtherSettingComponent') },
  ];
}
