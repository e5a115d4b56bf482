import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { Store } from '@ngrx/store';
import { type AppMode, appModes, AppType } from '@app/core/model/app-type';
import { BaseComponent } from '@app/navigation/base.component';
import type { PageName } from '@app/navigation/pages';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { UpdateUserAppType, UseMode } from '@app/state/app/app.actions';
import { AppSelectors } from '@app/state/app/app.selectors';
import { UpdateDefaultSearch } from '@app/state/app-search/app-search.actions';
import { hasArea } from '@app/state/plan/plan-lists';
import { LocalStorageService } from '@app/state/storage/local-storage.service';
import { PageGaService } from '@app/state/tracking/page-ga.service';

const analyticsName = '振り分け';

/** Asks how the user wants to live, and leads straight to the first setting of that mode. */
@Component({
  selector: '[app-select-app]',
  imports: [IonContent, IonHeader, PartHeaderComponent],
  templateUrl: './select-app.page.html',
  styleUrl: './select-app.page.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SelectAppComponent extends BaseComponent {
  private readonly store = inject(Store);
  private readonly storage = inject(LocalStorageService);
  private readonly analytics = inject(PageGaService);
  private readonly user = this.store.selectSignal(AppSelectors.getUser);
  private readonly modeBefore = appType;

  protected readonly cards = [
    {
      picture: 'img_student.png',
      pictureText: '学生アプリ',
      name: '学生ひとり暮らし',
      description: '学校名から物件を検索できます。',
      select: () => this.goStudentSelect(),
    },
    {
      picture: 'img_society.png',
      pictureText: '社会人アプリ',
      name: '社会人ひとり暮らし',
      description: 'ライフスタイルからプランを作って物件を検索できます。',
      select: () => this.goSocietySelect(),
    },
    {
      picture: 'img_couple.png',
      pictureText: 'カップルアプリ',
      name: 'カップルふたり暮らし',
      description: 'ふたりの勤務地から住みたいエリアを検索できます。',
      select: () => this.goCoupleSelect(),
    },
  ];

  constructor() {
    super();
    this.takeBackKey(() => this.onBack());
  }

  override onResume(): void {
    this.analytics.setPage(analyticsName);
  }

  private goStudentSelect(): void {
    this.choose(AppType.Student, 'SchoolSearchComponent', { newPlanFlg: true });
    this.countChoice('学生');
  }

  private goSocietySelect(): void {
    this.choose(AppType.Society, 'PlanRentSettingComponent');
    this.countChoice('社会人');
  }

  private goCoupleSelect(): void {
    this.choose(AppType.Couple, 'AreaSettingComponent');
    this.countChoice('カップル');
  }

  /** The only page view of the page: it counts when a mode is chosen. */
  private countChoice(label: string): void {
    this.analytics.sendEvent(analyticsName, '遷移', label);
    this.analytics.sendPageView({ dimension51: label });
  }

  private choose(appType: AppMode, firstSetting: PageName, data = {}): void {
    if (this.use(appType)) this.push(firstSetting, { data });
  }

  /** Whoever has been in the mode finds the plans that they left there. Tells whether there are none. */
  private use(appType: AppType): boolean {
    this.store.dispatch(UseMode({ payload: { appType } }));
    const hasPlans = !!this.storage.getAppSearch()?.some(hasArea);
    this.store.dispatch(UpdateUserAppType({ payload: { initFlg: !hasPlans, appType } }));
    if (!hasPlans) this.store.dispatch(UpdateDefaultSearch());
    return !hasPlans;
  }

  /**
   * Whoever leaves without a choice gives up what they have begun, and is in no mode any more. Only with
   * a partner or an invitation they stay in theirs. Without a mode nobody has begun anything.
   */
  protected onBack(): void {
    const { COUPLE_ID } = this.user();
    const modes = [appType, this.modeBefore] as AppMode[];
    const paired = modes.find((mode) => COUPLE_ID[mode]);
    const isBegun = appModes.includes(appType as AppMode);
    if (!isBegun || this.use(paired ?? AppType.None)) void this.pop();
  }
}
