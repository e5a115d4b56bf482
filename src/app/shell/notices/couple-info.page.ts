/*
 * Shows two lists of notices from the store, one private to the user and one public, and sends
 * back which have been read. A tab given on opening, a change of tab and the resume and destroy
 * hooks each dispatch the same fetch. A tap opens the notice's page, the property list or a link,
 * and then marks the notice as read. Public notices without a page of their own are marked by
 * merely being on show, and a set of ids keeps that from being sent again until the next fetch.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { Store } from '@ngrx/store';
import { combineLatest, first, map, takeUntil } from 'rxjs';
import { InfoClass } from '@app/core/constants/notices';
import type { PrivateInfo, PublicInfo } from '@app/core/model/notice';
import { BaseComponent } from '@app/navigation/base.component';
import { NavigatorService } from '@app/navigation/navigator.service';
import { PageParams } from '@app/navigation/page-params';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { DotsSpinnerComponent } from '@app/shared/ui/parts/dots-spinner.component';
import { FailedStateComponent } from '@app/shared/ui/parts/failed-state.component';
import { AppSelectors } from '@app/state/app/app.selectors';
import { BukkenListService } from '@app/state/app/bukken-list.service';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';
import { GetAppInfos, SetKivoraInfoRead } from '@app/state/notices/notices.actions';
import { KivoraInfoSelectors } from '@app/state/notices/notices.selectors';
import { type ListedPrivateInfo, PartMyInfoComponent } from './my-info.component';
import { noticeKindOf } from './notice-kinds';
import { PartOtherInfoComponent } from './other-info.component';

/**
 * The values are also what a caller passes as the page's tab parameter, so changing one breaks
 * callers that open a certain tab.
 */
enum InfoTabs {
  MyInfo = 'myInfo',
  OtherInfo = 'otherInfo',
}

/** Only these have a page of their own; the list shows all that the others have to say. */
const isDetailed = ({ infoContents }: PublicInfo) =>
  infoContents.some(({ subContents }) => subContents?.some(({ content }) => content));

