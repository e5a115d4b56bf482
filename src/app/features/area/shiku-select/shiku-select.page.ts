import {
  ChangeDetectionStrategy,
  Component,
  inject,
  viewChild,
  type AfterViewInit,
} from '@angular/core';
import { MapConstants } from '@app/core/constants/maps';
import { findPrefecture, withNeighbours } from '@app/core/constants/prefectures';
import { AppType } from '@app/core/model/app-type';
import type { ShikuAreaEntry, ShikuCityEntry, ShikuKenEntry } from '@app/core/model/areas';
import { BaseComponent } from '@app/navigation/base.component';
import { NavigatorService } from '@app/navigation/navigator.service';
import type { CheckMarkerItem } from '@app/shared/map/check-marker/check-marker-item';
import type { MapChange } from '@app/shared/map/map-view';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { SyncPlanShiku } from '@app/state/app-search/app-search.actions';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { CreateApiModelService } from '@app/state/plan/create-api-model.service';
import { IonButton, IonContent, IonFooter, IonHeader } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { debounceTime, filter, takeUntil } from 'rxjs';
import * as Shiku from '../shiku/shiku.actions';
import { CoupleShikuSelectors } from '../shiku/shiku.selectors';
import { PartsShikuSelectComponent, type ShikuTick } from './parts-shiku-select.component';
import { ShikuSelectGaService } from './shiku-select-ga.service';

const { initZoom, displayCheckBoxZoom } = MapConstants.shikuSelect;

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
  styleUrl: './shiku-select.page.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ShikuSelectComponent extends BaseComponent implements AfterViewInit {
  private readonly store = inject(Store);
  private readonly navigatorService = inject(NavigatorService);
  private readonly createApiModel = inject(CreateApiModelService);
  private readonly analytics = inject(ShikuSelectGaService);
  private readonly part = viewChild.required(PartsShikuSelectComponent);

  private readonly areaId: string = this.params.data['areaId'];
  private readonly kenCd: string = this.params.data['kenCd'];
  protected readonly prefecture = findPrefecture(this.kenCd);
  protected readonly zoom = widePrefectures.includes(this.kenCd) ? initZoom.lv2 : initZoom.lv1;

  protected readonly shikuList = this.store.selectSignal(CoupleShikuSelectors.getShikuList);
  protected readonly isListLoading = this.store.selectSignal(CoupleShikuSelectors.getShikuLoading);
  protected readonly selectingShiku = this.store.selectSignal(
    CoupleShikuSelectors.getSelectingShiku,
  );
  protected readonly firstFlg = this.store.selectSignal(AppSearchSelectors.getFirstFlg);
  private readonly plan = this.store.selectSignal(AppSearchSelectors.getPlan);
  private isInit = true;

  constructor() {
    super();
    this.setPageId('ShikuSelectComponent');
  }

  ngAfterViewInit(): void {
    if (!this.prefecture) return;
    const { lat, lon } = this.prefecture;
    const prefectures = withNeighbours(this.prefecture).map(({ ken_cd: cd, ken_nm: name }) => ({
      cd,
      name,
    }));
    const kenCdList = prefectures.map(({ cd }) => cd);

    this.store.dispatch(Shiku.ResetKenList());
    this.part().setCenter(lat, lon);
    this.store.dispatch(Shiku.SyncShikuSelect({ payload: { kenCdList } }));
    const model = this.createApiModel.createJokenModel(this.plan());
    this.store.dispatch(Shiku.GetShiku({ payload: { prefectures, model } }));
    this.plan()
      .planShiku?.selectShiku.filter(({ kenCd }) => kenCdList.includes(kenCd))
      .forEach(({ kenCd }) => this.part().expandableKenList(kenCd));

    // The map may have come to rest before its cities arrive, with the plan's ticks right after.
    this.store
      .select(CoupleShikuSelectors.getShikuLoading)
      .pipe(
        filter((isLoading) => !isLoading),
        debounceTime(0),
        takeUntil(this.destroyed$),
      )
      .subscribe(() => this.part().drawMarkers());
  }

  override onResume(): void {
    this.analytics.setScreen();
    this.analytics.setCustomDimension();
  }

  protected selectShiku({ code, checked }: ShikuTick): void {
    this.store.dispatch(Shiku.ShikuSelect({ payload: { shikuCd: code, checked } }));
  }

  /** Draws a box for each city in view; from far away the ticked ones alone. */
  protected createMarkerList({ zoom, minLat, maxLat, minLong, maxLong }: MapChange): void {
    const isInView = ({ lat, lng }: CheckMarkerItem) =>
      minLat < lat && lat < maxLat && minLong < lng && lng < maxLong;
    const items = this.shikuList()
      .flatMap((ken) =>
        ken.AREA_LIST.flatMap((area) =>
          area.SHIKU_LIST.SHIKU.map((city) => oneCheckItem(city, area, ken)),
        ),
      )
      .filter((item) => isInView(item) && (zoom >= displayCheckBoxZoom || item.config.checked));
    if (this.isInit) this.part().customMerker(items);
    else this.part().reCustomMerker(items);
    this.isInit = false;
  }

  protected sendNextPage(): void {
    const { areaId, kenCd } = this;
    // Only a new user goes on from here; a working adult has set everything else before.
    const goesOn = this.firstFlg() && appType !== AppType.Society;
    this.store.dispatch(Shiku.AreaSelectAction({ payload: { areaId } }));
    this.store.dispatch(Shiku.PrefectureSelectAction({ payload: { kenCd } }));
    this.store.dispatch(Shiku.ConfirmShikuSelect());
    this.store.dispatch(
      SyncPlanShiku({
        payload: {
          kenCd,
          areaCd: areaId,
          selectShiku: structuredClone(this.selectingShiku()),
          updateFlag: !goesOn,
        },
      }),
    );
    if (goesOn) this.push('PlanRentSettingComponent', { animation: 'slide' });
    else this.navigatorService.redirectAfterEditPlanInfo();
  }
}

const oneCheckItem = (
  city: ShikuCityEntry,
  area: ShikuAreaEntry,
  ken: ShikuKenEntry,
): CheckMarkerItem => ({
  lat: Number(city.LAT),
  lng: Number(city.LON),
  config: {
    type: 'shiku',
    code: city.CD,
    ken_cd: ken.CD,
    area_cd: area.CD,
    checked: !!city.checked,
    name: city.NAME,
  },
});
