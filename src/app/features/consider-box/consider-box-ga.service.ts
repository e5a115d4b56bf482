import { Injectable } from '@angular/core';
import { FavoriteScreenConstants } from '@app/core/constants/favorites';
import { PageGaService } from '@app/state/tracking/page-ga.service';

export type ConsiderView = keyof typeof FavoriteScreenConstants.screen;

/** Analytics of the favourites, whose two views count as pages of their own. */
@Injectable({ providedIn: 'root' })
export class ConsiderBoxGaService extends PageGaService {
  readonly setEventList = this.eventOf('物件表示', 'リスト表示');
  readonly setEventComparison = this.eventOf('物件表示', '比較表示');
  readonly setEventMail = this.eventOf('メール', '問い合わせ_メール');
  readonly setEventCall = this.eventOf('電話', '問い合わせ_電話');
  readonly setEventTalk = this.eventOf('遷移', 'トーク');
  readonly setEventInquiry = this.eventOf('一括問合わせ', '一括問合わせ');

  setScreen(view: ConsiderView): void {
    this.setPage(FavoriteScreenConstants.screen[view].name);
  }

  /** A page view with the number of favourites. */
  setCustomDimension(dimension4: number): void {
    this.sendPageView({ dimension4 });
  }

  private eventOf(action: string, label: string) {
    return (): void => this.sendEvent('お気に入りリスト', action, label);
  }
}
