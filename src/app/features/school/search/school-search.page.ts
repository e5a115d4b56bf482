import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { BaseComponent } from '@app/navigation/base.component';
import { PageParams } from '@app/navigation/page-params';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';

/** Where a student's new plan begins: tells what the search for the school is for. */
@Component({
  selector: '[app-school-search]',
  imports: [IonContent, IonHeader, IonIcon, PartHeaderComponent],
  templateUrl: './school-search.page.html',
  styleUrl: './school-search.page.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SchoolSearchComponent extends BaseComponent {
  /** The flag marks the first page of a plan that is dropped when its pages are left. */
  readonly params: PageParams<{ newPlanFlg?: boolean }> = inject(PageParams);

  constructor() {
    super();
    this.countViews('学校名入力');
    // On the first page of the mode the key would ask to leave the app.
    this.takeBackKey(() => void this.pop({ animation: 'slide' }));
  }
}
