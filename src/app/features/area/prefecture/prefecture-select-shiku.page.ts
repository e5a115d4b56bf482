/*
 * Shows the prefectures of the region it was opened with and marks the one of the cities saved in
 * the plan. A tap opens the choice of cities with both codes in its data. As on the region page
 * before it, the view is sent on each resume and not in the constructor.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { BaseComponent } from '@app/navigation/base.component';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { IonContent, IonHeader } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { PartPrefectureSelectComponent } from './prefecture-select.component';
import { PrefectureSelectGaService } from './picker-ga.services';

/** Asks for the prefecture whose cities the user wants. */
@Component({
  selector: '[app-prefecture-select-shiku]',
  imports: [IonContent, IonHeader, PartPrefectureSelectComponent, PartHeaderComponent],
  template: `
    <ion-header>
      <part-header title="都道府県を選択" [showBackButton]="true" />
    </ion-header>
    <ion-content>
      <part-prefecture-select
        [areaNo]="areaId"
        [kenCd]="plan().planShiku?.kenCd ?? ''"
        (prefNext)="goShikuSelect($event)"
      />
    </ion-content>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PrefectureSelectShikuComponent extends BaseComponent {
  private readonly analytics = inject(PrefectureSelectGaService);
  protected readonly plan = inject(Store).selectSignal(AppSearchSelectors.getPlan);
  /**
   * Needed twice: to pick the prefectures on show and to go along to the next page. The page
   * before has to supply it.
   */
  protected readonly areaId: string = this.params.data['areaId'];

  constructor() {
    super();
    this.setPageId('PrefectureSelectShikuComponent');
  }

  override onResume(): void {
    // Sets the page name that the following call sends.
    this.analytics.setShikuScreen();
    this.analytics.setCustomDimension();
  }

  /**
   * Nothing is saved at this point; region and prefecture reach the next page through its data
   * alone.
   */
  protected goShikuSelect(kenCd: string): void {
    this.push('ShikuSelectComponent', { data: { areaId: this.areaId, kenCd } });
  }
}
