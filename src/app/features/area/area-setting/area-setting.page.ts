/*
 * A menu of four routes to an area, each of which pushes another page by its component name. The
 * plan, the app type and the flag for a first search come from the store as streams, and no
 * handler here writes to the plan. What the page does change is the store of edited goals, which
 * it resets when it resumes.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { AppType } from '@app/core/model/app-type';
import { ResetRepeatPlaceStore } from '@app/features/commute/repeat-place/repeat-place.actions';
import { BaseComponent } from '@app/navigation/base.component';
import { PartFirstSettingBreadcumbComponent } from '@app/shared/ui/first-setting-breadcumb/first-setting-breadcumb.component';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { AppSelectors } from '@app/state/app/app.selectors';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';

/** Shows the ways by which a plan gets its area, and marks the one in use. */
@Component({
  selector: '[app-area-setting]',
  imports: [
    AsyncPipe,
    IonContent,
    IonHeader,
    IonIcon,
    PartFirstSettingBreadcumbComponent,
    PartHeaderComponent,
  ],
  templateUrl: './area-setting.page.html',
  styleUrl: './area-setting.page.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AreaSettingComponent extends BaseComponent {
  private readonly store = inject(Store);

  /**
   * A template sees only members of its class, so the enum has to be a field to be compared with
   * there.
   */
  protected readonly appType = AppType;
  protected readonly firstFlg$ = this.store.select(AppSearchSelectors.getFirstFlg);
  protected readonly appType$ = this.store.select(AppSelectors.getAppType);
  protected readonly search$ = this.store.select(AppSearchSelectors.getPlan);

  constructor() {
    super();
    // AreaSettingGaService gives the same text to setPage, so a new title has to be entered in
    // both places.
    this.countViews('エリア設定');
  }

  override onResume(): void {
    // Goals that were edited but not confirmed are given up here.
    this.store.dispatch(ResetRepeatPlaceStore());
  }

  protected goGoalTimeSetting(): void {
    this.push('GoalTimeSettingComponent');
  }

  protected goAreaSelect(): void {
    this.push('AreaSelectComponent');
  }

  protected goAreaShikuSelect(): void {
    this.push('AreaSelectShikuComponent');
  }

  protected goSearchFreewordPlace(): void {
    this.push('SearchFreewordPlaceComponent');
  }
}
