/*
 * Shows the user's plan from the store and, while paired, the partner's plan next to it. Signals
 * feed the template directly, so the page holds no copy of either plan. The partner's plan takes a
 * longer way: the constructor watches the coupling, a paired one dispatches GetPartnerSearch, and
 * the page reads the answer from the partnerSearch field through partnerPlan. The go methods only
 * push the pages where area, rent and conditions are edited.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { Store } from '@ngrx/store';
import { distinctUntilKeyChanged, filter, takeUntil } from 'rxjs';
import { AppType } from '@app/core/model/app-type';
import { CouplingStatus } from '@app/core/model/coupling';
import type { SearchPlan } from '@app/core/model/search-plan';
import { BaseComponent } from '@app/navigation/base.component';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { AppSelectors } from '@app/state/app/app.selectors';
import { GetPartnerSearch } from '@app/state/app-search/app-search.actions';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';
import { GetConstantService } from '@app/state/plan/get-constant.service';
import { EventTrackingService } from '@app/state/tracking/event-tracking.service';
import { AreaNameBySearchPipe } from '../pipes/area-name-by-search.pipe';
import { OmitLongSentencePipe } from '../pipes/omit-long-sentence.pipe';
import { PriceNameChangePipe } from '../pipes/price-name-change.pipe';
import { PlanInfoRowComponent } from './plan-info-row.component';
import { conditionRows, preferenceRows } from './plan-info-rows';

/** The selected plan at a glance, beside the partner's in modes that can be paired. */
@Component({
  selector: '[app-plan-info]',
  imports: [
    AreaNameBySearchPipe,
    IonButton,
    IonContent,
    IonHeader,
    OmitLongSentencePipe,
    PartHeaderComponent,
    PlanInfoRowComponent,
  ],
  templateUrl: './plan-info.page.html',
  styleUrl: './plan-info.page.css',
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { '[class.single]': 'isSociety' },
})
export class PlanInfoComponent extends BaseComponent {
  private readonly store = inject(Store);
  private readonly events = inject(EventTrackingService);

  /**
   * Created by hand because rentOf calls it from code; the template pipes are listed in imports
   * instead.
   */
  private readonly priceName = new PriceNameChangePipe();

  private readonly coupling = this.store.selectSignal(CouplingSelectors.getCurrentCoupling);
  private readonly isPaired = this.store.selectSignal(CouplingSelectors.isPaired);
  private readonly partnerSearch = this.store.selectSignal(
    AppSearchSelectors.getField('partnerSearch'),
  );

  /**
   * Read once when the page is created; it also drives the host's single class.
   */
  protected readonly isSociety = appType === AppType.Society;
  protected readonly partnerTitle = this.store.selectSignal(AppSelectors.getCouplingPartnerTitle());
  /** Nobody while the mode is unpaired. */
  protected readonly myself = computed(() => this.coupling()?.self);
  /**
   * Follows the coupling object alone, whereas partnerPlan also asks isPaired.
   */
  protected readonly partner = computed(() => this.coupling()?.partner);
  protected readonly myPlan = this.store.selectSignal(AppSearchSelectors.getPlan);
  /** The slice may still hold the plan of a former partner. */
  protected readonly partnerPlan = computed(() => (this.isPaired() ? this.partnerSearch() : null));

  /**
   * Built once, during construction, where inject is still allowed. The empty object stands in
   * when there is no map of constants.
   */
  protected readonly conditionRows = conditionRows(
    inject(GetConstantService).getDisplayMadoriMapConstant() ?? {},
  );
  protected readonly preferenceRows = preferenceRows;

  constructor() {
    super();
    this.countViews('プラン確認');
    this.receivePartnerPlan();
  }

  override onResume(): void {
    void this.events.PlanConf();
  }

  /**
   * Prices are divided by 10,000 before they are named, and the bound tells the pipe which end it
   * names. With priceFrom null and priceTo 70000 the pipe gets 0 as min and 7 as max; null and 0
   * therefore read the same.
   */
  protected rentOf({ priceFrom, priceTo }: SearchPlan): string {
    const name = (price: number | null, bound: 'min' | 'max') =>
      this.priceName.transform((price ?? 0) / 10_000, bound);
    return `${name(priceFrom, 'min')}〜${name(priceTo, 'max')}`;
  }

  protected goAreaSetting(): void {
    this.push(appType === AppType.Student ? 'TrafficMenuComponent' : 'AreaSettingComponent', {
      animation: 'slide',
    });
  }

  protected goPlanRentSetting(): void {
    this.push('PlanRentSettingComponent');
  }

  protected goPlanConditionSetting(): void {
    this.push('PlanConditionSettingComponent');
  }

  /** Asks once for each pairing, also for one that comes about while the page is open. */
  private receivePartnerPlan(): void {
    // The store replays its current state, so a pairing that already exists is asked for at once.
    // The status is checked before the ids are compared: a coupling that first arrives unpaired
    // and later turns PAIRED under the same id would otherwise be dropped as a repeat.
    this.store
      .select(CouplingSelectors.getCurrentCoupling)
      .pipe(
        filter((coupling) => !!coupling),
        filter(({ status }) => status === CouplingStatus.PAIRED),
        distinctUntilKeyChanged('id'),
        takeUntil(this.destroyed$),
      )
      .subscribe(({ id = '', self }) =>
        this.store.dispatch(GetPartnerSearch({ payload: { uid: self?.uid ?? '', coupleId: id } })),
      );
  }
}
