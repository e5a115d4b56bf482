import { Injectable } from '@angular/core';
import { PageGaService } from '@app/state/tracking/page-ga.service';

/** Counts the openings of an explanation as views of a page. */
@Injectable({ providedIn: 'root' })
export class PlanHelpGaService extends PageGaService {
  setScreen(name: string): void {
    this.setPage(name);
    this.sendPageView();
  }
}
