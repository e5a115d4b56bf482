/*
 * Shows the basic conditions of a plan, from floor plan and walking time to room size and shop
 * distance, and turns what the user picks into store actions. No choice is kept here: the getters
 * and lookups read the edited plan through the search signal, the handlers dispatch, and the new
 * state comes back by the same signal. Tick boxes dispatch at once, while the rows with a picker
 * go through pick and dispatch after the user confirms. Shop distances are stored as preferences,
 * not as basic items, so they take a path of their own through positionOf and selectPreference.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { take } from 'rxjs';
import type { PreferenceCode, PreferenceRowCode } from '@app/core/constants/condition-codes';
import { CoupleJokenConstants } from '@app/core/constants/joken';
import { KodawariCodes, PlanConditionConstants } from '@app/core/constants/plan-condition';
import type { KihonJokenItem } from '@app/core/model/search-plan';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { ModalPickerComponent, type PickerData } from '@app/shared/ui/dialog/picker.modal';
import type { IconName } from '@app/shared/ui/icons/icons';
import {
  UpdateCheckSearchBasic,
  UpdateSelectSearchBasic,
} from '@app/state/app-search/app-search.actions';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { basicItems } from '@app/state/plan/basic-items';
import { GetConstantService } from '@app/state/plan/get-constant.service';
import type { PlanningCheck } from '../plan-check/planning-check';
import { ShindanAdvicePipe } from '../plan-check/shindan-advice.pipe';
import { preferenceLevel, selectPreference } from '../preferences';
import { SelectBoxComponent } from '../select-box.component';
import { type CheckBox, CheckBoxesComponent } from './check-boxes.component';
import { ConditionRowComponent } from './condition-row.component';
import { floorPlanChange, type FloorPlanLine, floorPlanLines } from './floor-plans';

const { need, either, supermarketData, convenienceData } = PlanConditionConstants;

/** How near a shop is to be: each distance is a preference of its own, and the last choice none. */
interface ShopDistance {
  title: string;
  icon: IconName;
  /**
   * Lined up with choices by position. choices needs one entry more than codes, because the
   * position after the last code stands for no wish: with two codes, 0 and 1 are distances and 2
   * is none.
   */
  codes: readonly [PreferenceRowCode, ...PreferenceCode[]];
  choices: readonly { name: string }[];
}

const supermarket: ShopDistance = {
  title: 'スーパーからの近さ',
  icon: 'cart',
  codes: [KodawariCodes.SUPERMARK_400, KodawariCodes.SUPERMARK_800],
  choices: supermarketData,
};
const convenienceStore: ShopDistance = {
  title: 'コンビニからの近さ',
  icon: 'storefront',
  codes: [KodawariCodes.CONVENIENCE_STORE_400],
  choices: convenienceData,
};

