import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { Store } from '@ngrx/store';
import { type AppMode, AppType } from '@app/core/model/app-type';
import { BaseComponent } from '@app/navigation/base.component';
import type { PageName } from '@app/navigation/pages';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { UpdateUserAppType, UseMode } from '@app/state/app/app.actions';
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
    this.store.dispatch(UseMode({ payload: { appType } }));
    // Whoever has been in this mode finds the plans that they left there.
    const hasPlans = !!this.storage.getAppSearch()?.some(hasArea);
    this.store.dispatch(UpdateUserAppType({ payload: { initFlg: !hasPlans, appType } }));
    if (!hasPlans) {
      this.store.dispatch(UpdateDefaultSearch());
      this.push(firstSetting, { data });
    }
  }

  /** Whoever leaves without a choice is in no mode any more. */
  protected onBack(): void {
    this.store.dispatch(UseMode({ payload: { appType: AppType.None } }));
    this.store.dispatch(UpdateUserAppType({ payload: { initFlg: true, appType: AppType.None } }));
    void this.pop();
  }
}
