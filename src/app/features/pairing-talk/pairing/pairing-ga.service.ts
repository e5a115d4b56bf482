import { Injectable } from '@angular/core';
import { PageGaService } from '@app/state/tracking/page-ga.service';

/** Counts the pages of the pairing, whenever the user comes to them. */
@Injectable({ providedIn: 'root' })
export class PairingGaService extends PageGaService {
  show(page: 'ペアリング説明' | 'ペアリング中' | 'SMS送信' | '電話帳' | 'SMS受信'): void {
    this.setPage(page);
    this.sendPageView();
  }
}
