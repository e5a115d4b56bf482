/*
 * Gives three plan pages their analytics names; the shared base class does the sending, so a
 * subclass supplies nothing but its page.
 */
import { Injectable } from '@angular/core';
import { PageGaService } from '@app/state/tracking/page-ga.service';

/** Counts the page under its name, whenever the user comes to it. */
abstract class PlanPageGaService extends PageGaService {
  protected abstract readonly page: string;

  /**
   * The name is set before the view is sent. Calling setCustomDimension alone sends a view without
   * setting a name.
   */
  setScreen(): void {
    this.setPage(this.page);
    this.setCustomDimension();
  }

  setCustomDimension(): void {
    this.sendPageView();
  }
}

@Injectable({ providedIn: 'root' })
export class PlanConditionSettingGaService extends PlanPageGaService {
  protected readonly page = 'こだわり設定';
}

@Injectable({ providedIn: 'root' })
export class PlanRentSettingGaService extends PlanPageGaService {
  protected readonly page = '家賃変更';
}

@Injectable({ providedIn: 'root' })
export class PlanInfoGaService extends PlanPageGaService {
  protected readonly page = 'プラン確認';
}
