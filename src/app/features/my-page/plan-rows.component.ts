/*
 * Lists the parts of a plan as rows and tells the parent which one is to be edited. The order
 * comes from the constants service, icon and label from a local table, and both are joined once,
 * when the component is created.
 */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import type { SearchPlan } from '@app/core/model/search-plan';
import { AreaNameBySearchPipe } from '@app/features/plan/pipes/area-name-by-search.pipe';
import { PriceNameChangePipe } from '@app/features/plan/pipes/price-name-change.pipe';
import { MarkupDirective } from '@app/shared/ui/parts/markup.directive';
import { JokenNameChangePipe } from '@app/shared/ui/pipes/name.pipe';
import { GetConstantService } from '@app/state/plan/get-constant.service';

/**
 * The keys also make up PlanRow, so an entry added here widens what edit can emit.
 */
const rows = {
  area: { icon: 'location', label: 'エリア' },
  price: { icon: 'yen', label: '家賃' },
  condition: { icon: 'paperclip', label: '条件' },
};
export type PlanRow = keyof typeof rows;

/** What the plan asks for, in the order in which the mode sets it up. Each row leads to its page. */
@Component({
  selector: 'plan-rows',
  imports: [
    AreaNameBySearchPipe,
    IonButton,
    IonIcon,
    JokenNameChangePipe,
    MarkupDirective,
    PriceNameChangePipe,
  ],
  templateUrl: './plan-rows.component.html',
  styleUrl: './plan-rows.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PlanRowsComponent {
  readonly plan = input.required<SearchPlan>();
  readonly edit = output<PlanRow>();

  /**
   * Without a constant the list is empty. The key "price" becomes { key: 'price', icon: 'yen',
   * label: '家賃' }. The cast checks nothing: a key that is missing from the table would give a row
   * with neither icon nor label, so extend both together.
   */
  protected readonly appSortItemArray = (
    inject(GetConstantService).getAppScreenSortConstant() ?? []
  ).map((key) => ({ key: key as PlanRow, ...rows[key as PlanRow] }));
}
