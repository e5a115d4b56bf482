/*
 * Builds the side menu's rows as titled groups of entries and turns a tap into a request. `groups`
 * is computed from store signals and from the order of plan sections, which is read again whenever
 * the menu reports an opening, so the rows follow a change of mode or plans. `open` takes an entry
 * and either runs its own action or asks MenuService for its page. Actions with several steps lie
 * in MenuActionsService.
 */
import '@app/shared/ui/icons/icons';
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { Store } from '@ngrx/store';
import { startWith } from 'rxjs';
import type { PlanSection } from '@app/core/constants/plan-display';
import { AppType } from '@app/core/model/app-type';
import { MenuService } from '@app/navigation/menu.service';
import { NavigatorService } from '@app/navigation/navigator.service';
import type { PageName } from '@app/navigation/pages';
import type { IconName } from '@app/shared/ui/icons/icons';
import { AppSelectors } from '@app/state/app/app.selectors';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { KivoraInfoSelectors } from '@app/state/notices/notices.selectors';
import { GetConstantService } from '@app/state/plan/get-constant.service';
import { maxPlans } from '@app/state/plan/plan-lists';
import { MenuActionsService } from './menu-actions.service';
import { PairingCardComponent } from './pairing-card.component';

interface MenuEntry {
  text: string;
  icon: IconName;
  /** While this page is on top, the entry is marked. A tap asks for it, unless `open` does more. */
  page?: PageName;
  /**
   * Its result is dropped, so an asynchronous action, such as the one for the plan modal, isn't
   * waited for.
   */
  open?: () => unknown;
  /** Whether it needs a plan, or room for one more. */
  isDisabled?: boolean;
  /** Whether it belongs to the entry above. */
  isNested?: boolean;
  isUnread?: boolean;
  /** A second line. Read when it's drawn, since plans are edited in place. */
  note?: () => string;
}

