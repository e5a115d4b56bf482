import { Injectable } from '@angular/core';
import { PageGaService } from '@app/state/tracking/page-ga.service';

/** Analytics of the map that confirms the area within reach of the commute goals. */
@Injectable({ providedIn: 'root' })
export class AreaConfirmGaService extends PageGaService {
  setScreen(): void {
    this.setPage('エリア確認');
  }

  setCustomDimension(roomCount: number): void {
    this.sendPageView({ dimension4: roomCount });
  }
}
