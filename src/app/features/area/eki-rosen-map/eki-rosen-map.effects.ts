/*
 * Carries out the requests of the map page: each effect takes a Load action, calls a service,
 * reshapes the reply and emits the matching Loaded action, or a failure when the call breaks. The
 * last argument of effectOf decides what happens to a request under way when the next one comes.
 * With switchMap the older one is dropped, while lines opened in the list load side by side until
 * another list is asked for.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { map, mergeMap, of, switchMap } from 'rxjs';
import { StationListService } from '@app/core/api/areas.service';
import { GetAveragePriceService } from '@app/core/api/plan-rooms.service';
import { injectEffectOf, untilRestart } from '@app/state/effects';
import { LineLoader } from '../stations/line-loader';
import { readStations } from '../stations/lines';
import * as EkiMap from './eki-rosen-map.actions';
import { getCoupleEkiRosenMap } from './eki-rosen-map.selectors';

/** Of stations in view, counts and highlights only the newest answer is of interest. */
@Injectable()
export class CoupleEkiRosenMapEffects {
  private readonly loader = inject(LineLoader);
  private readonly stations = inject(StationListService);
  private readonly averagePrice = inject(GetAveragePriceService);
  private readonly state = inject(Store).selectSignal(getCoupleEkiRosenMap);
  /**
   * Fields are set in their written order, so this and effectOf have to stand above the effects
   * that use them.
   */
  private readonly newList$ = inject(Actions).pipe(ofType(EkiMap.LoadEnsen));
  private readonly effectOf = injectEffectOf();

  readonly loadEnsen$ = this.effectOf(
    EkiMap.LoadEnsen,
    ({ payload: { kenCd } }) =>
      this.loader
        .loadLines(kenCd)
        .pipe(map((ensenList) => EkiMap.LoadedEnsen({ payload: { ensenList } }))),
    () => EkiMap.LoadEnsenFail(),
    switchMap,
  );

  /** A new list ends it: a line that runs through two prefectures has other stations in each. */
  readonly listGetEki$ = this.effectOf(
    EkiMap.LoadListEki,
    ({ payload }) =>
      this.loader
        .loadStations(() => this.state().ensenList, payload)
        .pipe(map((ensenList) => EkiMap.LoadedListEki({ payload: { ensenList } }))),
    (_, { payload: { EnsenCd } }) => EkiMap.LoadEkiFail({ payload: { EnsenCd } }),
    untilRestart(this.newList$, mergeMap),
  );

  /**
   * The reply groups stations by line; here it becomes one flat list in which each station carries
   * its line without the EKI array. Two lines of three stations give six entries, even if one
   * station is on both.
   */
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

  /**
   * Without codes nothing is asked, yet an empty reply takes the same path, so a LoadedSameEki
   * still replaces the old highlights. A failure leaves the highlights as they were.
   */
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
    () => EkiMap.LoadEkiFail({ payload: {} }),
    switchMap,
  );

  /**
   * An empty choice passes through switchMap as well, which drops a count still under way for the
   * choice before it.
   */
  readonly getBukkenNum$ = this.effectOf(
    EkiMap.LoadSelectEkiBukkenNum,
    ({ payload: { input } }) =>
      (input ? this.averagePrice.getAvg(input) : of({})).pipe(
        map((avg) => EkiMap.LoadedSelectEkiBukkenNum({ payload: { avg } })),
      ),
    () => EkiMap.LoadedFailSelectEkiBukkenNum(),
    switchMap,
  );
}
