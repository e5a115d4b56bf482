import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonButton, IonContent } from '@ionic/angular';
import { AppInfo } from '@app/core/constants/app-info';
import { BaseComponent } from '@app/navigation/base.component';
import { ModalAlertComponent } from '@app/shared/ui/dialog/alert.modal';
import { ModalService } from '@app/shared/ui/dialog/modal.service';

/** The user's home in the app, and the first page of whoever opens it for the first time. */
@Component({
  selector: 'my-page',
  imports: [IonButton, IonContent],
  templateUrl: './my-page.page.html',
  styleUrl: './my-page.page.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MyPageComponent extends BaseComponent {
  protected readonly appName = AppInfo.appName;

  constructor() {
    super();
    this.setPageId('MyPageComponent');
    if (this.params.data['resetFlg']) {
      inject(ModalService).open(ModalAlertComponent, {
        data: { content: 'リセットが完了しました。' },
        cancelable: true,
      });
    }
  }
}