/** The side menu. It only asks for pages: the root component closes it and opens them. */
@Component({
  selector: 'app-menu',
  imports: [IonContent, IonIcon, IonItem, IonLabel, IonList, PairingCardComponent],
  templateUrl: './menu.component.html',
  styleUrl: './menu.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MenuComponent {
  private readonly store = inject(Store);
  private readonly menu = inject(MenuService);
  private readonly navigators = inject(NavigatorService);
  private readonly constants = inject(GetConstantService);
  private readonly actions = inject(MenuActionsService);

  private readonly appType = this.store.selectSignal(AppSelectors.getAppType);
  /**
   * While true, the rows that change, show, switch or add plans are grey.
   */
  private readonly firstFlg = this.store.selectSignal(AppSearchSelectors.getFirstFlg);
  private readonly plans = this.store.selectSignal(AppSearchSelectors.getSearchArray);
  private readonly plan = this.store.selectSignal(AppSearchSelectors.getPlan);
  private readonly kivoraInfoCnt = this.store.selectSignal(KivoraInfoSelectors.getAppInfoCnt);
  protected readonly couplingEnabled = this.store.selectSignal(AppSelectors.isCouplingEnabled());

  // Read when the menu opens.
  private readonly appSortItemArray = signal<readonly PlanSection[]>([]);
  /**
   * Undefined until the navigator answers, or when it has no page.
   */
  protected readonly nowPageId = signal<string | undefined>(undefined);

  /**
   * Calls featureEntries and planEntries within the computation, so the signals they read are its
   * dependencies too. The unread mark is a count turned into a boolean: 0 gives false, 3 gives
   * true.
   */
  protected readonly groups = computed<{ title: string; entries: MenuEntry[] }[]>(() => [
    {
      title: '',
      entries: [
        {
          text: 'お知らせ',
          icon: 'megaphone',
          page: 'CoupleInfoComponent',
          isUnread: !!this.kivoraInfoCnt(),
        },
      ],
    },
    { title: '機能', entries: this.featureEntries() },
    { title: 'プランについて', entries: this.planEntries() },
    {
      title: 'コンテンツ',
      entries: [
        { text: '暮らしの特集・連載', icon: 'book', open: () => this.actions.showRentRead() },
      ],
    },
    { title: 'サポート', entries: this.supportEntries },
  ]);

  /**
   * Declared below `groups`, which reads it, and still set in time: a computed runs when it's
   * first read, not when it's created. These entries depend on no state, so they are built once.
   */
  private readonly supportEntries: MenuEntry[] = [
    {
      text: 'このアプリの使い方',
      icon: 'phone',
      // Without a `page` the entry has nothing to be marked by, while a tap still leads to its
      // page.
      open: () => this.menu.sendTo('AppUsageComponent'),
    },
    { text: 'よくいただくご質問', icon: 'help-circle', page: 'FaqComponent' },
    { text: 'ご意見・ご要望', icon: 'paper-plane', open: () => this.navigators.openQAInquiry() },
    { text: '設定・その他', icon: 'wrench', page: 'MenuOtherSettingComponent' },
    { text: 'このアプリを友人に紹介する', icon: 'share', open: () => this.actions.showToSNS() },
  ];

  constructor() {
    // The menu's code comes after the first page, and may come after the first opening.
    this.menu.menu$.pipe(startWith(null), takeUntilDestroyed()).subscribe(() => {
      // Where the constants have no order of sections, the list is empty and no section gets a
      // row.
      this.appSortItemArray.set(this.constants.getAppScreenSortConstant() ?? []);
      this.navigators.getCurrentPage().subscribe((page) => this.nowPageId.set(page?.__kvPageId));
    });
  }

  /**
   * `open` wins over `page`: a student's area entry names AreaSettingComponent, yet a tap leads to
   * TrafficMenuComponent. An entry with neither does nothing.
   */
  protected open({ page, open }: MenuEntry): void {
    if (open) open();
    else if (page) this.menu.sendTo(page);
  }

  /**
   * Puts the rows for changing a plan between the user's own page and the property lists. Their
   * order comes from the constants: price, condition, area gives the rows for rent, conditions and
   * area, and for AppType.Society the row for a new diagnosis follows.
   */
  private featureEntries(): MenuEntry[] {
    // As a Record it must hold an entry for each PlanSection, or it doesn't compile. The order
    // here has no effect on the menu.
    const sections: Record<PlanSection, MenuEntry> = {
      area: {
        text: 'エリアを変更する',
        icon: 'location',
        page: 'AreaSettingComponent',
        open: () => this.actions.sendToAreaSetting(),
      },
      price: { text: '家賃を変更する', icon: 'yen', page: 'PlanRentSettingComponent' },
      condition: {
        text: 'こだわり条件を変更する',
        icon: 'paperclip',
        page: 'PlanConditionSettingComponent',
      },
    };
    // Names the same page as the condition entry, while a tap leads to PlanningSelectComponent.
    const planning: MenuEntry = {
      text: 'もう一度こだわり診断から始める',
      icon: 'refresh',
      page: 'PlanConditionSettingComponent',
      open: () => this.menu.sendTo('PlanningSelectComponent'),
    };
    // `map` makes a new array, so the push below leaves the one in the signal as it was.
    const changes = this.appSortItemArray().map((section) => sections[section]);
    if (this.appType() === AppType.Society) changes.push(planning);
    return [
      { text: 'マイページ', icon: 'person', page: 'MyPageComponent' },
      ...changes.map((entry) => ({ ...entry, isNested: true, isDisabled: this.firstFlg() })),
      {
        text: 'プランの物件',
        icon: 'home',
        page: 'BukkenListComponent',
        // The `page` above serves the mark alone; a tap leaves the opening to the navigator
        // service.
        open: () => this.navigators.openPropertyList(),
      },
      { text: 'ルミナ！物件', icon: 'lumina', page: 'ConsiderBoxComponent' },
      ...(this.couplingEnabled()
        ? [{ text: '相手とトーク', icon: 'talk', page: 'TalkListComponent' } as const]
        : []),
      {
        text: '問い合わせ済',
        icon: 'mail',
        page: 'InquiryListComponent',
        open: () => this.actions.sendToInquiryList(),
      },
    ];
  }

  /**
   * Students get rows for viewing, switching and adding plans. Other modes get a single row, and
   * the default case covers both couples and users without a mode.
   */
  private planEntries(): MenuEntry[] {
    const isDisabled = this.firstFlg();
    // `as const` keeps the icon and the page as literal types. Widened to plain strings, they
    // wouldn't fit IconName and PageName.
    const look = { icon: 'document', page: 'PlanInfoComponent', isDisabled } as const;
    switch (this.appType()) {
      case AppType.Student:
        return [
          {
            ...look,
            text: '選択中のプランを確認する',
            note: () => (isDisabled ? '' : this.plan()?.planName),
          },
          {
            text: '他のプランに切り替える',
            icon: 'refresh',
            open: () => this.actions.showPlanSwitchingModal(),
            isDisabled,
          },
          {
            text: 'プランを追加する',
            icon: 'add',
            // Needs a first plan and room for another: at maxPlans the row goes grey, with one
            // plan fewer it can be tapped.
            open: () => this.menu.addPlan(),
            isDisabled: isDisabled || this.plans().length >= maxPlans,
          },
        ];
      case AppType.Society:
        return [{ ...look, text: 'プランを確認する' }];
      default:
        return [{ ...look, text: 'あなたとパートナーのプランを見比べる' }];
    }
  }
}