/** The operator's notices: those about the user's own search, and those for everybody. */
@Component({
  selector: 'couple-info',
  imports: [
    DotsSpinnerComponent,
    FailedStateComponent,
    IonContent,
    IonHeader,
    PartHeaderComponent,
    PartMyInfoComponent,
    PartOtherInfoComponent,
  ],
  templateUrl: './couple-info.page.html',
  styleUrl: './couple-info.page.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CoupleInfoComponent extends BaseComponent {
  readonly params: PageParams<{ tab?: `${InfoTabs}` }> = inject(PageParams);
  private readonly store = inject(Store);
  private readonly navigators = inject(NavigatorService);
  private readonly lists = inject(BukkenListService);

  private readonly user = this.store.selectSignal(AppSelectors.getUser);
  private readonly isPaired = this.store.selectSignal(CouplingSelectors.isPaired);
  private readonly newRoomCount = this.store.selectSignal(AppSearchSelectors.getNewRoomCount);
  private readonly privateList = this.store.selectSignal(KivoraInfoSelectors.getAppPrivateInfoList);
  protected readonly publicInfos = this.store.selectSignal(
    KivoraInfoSelectors.getAppPublicInfoList,
  );
  /**
   * Copies each notice with its disabled flag. As a computed signal it follows the list, the count
   * of new rooms and the pairing alike.
   */
  protected readonly privateInfos = computed(() =>
    this.privateList().map((info): ListedPrivateInfo => ({
      ...info,
      disabled: this.isPast(info),
    })),
  );

  protected readonly hasFailed = this.store.selectSignal(KivoraInfoSelectors.hasAppApiFailed);
  protected readonly isLoading = this.store.selectSignal(KivoraInfoSelectors.getAppApiLoading);
  /** Until the start has fetched them an empty list says nothing; later ones stay while it loads. */
  protected readonly isWaiting = toSignal(
    this.store.select(KivoraInfoSelectors.getAppApiLoading).pipe(
      first((loading) => !loading),
      map(() => false),
    ),
    { initialValue: true },
  );

  protected readonly infoTabs = InfoTabs;
  /**
   * Holds the signals themselves rather than their present lists, so the array stays valid when
   * new notices arrive.
   */
  protected readonly tabs = [
    { id: InfoTabs.MyInfo, label: 'お部屋のこと', infos: this.privateInfos },
    { id: InfoTabs.OtherInfo, label: 'キヴォラ事務局より', infos: this.publicInfos },
  ];
  /**
   * Written through the setter, also by the constructor, because a change of tab has to bring a
   * fetch with it.
   */
  private tab = InfoTabs.MyInfo;
  /** Marked by being shown since the last fetch; the server may go on calling them unread. */
  private readonly shownIds = new Set<string>();

  constructor() {
    super();
    // Runs when the list or the page's shown state changes. The tab isn't a source here: it is
    // read at that moment, so a change of tab marks nothing until one of the two emits again.
    combineLatest([this.store.select(KivoraInfoSelectors.getAppPublicInfoList), this.state$])
      .pipe(takeUntil(this.destroyed$))
      .subscribe(([infos, isShown]) => {
        if (isShown && this.tab === InfoTabs.OtherInfo) this.markShown(infos);
      });
    const { tab } = this.params.data;
    if (tab) this.selectedTab = tab as InfoTabs;
  }

  protected get selectedTab(): InfoTabs {
    return this.tab;
  }

  protected set selectedTab(tab: InfoTabs) {
    // Set before the fetch, so that a list arriving afterwards is judged by the new tab.
    this.tab = tab;
    this.getAppInfo();
  }

  override onResume(): void {
    this.getAppInfo();
  }

  /** The marks of the menu and the headers follow what has been read here. */
  override onDestroy(): void {
    this.getAppInfo();
  }

  /**
   * An empty list has nothing unread and gives false.
   */
  protected hasUnread(infos: readonly (PrivateInfo | PublicInfo)[]): boolean {
    return infos.some(({ infoRead }) => !infoRead);
  }

  protected onMyInfoDetailClick({ infoClass, infoId }: PrivateInfo): void {
    // No page is found for new rooms, whose kind has null there, nor for a class that the table
    // doesn't know. The first open the property list below; the second open nothing and are only
    // marked as read.
    const page = noticeKindOf(infoClass)?.page;
    if (page) {
      this.push(page);
    } else if (infoClass === InfoClass.NewProperty) {
      this.lists.updateBukkenListFlag(null, 'newDesc');
      this.navigators.openPropertyList();
    }
    this.setInfoRead(infoId);
  }

  protected onOtherInfoDetailClick(infoId: string): void {
    const info = this.publicInfos().find((each) => each.infoId === infoId);
    if (info && isDetailed(info)) {
      this.push('CoupleDetailInfoComponent', { data: { infoId } });
    } else {
      // Without a detail page the first content that has a link decides; later links are passed
      // over. A notice that has left the list opens nothing, yet its id is still marked.
      const link = info?.infoContents.find(({ href }) => href?.url)?.href;
      if (link) showHelp(link.url);
    }
    this.setInfoRead(infoId);
  }

  protected goToNotificationSettings(): void {
    this.push('MenuPushNotificationSettingComponent');
  }

  /**
   * New rooms are past once their count is 0. The others depend on the pairing: for an unpaired
   * user UnreadTalk gives true, as its kind needs a partner, while PropertyUpdate gives false. An
   * unknown class is never past.
   */
  private isPast({ infoClass }: PrivateInfo): boolean {
    if (infoClass === InfoClass.NewProperty) return !this.newRoomCount();
    return !this.isPaired() && !!noticeKindOf(infoClass)?.needsPartner;
  }

  private markShown(infos: readonly PublicInfo[]): void {
    // Of three unread notices, one with plain contents, one with text in its subContents and one
    // without contents, only the first is taken. The second waits for a tap, and the length check
    // keeps out the third, which isDetailed alone would let through.
    const infoIds = infos
      .filter((info) => !info.infoRead && info.infoContents.length && !isDetailed(info))
      .map(({ infoId }) => infoId)
      .filter((infoId) => !this.shownIds.has(infoId));
    if (!infoIds.length) return;
    // Noted before the dispatch, since that may change the list and lead straight back here; the
    // ids are then filtered out and the early return ends the round.
    infoIds.forEach((infoId) => this.shownIds.add(infoId));
    this.setInfoRead(infoIds);
  }

  private setInfoRead(infoId: string | string[]): void {
    this.store.dispatch(SetKivoraInfoRead({ payload: { uuid: this.user().UUID, infoId } }));
  }

  protected getAppInfo(): void {
    // Forgets the marks first, so that notices which the coming list still calls unread are sent
    // once more.
    this.shownIds.clear();
    this.store.dispatch(GetAppInfos({ payload: { uuid: this.user().UUID } }));
  }
}
