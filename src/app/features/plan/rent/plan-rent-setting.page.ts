/*
 * Lets the user set the rent range of the plan being edited, and the `kanrihi` flag that goes with
 * it. The dialog deals in list positions, the plan in yen, so amounts are turned into positions on
 * the way in and back on the way out. Changes are written straight into the object that `search()`
 * returns, and after each one the rooms are counted again. Nothing reaches the store as the plan's
 * price until `finish` dispatches it, with unset bounds filled in by the `price` getter.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { take } from 'rxjs';
import type { RentPickEntry } from '@app/core/constants/rent';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { ModalPickerComponent, type PickerData } from '@app/shared/ui/dialog/picker.modal';
import { PartFirstSettingBreadcumbComponent } from '@app/shared/ui/first-setting-breadcumb/first-setting-breadcumb.component';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { CreatedPlanInit, UpdatePrice } from '@app/state/app-search/app-search.actions';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { GetConstantService } from '@app/state/plan/get-constant.service';
import { EventTrackingService } from '@app/state/tracking/event-tracking.service';
import { HelpButtonComponent } from '../help-button.component';
import { PlanEditingPage } from '../plan-editing-page';
import { PlanStrapComponent } from '../plan-strap.component';
import { SelectBoxComponent } from '../select-box.component';

/** Plans hold yen; the lists of rents count in units of 10,000. */
const unit = 10_000;

/** The first for a rent that the mode doesn't offer. */
const positionOf = (price: number, rents: readonly RentPickEntry[]): number =>
  Math.max(
    0,
    rents.findIndex(({ value }) => value * unit === price),
  );

/** The rent of the selected plan: a step of every new plan, and the place to change it later. */
@Component({
  selector: '[app-plan-rent-setting]',
  imports: [
    HelpButtonComponent,
    IonCheckbox,
    IonContent,
    IonFooter,
    IonHeader,
    PartFirstSettingBreadcumbComponent,
    PartHeaderComponent,
    PlanStrapComponent,
    SelectBoxComponent,
  ],
  templateUrl: './plan-rent-setting.page.html',
  styleUrl: './plan-rent-setting.page.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PlanRentSettingComponent extends PlanEditingPage {
  private readonly constants = inject(GetConstantService);
  private readonly modalService = inject(ModalService);
  private readonly events = inject(EventTrackingService);

  protected readonly firstFlg = this.store.selectSignal(AppSearchSelectors.getFirstFlg);

  /**
   * Read once, when the page is created. A missing constant becomes an empty list, so the lookup
   * of positions still has an array to search. The dialog gets these same arrays and answers with
   * positions in them, so both sides must keep the same order.
   */
  protected readonly minPriceList = this.constants.getDisplayMinRentConstant() ?? [];
  protected readonly maxPriceList = this.constants.getDisplayMaxRentConstant() ?? [];

  /**
   * Counts the rooms at once, so that a number for the plan's present rent is asked for before the
   * user changes anything.
   */
  constructor() {
    super();
    this.countViews('家賃変更');
    this.countRooms();
  }

  override onResume(): void {
    void this.events.PlanRent();
  }

  /**
   * Worked out anew on each read, so it follows the plan. A lower bound of 50000 selects the entry
   * with value 5, as 5 * 10000 equals it; an amount that isn't listed selects entry 0.
   */
  protected get selectedMinIndex(): number {
    return positionOf(this.price.min, this.minPriceList);
  }

  /**
   * With no upper bound in the plan, the constant's "no limit" amount is looked up instead, which
   * selects the entry standing for it if the list has one.
   */
  protected get selectedMaxIndex(): number {
    return positionOf(this.price.max, this.maxPriceList);
  }

  protected showPricePickerModal(): void {
    const data: PickerData = {
      title: '家賃',
      titleIconClass: 'yen',
      picker1Data: this.minPriceList,
      picker1ActiveIndex: this.selectedMinIndex,
      picker2Data: this.maxPriceList,
      picker2ActiveIndex: this.selectedMaxIndex,
    };
    // The answer is a pair of positions, not amounts. After the first one the subscription ends,
    // so every opening of the dialog writes to the plan at most once.
    this.modalService
      .open(ModalPickerComponent, { data })
      .afterConfirmed.pipe(take(1))
      .subscribe(([min, max]) => {
        // Asked for at the time of the answer rather than when the dialog opened, so the values
        // land in the plan that is current then.
        const plan = this.search();
        // An entry with value 7 is stored as 70000. Leaving out the factor would make the plan's
        // yen and the lookup in `positionOf` disagree.
        plan.priceFrom = this.minPriceList[min].value * unit;
        plan.priceTo = this.maxPriceList[max].value * unit;
        this.countRooms();
      });
  }

  /**
   * Like the rent itself, the flag is changed in place in the plan, and the count must follow it.
   */
  protected onUpdateKanrihi(isIncluded: boolean): void {
    this.search().priceOpt.kanrihi = isIncluded;
    this.countRooms();
  }

  protected finish(): void {
    // Read before `steps.finish`, so the callback uses the answer from the moment of the tap, even
    // if the flag changes before it runs.
    const isNew = this.newPlanFlg();
    this.steps.finish(this, 'price', (updateFlag) => {
      // A student's plan needs its number and name before it is saved.
      if (isNew && updateFlag) this.store.dispatch(CreatedPlanInit());
      // The payload is put together inside the callback, so it holds what the plan says at that
      // moment. `price` supplies `min` and `max` as numbers even where the plan has none.
      const { kanrihi } = this.search().priceOpt;
      this.store.dispatch(UpdatePrice({ payload: { ...this.price, kanrihi, updateFlag } }));
    });
  }

  /**
   * The action with the count arrives later, through a promise; callers go on without waiting for
   * it.
   */
  protected countRooms(): void {
    void this.createCount().then((count) => this.store.dispatch(count));
  }

  /**
   * A lower bound of null or undefined counts as 0. For the upper bound 0 also means "not set",
   * hence `||`: it gives way to the constant's upper amount, and to 0 if that is missing too.
   */
  private get price(): { min: number; max: number } {
    const { priceFrom, priceTo } = this.search();
    const noLimit = this.constants.getPlanRentConstant()?.noLimitRent.upper;
    return { min: priceFrom ?? 0, max: priceTo || noLimit || 0 };
  }
}
