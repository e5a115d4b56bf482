import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonButton, IonContent, IonFooter } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { AppInfo } from '@app/core/constants/app-info';
import { BaseComponent } from '@app/navigation/base.component';
import { ModalAlertComponent } from '@app/shared/ui/dialog/alert.modal';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { PartFooterComponent } from '@app/shared/ui/footer/footer.component';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';

/** The user's home in the app, and the first page of whoever opens it for the first time. */
@Component({
  selector: 'my-page',
  imports: [IonButton, IonContent, IonFooter, PartFooterComponent],
  templateUrl: './my-page.page.html',
  styleUrl: './my-page.page.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MyPageComponent extends BaseComponent {
  protected readonly appName = AppInfo.appName;
  /** Whether there is no plan yet, so that the other tabs have nothing to show. */
  protected readonly isFirstVisit = inject(Store).selectSignal(AppSearchSelectors.getFirstFlg);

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