/** The rows that say which rooms there may be at all, and how near to a shop. */
@Component({
  selector: 'plan-basic-conditions',
  imports: [CheckBoxesComponent, ConditionRowComponent, SelectBoxComponent, ShindanAdvicePipe],
  templateUrl: './basic-conditions.component.html',
  styleUrl: './basic-conditions.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class BasicConditionsComponent {
  private readonly store = inject(Store);
  private readonly modalService = inject(ModalService);
  /**
   * Read once, when the component is made. Whether it has an 'other' entry decides which set of
   * boxes floorPlanLines builds.
   */
  private readonly madoriNames = inject(GetConstantService).getDisplayMadoriMapConstant() ?? {};

  /** The questionnaire's answers while there is advice to give. */
  readonly answers = input<PlanningCheck | null>(null);

  private readonly search = this.store.selectSignal(AppSearchSelectors.getEditedPlan);
  // The groups lie in the same order in every mode.
  protected readonly groups = CoupleJokenConstants;
  protected readonly supermarket = supermarket;
  protected readonly convenienceStore = convenienceStore;

  /**
   * Built anew at each read, so the ticks follow the plan in the store.
   */
  protected get madoriLines(): FloorPlanLine[] {
    return floorPlanLines(this.itemsOf(this.groups.madoriIndex), this.madoriNames);
  }

  protected boxesOf(group: number): CheckBox[] {
    return this.itemsOf(group).map(({ CD, NAME, SELECTED }) => ({
      value: CD[0],
      label: NAME[0],
      checked: SELECTED[0] === 1,
    }));
  }

  /** The choice in a group that has just one. */
  protected nameOf(group: number): string {
    // With nothing selected this is the first item's name, since positionIn falls back to 0. The
    // group must have at least one item.
    return this.itemsOf(group)[this.positionIn(group)].NAME[0];
  }

  protected distanceTo(shop: ShopDistance): string {
    return shop.choices[this.positionOf(shop)].name;
  }

  protected onCheckMadori(event: Event): void {
    const { value, checked } = event.target as HTMLInputElement;
    // A box that stands for several plans sends all their codes and the state to give them:
    // ticking '1' gives cds km002 and km003 with all 1, clearing it all 0. A single plan such as
    // km004 sends just its own code, without all.
    const payload = { index: this.groups.madoriIndex, ...floorPlanChange(value, checked) };
    this.store.dispatch(UpdateCheckSearchBasic({ payload }));
  }

  protected onCheckBox(index: number, event: Event): void {
    const { value } = event.target as HTMLInputElement;
    // Only the code is sent, not whether the box is now ticked, so the payload is the same for
    // ticking and clearing.
    this.store.dispatch(UpdateCheckSearchBasic({ payload: { index, cds: [value] } }));
  }

  protected showWalkTimePickerModal(): void {
    this.pickItem('駅徒歩', 'walk', this.groups.ekiTohoIndex);
  }

  protected showBuildingYearPickerModal(): void {
    this.pickItem('築年数', 'calendar', this.groups.chikunenIndex);
  }

  protected showRoomSizePickerModal(): void {
    const { mensekiFromIndex, mensekiToIndex } = this.groups;
    // The values keep the wheels in order. Those for no limit lie outside of all others.
    const values = (group: number, noLimit: number) =>
      this.itemsOf(group).map(({ NAME: [name] }) => ({
        name,
        value: Number.parseInt(name) || noLimit,
      }));
    // A name that starts with a number gives that number, so '25㎡' would be 25. Any other name
    // parses to NaN and takes the fallback, 0 for the lower limit and 85 for the upper.
    this.pick(
      {
        title: '部屋の広さ',
        titleIconClass: 'expand',
        picker1Data: values(mensekiFromIndex, 0),
        picker1ActiveIndex: this.positionIn(mensekiFromIndex),
        picker2Data: values(mensekiToIndex, 85),
        picker2ActiveIndex: this.positionIn(mensekiToIndex),
      },
      ([from, to]) => {
        this.selectItem(mensekiFromIndex, from);
        // Both are used as positions in their lists, not as sizes. If the upper wheel stands
        // before the lower one, it is moved up to the same position: from 5 and to 3 stores 5 for
        // both.
        this.selectItem(mensekiToIndex, Math.max(from, to));
      },
    );
  }

  /**
   * Writes every code of the shop, not just the chosen one, so that an earlier choice is cleared.
   * For the supermarket, choice 1 sets the first code to either and the second to need; choice 2
   * matches no code and sets both to either. The plan is read again for each code, not once before
   * the loop.
   */
  protected showClosenessPickerModal(shop: ShopDistance): void {
    this.pick(
      {
        title: shop.title,
        titleIconClass: shop.icon,
        picker1Data: shop.choices.map(({ name }, value) => ({ name, value })),
        picker1ActiveIndex: this.positionOf(shop),
      },
      ([choice]) =>
        shop.codes.forEach((code, index) =>
          this.store.dispatch(
            selectPreference(this.search(), code, index === choice ? need : either),
          ),
        ),
    );
  }

  private pickItem(title: string, titleIconClass: IconName, group: number): void {
    // Each value is the item's index in the group, the same number that selectItem sends as
    // itemIndex.
    this.pick(
      {
        title,
        titleIconClass,
        picker1Data: this.itemsOf(group).map(({ NAME }, value) => ({ name: NAME[0], value })),
        picker1ActiveIndex: this.positionIn(group),
      },
      ([position]) => this.selectItem(group, position),
    );
  }

  /**
   * Opens the picker and hands its confirmed positions to choose, one for each wheel. take(1) ends
   * the subscription after the first answer, so choose runs at most once per opening.
   */
  private pick(data: PickerData, choose: (positions: readonly number[]) => void): void {
    this.modalService
      .open(ModalPickerComponent, { data })
      .afterConfirmed.pipe(take(1))
      .subscribe(choose);
  }

  private selectItem(jokenIndex: number, itemIndex: number): void {
    this.store.dispatch(UpdateSelectSearchBasic({ payload: { jokenIndex, itemIndex } }));
  }

  private itemsOf(group: number): KihonJokenItem[] {
    return basicItems(this.search(), group);
  }

  /**
   * Position of the selected item, the last one if several are marked: 0, 1, 1 gives 2. With none
   * marked lastIndexOf gives -1, which becomes 0, so that callers can index a filled list without
   * a check.
   */
  private positionIn(group: number): number {
    const selected = this.itemsOf(group).map(({ SELECTED }) => SELECTED[0]);
    return Math.max(0, selected.lastIndexOf(1));
  }

  /**
   * The first code at level need wins, even if a later one is needed too. With none needed the
   * result is codes.length, the position of the last choice.
   */
  private positionOf({ codes }: ShopDistance): number {
    const needed = codes.findIndex((code) => preferenceLevel(this.search(), code) === need);
    return needed < 0 ? codes.length : needed;
  }
}
