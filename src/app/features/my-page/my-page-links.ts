/*
 * Gathers the ways out of My page as methods that the page's class inherits and calls. A method
 * usually counts the tap for the analytics, pushes the next page, and then reports the tap with
 * the name of its destination. Where the way depends on the mode, the plan or the unfinished
 * business, it is read from the store's signals at the moment of the tap. The private methods at
 * the end keep the analytics calls and the opening of the property list in one place.
 */
import { Directive, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { take } from 'rxjs';
import { ExternalLinkConstants } from '@app/core/constants/external-links';
import { AppType } from '@app/core/model/app-type';
import type { PageOptions } from '@app/core/model/page';
import { InquiryListLoader } from '@app/features/inquiry/inquiry-list/inquiry-list-loader.service';
import { InquirySendNavigationService } from '@app/features/inquiry/inquiry-send-navigation.service';
import { ModalPlanSwitchingComponent } from '@app/features/plan/plan-switching/plan-switching.modal';
import { BaseComponent } from '@app/navigation/base.component';
import { NavigatorService } from '@app/navigation/navigator.service';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { AppSelectors } from '@app/state/app/app.selectors';
import { FlagService } from '@app/state/app/flag.service';
import { AddPlan } from '@app/state/app-search/app-search.actions';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { EventTrackingService } from '@app/state/tracking/event-tracking.service';
import { PageGaService } from '@app/state/tracking/page-ga.service';
import { MyPageNagivationService } from './hints/my-page-nagivation.service';
import { ActionNaviType } from './hints/next-step';

const lift: Pick<PageOptions, 'animation'> = { animation: 'lift' };

/** Where My page leads, and what the analytics hear of it. */
@Directive()
export abstract class MyPageLinks extends BaseComponent {
  protected readonly store = inject(Store);
  protected readonly events = inject(EventTrackingService);
  protected readonly modals = inject(ModalService);
  protected readonly hints = inject(MyPageNagivationService);
  private readonly navigators = inject(NavigatorService);
  private readonly inquiries = inject(InquirySendNavigationService);
  private readonly inquiryList = inject(InquiryListLoader);
  private readonly ga = inject(PageGaService);

  protected readonly appType = this.store.selectSignal(AppSelectors.getAppType);
  protected readonly plan = this.store.selectSignal(AppSearchSelectors.getSavedPlan);
  protected readonly newRoomCount = this.store.selectSignal(AppSearchSelectors.getNewRoomCount);
  protected readonly flags = inject(FlagService);
  protected readonly flag = this.store.selectSignal(AppSelectors.getFlag);
  private readonly endScreen = this.store.selectSignal(AppSelectors.getEndScreen);

  /** Begins the search of the mode. */
  protected goSelectApp(fromWelcome: boolean): void {
    // The welcome button and the ordinary one lead the same way and differ only in this label.
    this.count(fromWelcome ? '物件探しをスタート_ヘッダー' : 'プランを作る');
    switch (this.appType()) {
      case AppType.Couple:
        this.push('AreaSettingComponent');
        return this.tapped('エリア選択');
      case AppType.Student:
        // The school search is told that this is a new plan, as it is after switching plans.
        this.push('SchoolSearchComponent', { data: { newPlanFlg: true } });
        return this.tapped('学校検索');
      case AppType.Society:
        this.push('PlanRentSettingComponent');
        return this.tapped('プラン設定（家賃）');
      default:
        // As long as no mode is known, the user chooses one first.
        this.push('SelectAppComponent');
        return this.tapped('アプリタイプ選択');
    }
  }

  protected goBukkenList(): void {
    this.count('一覧遷移');
    this.openList();
    this.tapped('物件一覧');
  }

  protected goNewBukkenList(): void {
    this.count('新着物件');
    this.openList(true);
    this.tapped('物件一覧（新着順）');
  }

  /**
   * Serves both hints that lead to the property list; the hint decides the label, and the number
   * of new rooms decides the order.
   */
  protected onClickNaviSendList(hint: ActionNaviType): void {
    const isFirst = hint === ActionNaviType.FIRST_SEND_BUKKENLIST;
    this.count(isFirst ? 'プランにあった物件_ヘッダー' : '物件を登録_ヘッダー');
    // Read once, so that the order of the list and the reported name agree. Three new rooms open
    // the list with the newest first; 0 or no count opens it as usual.
    const hasNew = !!this.newRoomCount();
    this.openList(hasNew);
    this.tapped(hasNew ? '物件一覧（新着順）' : '物件一覧');
  }

  protected onClickNaviInquirySendConsider(): void {
    this.count('問い合わせ_ヘッダー');
    this.push('ConsiderBoxComponent');
  }

  protected onClickNaviSendConsiderBox(): void {
    // The same page as for the hint to inquire, counted under another label to keep the two hints
    // apart.
    this.count('ルミナ一覧_ヘッダー');
    this.push('ConsiderBoxComponent');
  }

  protected onClickNaviStartTalk(): void {
    this.count('トークを始める_ヘッダー');
    this.push('TalkListComponent');
  }

  protected onClickNaviInquirySendTalk(): void {
    this.count('問い合わせ_ヘッダー');
    this.push('TalkListComponent');
  }

  protected onClickNaviContinueInquiry(): void {
    this.count('未完了の問い合わせ_ヘッダー');
    const end = this.endScreen();
    // The unfinished business tells which kind of inquiry to take up. One about properties goes on
    // with the numbers and the id kept with the last screen; otherwise a link number is needed,
    // and without one no page opens.
    if (this.hints.getLeaveNavigation().continueInquiryBukken) {
      this.inquiries.sendBukkenInquiryInput(end?.inquiryngBukkenNumbers ?? [], end?.inquiryUid);
    } else if (end?.inquiringKaiLinkNo) {
      this.inquiries.sendMemberInquiryInput(end.inquiringKaiLinkNo);
    }
  }

  protected onClickNaviContinueTalk(): void {
    this.count('トークを始める_ヘッダー');
    const bukkenNo = this.endScreen()?.talkBukkenNo ?? '';
    // `talk: true` goes along with the property's number, since the user left from the talk tab of
    // that property's page.
    this.push('BukkenDetailCommonComponent', { data: { talk: true, bukkenNo } });
  }

  protected onClickNaviContinuePairing(): void {
    this.count('ペアリングを完了_ヘッダー');
    this.push('CouplingTopComponent');
  }

  protected goConsiderBox(fromHint = false): void {
    // Coming from a hint changes only the label; the page and the reported tap stay the same.
    this.count(fromHint ? 'トークを始める_ヘッダー' : 'ルミナ一覧');
    this.push('ConsiderBoxComponent');
    this.tapped('ルミナ一覧');
  }

  protected goTalk(): void {
    this.count('トーク一覧');
    this.push('TalkListComponent');
    this.tapped('トーク一覧');
  }

  protected goBukkenToiList(): void {
    // The list is asked for before its page is pushed, so loading need not wait for the page.
    this.inquiryList.load();
    this.count('物件問い合わせ');
    this.push('InquiryListComponent');
    this.tapped('問い合わせ一覧');
  }

  protected showPlanInfo(fromHint = false): void {
    // Only the way from a hint is counted here, while the tap is reported either way.
    if (fromHint) this.count('プランを確認_ヘッダー');
    this.push('PlanInfoComponent', lift);
    this.tapped('プラン確認');
  }

  /** Students find their area by the way to their school. */
  protected goAreaSetting(): void {
    this.count('エリア', '変更');
    const isStudent = this.appType() === AppType.Student;
    this.push(isStudent ? 'TrafficMenuComponent' : 'AreaSettingComponent');
    this.tapped(isStudent ? '移動手段設定' : 'エリア設定');
  }

  protected goPlanRentSetting(): void {
    this.count('家賃', '変更');
    this.push('PlanRentSettingComponent');
    this.tapped('プラン設定（家賃）');
  }

  protected goPlanCondtion(): void {
    this.count('こだわり条件', '変更');
    this.push('PlanConditionSettingComponent');
    this.tapped('プラン設定（こだわり）');
  }

  protected showPlanSwitchingModal(): void {
    this.modals
      .open(ModalPlanSwitchingComponent)
      .afterConfirmed.pipe(take(1))
      .subscribe(() => {
        // The plan is added before the school search opens, and both happen only on confirmation.
        // `take(1)` keeps one opened dialog from adding a second plan.
        this.store.dispatch(AddPlan());
        this.push('SchoolSearchComponent', { data: { newPlanFlg: true } });
      });
  }

  protected invitePartner(fromHint = false): void {
    // Couples are invited to pair, others to share properties, so the hint's label follows the
    // mode. It is used only when the tap came from a hint.
    const hint = this.appType() === AppType.Couple ? 'ペアリング_ヘッダー' : '物件を共有_ヘッダー';
    this.count(fromHint ? hint : '招待する');
    this.push('CouplingTopComponent', lift);
    this.tapped('パートナー招待');
  }

  protected showPairingStatus(): void {
    this.count('ペアリング中');
    this.push('CouplingTopComponent');
  }

  protected goLifestyleSeries(): void {
    this.push('LifestyleSeriesComponent');
    this.tapped('暮らしの特集・連載');
    void this.events.LifeArticle();
  }

  protected showInteriorCase(): void {
    showHelp(ExternalLinkConstants.interiorCase.url);
    void this.events.InteriorArticle();
  }

  /** Each opening has an id of its own: campus pages may lie above one another. */
  protected goCampusDetail(): void {
    const { schoolId, campusId } = this.plan()?.schoolInfo ?? {};
    // Without a school there is no page to open. A missing campus does not stop the way; it is
    // passed on as undefined.
    if (!schoolId) return;
    const pageId = `TemporaryNaviStack_CampusDetailComponent${Date.now()}`;
    this.push('CampusDetailComponent', { data: { schoolId, campusId } }, pageId);
  }

  /** Opens the list in the display that the user chose last. */
  private openList(newestFirst = false): void {
    // The order is marked before the list is asked to open. Without `newestFirst` the stored order
    // is left as it is.
    if (newestFirst) this.flags.mark('common', { bukkenListSort: 'newDesc' });
    // The navigator picks the page and hands it back through this callback. It gives the id before
    // the options, while `push` takes them the other way round.
    this.navigators.openPropertyList((page, pageId, options) => this.push(page, options, pageId));
  }

  private count(label: string, action = '遷移'): void {
    // The arguments change places here: `count('エリア', '変更')` sends the action `変更` with the label
    // `エリア`.
    this.ga.sendEvent('マイページ', action, label);
  }

  private tapped(label: string): void {
    void this.events.MyPageTap(label);
  }
}
