import { Injectable } from '@angular/core';
import { PageGaService } from '@app/state/tracking/page-ga.service';

/** Analytics of the choice between the ways to an area. */
@Injectable({ providedIn: 'root' })
export class AreaSettingGaService extends PageGaService {
  setScreen(): void {
    this.setPage('エリア設定');
  }

  setCustomDimension(): void {
    this.sendPageView();
  }
}
