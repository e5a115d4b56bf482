/*
 * Answers the requests for the lines of a prefecture and for the stations of a line with calls to
 * the loader. Both answers come back as SetEnsen with a whole list, so the reducer has one way to
 * take them in. A failure becomes GetEnsenFail, or GetEkiFail with the code of the line it belongs
 * to.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { map, mergeMap, switchMap } from 'rxjs';
import { injectEffectOf, untilRestart } from '@app/state/effects';
import { LineLoader } from '../stations/line-loader';
import * as EkiRosen from './eki-rosen.actions';
import { getCoupleEkiRosen } from './eki-rosen.selectors';

@Injectable()
export class CoupleEkiRosenEffects {
  private readonly loader = inject(LineLoader);
  private readonly state = inject(Store).selectSignal(getCoupleEkiRosen);
  private readonly newList$ = inject(Actions).pipe(ofType(EkiRosen.GetEnsen));
  private readonly effectOf = injectEffectOf();

  /**
   * With switchMap a new request drops the one before, so a late answer for the old list cannot
   * overwrite the new one.
   */
  readonly getEnsen$ = this.effectOf(
    EkiRosen.GetEnsen,
    ({ payload: { kenCd } }) =>
      this.loader
        .loadLines(kenCd)
        .pipe(map((ensenList) => EkiRosen.SetEnsen({ payload: { ensenList } }))),
    () => EkiRosen.GetEnsenFail(),
    switchMap,
  );

  /** A new list ends it: a line that runs through two prefectures has other stations in each. */
  readonly getEki$ = this.effectOf(
    EkiRosen.GetEki,
    ({ payload }) =>
      this.loader
        .loadStations(() => this.state().ensenList, payload)
        .pipe(map((ensenList) => EkiRosen.SetEnsen({ payload: { ensenList } }))),
    (_, { payload: { EnsenCd } }) => EkiRosen.GetEkiFail({ payload: { EnsenCd } }),
    untilRestart(this.newList$, mergeMap),
  );
}
