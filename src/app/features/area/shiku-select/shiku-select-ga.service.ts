/*
 * Sets the page name and sends the page view in two separate calls, both built on inherited
 * methods.
 */
import { Injectable } from '@angular/core';
import { PageGaService } from '@app/state/tracking/page-ga.service';

/** Analytics of the choice of cities. */
@Injectable({ providedIn: 'root' })
export class ShikuSelectGaService extends PageGaService {
  setScreen(): void {
    this.setPage('市区群選択');
  }

  setCustomDimension(): void {
    this.sendPageView();
  }
}
