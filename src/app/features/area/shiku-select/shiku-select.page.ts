/*
 * Loads the cities of one prefecture and its neighbours, passes the ticks on, and writes the
 * confirmed choice into the plan. The page keeps no choice of its own: it dispatches actions, the
 * effects and the reducer change the store, and signals bring the list, the choice and the loading
 * flag back. Loading starts only when the view is ready, because it also opens entries in the
 * child part. On the way out the choice is confirmed first and then copied to the plan.
 */
import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  inject,
  viewChild,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { Store } from '@ngrx/store';
import { MapConstants } from '@app/core/constants/maps';
import { findPrefecture, withNeighbours } from '@app/core/constants/prefectures';
import { BaseComponent } from '@app/navigation/base.component';
import { PageParams } from '@app/navigation/page-params';
import { PlanConditions } from '@app/shared/plan/plan-conditions';
import { PlanStepsService } from '@app/shared/plan/plan-steps.service';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { SyncPlanShiku } from '@app/state/app-search/app-search.actions';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import * as Shiku from '../shiku/shiku.actions';
import { CoupleShikuSelectors } from '../shiku/shiku.selectors';
import { PartsShikuSelectComponent, type ShikuTick } from './parts-shiku-select.component';

const { initZoom } = MapConstants.shikuSelect;

/** Prefectures too large for the usual view. */
const widePrefectures = ['01', '03', '07', '20', '15', '05', '21', '02', '06'];

/** Gives the selected plan the cities that the user ticks in a prefecture and around it. */
@Component({
  selector: '[app-shiku-select]',
  imports: [
    IonButton,
    IonContent,
    IonFooter,
    IonHeader,
    PartHeaderComponent,
    PartsShikuSelectComponent,
  ],
  templateUrl: './shiku-select.page.html',
  providers: [PlanConditions],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ShikuSelectComponent extends BaseComponent implements AfterViewInit {
  readonly params: PageParams<{ areaId: string; kenCd: string }> = inject(PageParams);
  private readonly store = inject(Store);
  private readonly steps = inject(PlanStepsService);
  private readonly conditions = inject(PlanConditions);
  /**
   * Throws when read before the view exists, so the constructor and the field initialisers must
   * not touch it.
   */
  private readonly part = viewChild.required(PartsShikuSelectComponent);

  private readonly areaId = this.params.data.areaId;
  private readonly kenCd = this.params.data.kenCd;
  protected readonly prefecture = findPrefecture(this.kenCd);
  /**
   * For example, 01 starts at lv2 and 13 at lv1.
   */
  protected readonly zoom = widePrefectures.includes(this.kenCd) ? initZoom.lv2 : initZoom.lv1;

  protected readonly shikuList = this.store.selectSignal(CoupleShikuSelectors.getShikuList);
  protected readonly isListLoading = this.store.selectSignal(CoupleShikuSelectors.getShikuLoading);
  protected readonly selectingShiku = this.store.selectSignal(
    CoupleShikuSelectors.getSelectingShiku,
  );
  protected readonly firstFlg = this.store.selectSignal(AppSearchSelectors.getFirstFlg);
  private readonly plan = this.store.selectSignal(AppSearchSelectors.getPlan);

  constructor() {
    super();
    this.countViews('市区群選択');
  }

  ngAfterViewInit(): void {
    if (this.prefecture) this.part().setCenter(this.prefecture.lat, this.prefecture.lon);
    this.loadCities();
  }

  /**
   * Unless the conditions are renewed, the list and the unconfirmed ticks stay; a reload starts
   * again from the confirmed cities and those of the plan.
   */
  override onResume(): void {
    if (!this.conditions.renew()) return;
    this.loadCities();
  }

  private loadCities(): void {
    if (!this.prefecture) return;
    const prefectures = withNeighbours(this.prefecture).map(({ ken_cd: cd, ken_nm: name }) => ({
      cd,
      name,
    }));
    const kenCdList = prefectures.map(({ cd }) => cd);

    this.store.dispatch(Shiku.ResetKenList());
    // Must come before the load: the load's result adds the plan's cities to the choice, and a
    // later sync could throw them away.
    this.store.dispatch(Shiku.SyncShikuSelect({ payload: { kenCdList } }));
    this.store.dispatch(Shiku.GetShiku({ payload: { prefectures, model: this.conditions.model } }));
    this.plan()
      .planShiku?.selectShiku.filter(({ kenCd }) => kenCdList.includes(kenCd))
      .forEach(({ kenCd }) => this.part().expandableKenList(kenCd));
  }

  protected selectShiku({ code, checked }: ShikuTick): void {
    this.store.dispatch(Shiku.ShikuSelect({ payload: { shikuCd: code, checked } }));
  }

  protected sendNextPage(): void {
    const { areaId, kenCd } = this;
    this.store.dispatch(Shiku.ConfirmShikuSelect());
    // Read after the confirmation and copied deeply, so that a later edit of the plan in place
    // can't reach the objects held in the city state.
    const selectShiku = structuredClone(this.selectingShiku());
    // The plan gets the page's own prefecture even when the ticked cities lie in a neighbour; the
    // steps service supplies the flag when it calls back.
    this.steps.finish(this, 'area', (updateFlag) =>
      this.store.dispatch(
        SyncPlanShiku({ payload: { kenCd, areaCd: areaId, selectShiku, updateFlag } }),
      ),
    );
  }
}
