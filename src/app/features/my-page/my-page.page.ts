import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonButton, IonContent, IonFooter, IonHeader } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { AppInfo } from '@app/core/constants/app-info';
import { AppType } from '@app/core/model/app-type';
import { BaseComponent } from '@app/navigation/base.component';
import { PageParams } from '@app/navigation/page-params';
import { NavigatorService } from '@app/navigation/navigator.service';
import { ModalAlertComponent } from '@app/shared/ui/dialog/alert.modal';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { PartFooterComponent } from '@app/shared/ui/footer/footer.component';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { AppSelectors } from '@app/state/app/app.selectors';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { KivoraInfoSelectors } from '@app/state/notices/notices.selectors';

/** The user's home in the app, and the first page of whoever opens it for the first time. */
@Component({
  selector: 'my-page',
  imports: [IonButton, IonContent, IonFooter, IonHeader, PartFooterComponent, PartHeaderComponent],
  templateUrl: './my-page.page.html',
  styleUrl: './my-page.page.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MyPageComponent extends BaseComponent {
  readonly params: PageParams<{ resetFlg?: boolean }> = inject(PageParams);
  private readonly store = inject(Store);
  protected readonly navigators = inject(NavigatorService);

  protected readonly appName = AppInfo.appName;
  private readonly appType = this.store.selectSignal(AppSelectors.getAppType);
  private readonly firstFlg = this.store.selectSignal(AppSearchSelectors.getFirstFlg);
  protected readonly hasMode = computed(() => this.appType() !== AppType.None);
  /** Whether there are rooms to look at: a plan of the mode has an area. */
  protected readonly hasRooms = computed(() => this.hasMode() && !this.firstFlg());
  protected readonly kivoraInfoCnt = this.store.selectSignal(KivoraInfoSelectors.getAppInfoCnt);

  constructor() {
    super();
    this.setPageId('MyPageComponent');
    if (this.params.data.resetFlg) {
      inject(ModalService).open(ModalAlertComponent, {
        data: { content: 'リセットが完了しました。' },
        cancelable: true,
      });
    }
  }
}
