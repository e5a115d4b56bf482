import { Injectable } from '@angular/core';
import { PageGaService } from '@app/state/tracking/page-ga.service';

/** Analytics of the choice of a region, on the way to stations and on the way to cities. */
@Injectable({ providedIn: 'root' })
export class AreaSelectGaService extends PageGaService {
  setScreen(): void {
    this.setPage('地域選択');
  }

  setShikuScreen(): void {
    this.setPage('地域選択_市区群');
  }

  setCustomDimension(): void {
    this.sendPageView();
  }
}

/** The same for the choice of a prefecture. */
@Injectable({ providedIn: 'root' })
export class PrefectureSelectGaService extends PageGaService {
  setScreen(): void {
    this.setPage('都道府県選択');
  }

  setShikuScreen(): void {
    this.setPage('都道府県選択_市区群');
  }

  setCustomDimension(): void {
    this.sendPageView();
  }
}
