import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { concatMap, defer, EMPTY, map, of, switchMap } from 'rxjs';
import { SearchEnsenService, StationListService } from '@app/core/api/areas.service';
import { GetAveragePriceService } from '@app/core/api/plan-rooms.service';
import { injectEffectOf } from '@app/state/effects';
import { addEkiData, arrangeEnsenList, readStations } from '../stations/lines';
import * as EkiMap from './eki-rosen-map.actions';
import { getCoupleEkiRosenMap } from './eki-rosen-map.selectors';

/** Of stations in view, counts and highlights only the newest answer is of interest. */
@Injectable()
export class CoupleEkiRosenMapEffects {
  private readonly lines = inject(SearchEnsenService);
  private readonly stations = inject(StationListService);
  private readonly averagePrice = inject(GetAveragePriceService);
  private readonly state = inject(Store).selectSignal(getCoupleEkiRosenMap);
  private readonly effectOf = injectEffectOf();

  readonly loadEnsen$ = this.effectOf(
    EkiMap.LoadEnsen,
    ({ payload: { kenCd } }) =>
      this.lines
        .getEnsen(kenCd)
        .pipe(
          map((groups) => EkiMap.LoadedEnsen({ payload: { ensenList: arrangeEnsenList(groups) } })),
        ),
    () => EkiMap.LoadEnsenFail(),
    switchMap,
  );

  readonly listGetEki$ = this.effectOf(
    EkiMap.LoadListEki,
    ({ payload: { kenCd, EnsenCd, model } }) =>
      defer(() => {
        const line = this.state().ensenList.find(({ CD }) => CD === EnsenCd);
        if (!line || line.EKI) return EMPTY;
        return this.stations.getEki({ ken_cd: kenCd, ensen_cd: EnsenCd, model });
      }).pipe(
        map((reply) =>
          EkiMap.LoadedListEki({
            payload: { ensenList: addEkiData(this.state().ensenList, EnsenCd, reply) },
          }),
        ),
      ),
    () => EkiMap.LoadEkiFail(),
    concatMap,
  );

  readonly screenGetEki$ = this.effectOf(
    EkiMap.LoadScreenEki,
    ({ payload: { kenCd, model, LATMIN, LATMAX, LONMIN, LONMAX } }) =>
      this.stations
        .getScreenEki({
          ken_cd: kenCd,
          model,
          latMin: LATMIN,
          latMax: LATMAX,
          lonMin: LONMIN,
          lonMax: LONMAX,
        })
        .pipe(
          map((reply) =>
            readStations(reply).flatMap(({ EKI, ...line }) =>
              EKI.map((station) => ({ ...station, line })),
            ),
          ),
          map((ekiList) => EkiMap.LoadedScreenEki({ payload: { ekiList } })),
        ),
    () => EkiMap.LoadedFailScreenEki(),
    switchMap,
  );

  readonly sameGetEki$ = this.effectOf(
    EkiMap.LoadSameEki,
    ({ payload: { kenCd, valkenCd, model } }) =>
      (valkenCd
        ? this.stations.getSameEki({ ken_cd: kenCd, valken_cd: valkenCd, model })
        : of([])
      ).pipe(
        map((reply) => readStations(reply).map(({ CD }) => [CD, true] as const)),
        map((lines) =>
          EkiMap.LoadedSameEki({ payload: { lightEnsenList: Object.fromEntries(lines) } }),
        ),
      ),
    () => EkiMap.LoadEkiFail(),
    switchMap,
  );

  readonly getBukkenNum$ = this.effectOf(
    EkiMap.LoadSelectEkiBukkenNum,
    ({ payload: { input } }) =>
      this.averagePrice
        .getAvg(input)
        .pipe(map((avg) => EkiMap.LoadedSelectEkiBukkenNum({ payload: { avg } }))),
    () => EkiMap.LoadedFailSelectEkiBukkenNum(),
    switchMap,
  );
}
