import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { BaseComponent } from '@app/navigation/base.component';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { IonContent, IonHeader } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { PartPrefectureSelectComponent } from './prefecture-select.component';
import { PrefectureSelectGaService } from './picker-ga.services';

/** Asks for the prefecture whose stations the user wants. */
@Component({
  selector: '[app-prefecture-select]',
  imports: [IonContent, IonHeader, PartPrefectureSelectComponent, PartHeaderComponent],
  template: `
    <ion-header>
      <part-header title="都道府県を選択" [showBackButton]="true" />
    </ion-header>
    <ion-content>
      <part-prefecture-select
        [areaNo]="areaId"
        [kenCd]="plan().planEkiRosen?.kenCd ?? ''"
        (prefNext)="goEkiSelect($event)"
      />
    </ion-content>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PrefectureSelectComponent extends BaseComponent {
  private readonly analytics = inject(PrefectureSelectGaService);
  protected readonly plan = inject(Store).selectSignal(AppSearchSelectors.getPlan);
  protected readonly areaId: string = this.params.data['areaId'];

  constructor() {
    super();
    this.setPageId('PrefectureSelectComponent');
  }

  override onResume(): void {
    this.analytics.setScreen();
    this.analytics.setCustomDimension();
  }

  /** Stations are chosen on a map; only a choice from lists is edited where it was made. */
  protected goEkiSelect(kenCd: string): void {
    const stations = this.plan().planEkiRosen;
    const isFromList = stations?.type === 'list' && stations.kenCd === kenCd;
    const [page, other] = isFromList
      ? (['EkiSelectComponent', 'EkiSelectMapComponent'] as const)
      : (['EkiSelectMapComponent', 'EkiSelectComponent'] as const);
    this.deleteStack(other);
    this.push(page, { data: { areaId: this.areaId, kenCd } });
  }
}
