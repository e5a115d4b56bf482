/*
 * Serves two ways with one component, to stations and to cities. The page name is read once at
 * creation and then decides three things: the title that is counted, the part of the plan that
 * gives the marked region, and the page that a tap opens. The tapped code is handed on in the page
 * data and is not stored in the plan here.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { Store } from '@ngrx/store';
import { BaseComponent } from '@app/navigation/base.component';
import { PageParams } from '@app/navigation/page-params';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { PartAreaListComponent } from './area-list.component';

/** Asks for the region whose stations, or whose cities, the user wants: its name tells which. */
@Component({
  selector: '[app-area-select]',
  imports: [IonContent, IonHeader, PartAreaListComponent, PartHeaderComponent],
  template: `
    <ion-header>
      <part-header title="地域を選択" [showBackButton]="true" />
    </ion-header>
    <ion-content>
      <part-area-list [areaNo]="areaNo()" (areaNext)="goPrefectureSelect($event)" />
    </ion-content>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AreaSelectComponent extends BaseComponent {
  readonly params: PageParams = inject(PageParams);
  private readonly plan = inject(Store).selectSignal(AppSearchSelectors.getPlan);
  /**
   * Any other name takes the way to stations.
   */
  private readonly isForCities = this.params.name === 'AreaSelectShikuComponent';

  constructor() {
    super();
    this.countViews(this.isForCities ? '地域選択_市区群' : '地域選択');
  }

  /**
   * Called from the template, so the mark follows the plan. Without a saved choice of the matching
   * kind it gives an empty code.
   */
  protected areaNo(): string {
    const { planShiku, planEkiRosen } = this.plan();
    return (this.isForCities ? planShiku : planEkiRosen)?.areaCd ?? '';
  }

  protected goPrefectureSelect(areaId: string): void {
    // The name pushed here is what the next page reads in turn to tell cities from stations.
    const page = this.isForCities ? 'PrefectureSelectShikuComponent' : 'PrefectureSelectComponent';
    this.push(page, { data: { areaId } });
  }
}
