/*
 * Shows the regions, marks the one of the cities saved in the plan and leads on to the prefectures
 * of the region that is tapped. The page id is set once in the constructor, while the page view is
 * sent on each resume.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { BaseComponent } from '@app/navigation/base.component';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { IonContent, IonHeader } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { PartAreaListComponent } from './area-list.component';
import { AreaSelectGaService } from './picker-ga.services';

/** Asks for the region whose cities the user wants. */
@Component({
  selector: '[app-area-select-shiku]',
  imports: [IonContent, IonHeader, PartAreaListComponent, PartHeaderComponent],
  template: `
    <ion-header>
      <part-header title="地域を選択" [showBackButton]="true" />
    </ion-header>
    <ion-content>
      <part-area-list
        [areaNo]="plan().planShiku?.areaCd ?? ''"
        (areaNext)="goPrefectureShikuSelect($event)"
      />
    </ion-content>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AreaSelectShikuComponent extends BaseComponent {
  private readonly analytics = inject(AreaSelectGaService);
  protected readonly plan = inject(Store).selectSignal(AppSearchSelectors.getPlan);

  constructor() {
    super();
    this.setPageId('AreaSelectShikuComponent');
  }

  override onResume(): void {
    // The name goes first, since the call after it sends the page view and takes no name of its
    // own.
    this.analytics.setShikuScreen();
    this.analytics.setCustomDimension();
  }

  /**
   * The region travels only in the data of the next page. The plan is read here, not written, so
   * going back leaves the saved choice as it was.
   */
  protected goPrefectureShikuSelect(areaId: string): void {
    this.push('PrefectureSelectShikuComponent', { data: { areaId } });
  }
}
