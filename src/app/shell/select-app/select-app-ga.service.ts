import { Injectable } from '@angular/core';
import { PageGaService } from '@app/state/tracking/page-ga.service';

/** Analytics of the choice between the modes. */
@Injectable({ providedIn: 'root' })
export class SelectAppGaService extends PageGaService {
  setScreen(): void {
    this.setPage('振り分け');
  }

  setEventStudent(): void {
    this.sendChoice('学生');
  }

  setEventSociety(): void {
    this.sendChoice('社会人');
  }

  setEventCouple(): void {
    this.sendChoice('カップル');
  }

  /** The only page view of the page: it counts when a mode is chosen. */
  setCustomDimension(label: string): void {
    this.sendPageView({ dimension51: label });
  }

  private sendChoice(label: string): void {
    this.sendEvent('振り分け', '遷移', label);
  }
}
