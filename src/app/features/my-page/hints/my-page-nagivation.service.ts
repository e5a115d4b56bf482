/*
 * Gathers what the store knows about the user into signals and passes it to the pure functions
 * `leaveNavigation` and `nextStep`. The unfinished business is worked out first and is itself an
 * input of the next step. Both results are computed signals, so they follow the store without any
 * call to refresh them.
 */
import { computed, inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { TalkSelectors } from '@app/features/pairing-talk/talk/talk.selectors';
import { AppSelectors } from '@app/state/app/app.selectors';
import { getAppSearch } from '@app/state/app-search/app-search.selectors';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';
import { leaveNavigation, nextStep } from './next-step';

/** Finds in the store what the user could do next in the mode in use, and what is unfinished. */
@Injectable({ providedIn: 'root' })
export class MyPageNagivationService {
  private readonly store = inject(Store);

  private readonly isCouplingEnabled = this.store.selectSignal(AppSelectors.isCouplingEnabled());
  private readonly coupling = this.store.selectSignal(CouplingSelectors.getCurrentCoupling);
  private readonly flags = this.store.selectSignal(AppSelectors.getAppFlag);
  private readonly inquiries = this.store.selectSignal(AppSelectors.getInquiryIds);
  private readonly talkRooms = this.store.selectSignal(TalkSelectors.getKnownRooms);
  /** The whole slice, since favourites change inside their plan. */
  private readonly search = this.store.selectSignal(getAppSearch);

  /**
   * While there are no flags, the last screen is undefined and nothing counts as unfinished.
   */
  readonly getLeaveNavigation = computed(() =>
    leaveNavigation(this.flags()?.endScreen, this.coupling()?.status, this.isCouplingEnabled()),
  );

  readonly getActionNavi = computed(() => {
    const { firstFlg, avgRoomCount, searchArray, currentSearchIndex } = this.search();
    // Missing data is treated in two ways. Favourites and inquiry hints fall back to 0, while
    // status and rooms stay undefined, which `nextStep` answers with `NAV_NOTFOUND` if pairing is
    // enabled and it gets that far.
    return nextStep({
      firstFlg,
      roomCount: avgRoomCount,
      favourites: searchArray[currentSearchIndex]?.favId?.length ?? 0,
      inquiries: this.inquiries().length,
      isCouplingEnabled: this.isCouplingEnabled(),
      status: this.coupling()?.status,
      rooms: this.talkRooms(),
      openedBukkenList: this.flags()?.endScreen.openedBukkenList,
      inquiryHints: this.flags()?.showFirstSendBukkenListNaviCount ?? 0,
      left: this.getLeaveNavigation(),
    });
  });
}
