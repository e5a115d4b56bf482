import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { concatMap, defer, EMPTY, map, switchMap } from 'rxjs';
import { SearchEnsenService, StationListService } from '@app/core/api/areas.service';
import { injectEffectOf } from '@app/state/effects';
import { addEkiData, arrangeEnsenList } from '../stations/lines';
import * as EkiRosen from './eki-rosen.actions';
import { getCoupleEkiRosen } from './eki-rosen.selectors';

@Injectable()
export class CoupleEkiRosenEffects {
  private readonly lines = inject(SearchEnsenService);
  private readonly stations = inject(StationListService);
  private readonly state = inject(Store).selectSignal(getCoupleEkiRosen);
  private readonly effectOf = injectEffectOf();

  readonly getEnsen$ = this.effectOf(
    EkiRosen.GetEnsen,
    ({ payload: { kenCd } }) => this.loadLines(kenCd),
    () => EkiRosen.GetEnsenFail(),
    switchMap,
  );

  readonly updateEnsen$ = this.effectOf(
    EkiRosen.UpdateEnsen,
    ({ payload: { kenCd } }) => this.loadLines(kenCd),
    () => EkiRosen.GetEnsenFail(),
    switchMap,
  );

  /** Line by line, and no line twice. */
  readonly getEki$ = this.effectOf(
    EkiRosen.GetEki,
    ({ payload: { kenCd, EnsenCd, model } }) =>
      defer(() => {
        const line = this.state().ensenList.find(({ CD }) => CD === EnsenCd);
        if (!line || line.EKI) return EMPTY;
        return this.stations.getEki({ ken_cd: kenCd, ensen_cd: EnsenCd, model });
      }).pipe(
        map((reply) =>
          EkiRosen.SetEnsen({
            payload: { ensenList: addEkiData(this.state().ensenList, EnsenCd, reply) },
          }),
        ),
      ),
    () => EkiRosen.GetEkiFail(),
    concatMap,
  );

  private loadLines(kenCd: string) {
    return this.lines
      .getEnsen(kenCd)
      .pipe(
        map((groups) => EkiRosen.SetEnsen({ payload: { ensenList: arrangeEnsenList(groups) } })),
      );
  }
}
