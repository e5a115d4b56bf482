/*
 * Serves the choice of a prefecture on the way to stations and on the way to cities, told apart by
 * the page name. For cities a tap leads straight to one page. For stations it depends on the plan:
 * goEkiSelect picks the map or the lists and takes the other page off the stack before it pushes.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { Store } from '@ngrx/store';
import { BaseComponent } from '@app/navigation/base.component';
import { PageParams } from '@app/navigation/page-params';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { PartPrefectureSelectComponent } from './prefecture-select.component';

/** Asks for the prefecture whose stations, or whose cities, the user wants: its name tells which. */
@Component({
  selector: '[app-prefecture-select]',
  imports: [IonContent, IonHeader, PartPrefectureSelectComponent, PartHeaderComponent],
  template: `
    <ion-header>
      <part-header title="都道府県を選択" [showBackButton]="true" />
    </ion-header>
    <ion-content>
      <part-prefecture-select [areaNo]="areaId" [kenCd]="kenCd()" (prefNext)="goNext($event)" />
    </ion-content>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PrefectureSelectComponent extends BaseComponent {
  readonly params: PageParams<{ areaId: string }> = inject(PageParams);
  private readonly plan = inject(Store).selectSignal(AppSearchSelectors.getPlan);
  /**
   * Fixed at creation; any other name means stations.
   */
  private readonly isForCities = this.params.name === 'PrefectureSelectShikuComponent';
  protected readonly areaId = this.params.data.areaId;

  constructor() {
    super();
    this.countViews(this.isForCities ? '都道府県選択_市区群' : '都道府県選択');
  }

  /**
   * Reads the plan at each call from the template and gives an empty code when there is no saved
   * choice of that kind.
   */
  protected kenCd(): string {
    const { planShiku, planEkiRosen } = this.plan();
    return (this.isForCities ? planShiku : planEkiRosen)?.kenCd ?? '';
  }

  protected goNext(kenCd: string): void {
    if (this.isForCities)
      this.push('ShikuSelectComponent', { data: { areaId: this.areaId, kenCd } });
    else this.goEkiSelect(kenCd);
  }

  /** Stations are chosen on a map; only a choice from lists is edited where it was made. */
  private goEkiSelect(kenCd: string): void {
    const stations = this.plan().planEkiRosen;
    // Both conditions must hold. With a list choice saved for 13, a tap on 13 opens the lists and
    // a tap on 14 the map; with no saved stations it is the map as well.
    const isFromList = stations?.type === 'list' && stations.kenCd === kenCd;
    const [page, other] = isFromList
      ? (['EkiSelectComponent', 'EkiSelectMapComponent'] as const)
      : (['EkiSelectMapComponent', 'EkiSelectComponent'] as const);
    // Without this the map and the lists could both lie on the stack, and both edit the same
    // stations of the plan.
    this.deleteStack(other);
    this.push(page, { data: { areaId: this.areaId, kenCd } });
  }
}
