/*
 * Builds the requests that compare one property with the user's plan and, for a pair, with the
 * partner's plan too. `of` makes the user's own request once and then follows the coupling in the
 * store. Unpaired, that request goes out as it is; paired, `withPartner` asks the store for the
 * partner's plan and yields when it comes, or without it when the wait has lasted too long. The
 * answer travels through the app search state, so the action and the selector there have to work
 * together.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import {
  defer,
  distinctUntilChanged,
  EMPTY,
  filter,
  map,
  merge,
  type Observable,
  of,
  skipWhile,
  switchMap,
  takeUntil,
  timer,
} from 'rxjs';
import type { ConditionComparisonPrm } from '@app/core/api/match.service';
import {
  type CodedChoice,
  madoriCodes,
  shumokuCodes,
  tatekouzouCodes,
} from '@app/core/constants/condition-codes';
import { type CouplingState, CouplingStatus } from '@app/core/model/coupling';
import type { PropertyDetailModel } from '@app/core/model/property-detail';
import type { SearchPlan } from '@app/core/model/search-plan';
import { GetPartnerSearch } from '@app/state/app-search/app-search.actions';
import { AppSearchSelectors, getAppSearch } from '@app/state/app-search/app-search.selectors';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';
import { CreateApiModelService } from '@app/state/plan/create-api-model.service';
import type { ComparedPlans } from '../bukken-detail/bukken-detail.actions';

/**
 * The preferences travel with the request, so that a result can be read against the same plans it
 * was asked for.
 */
export type ComparisonRequest = ComparedPlans & { requestPrm: ConditionComparisonPrm };

/** How long a comparison waits for the partner's plan, so that it is asked for once. */
const patience = 2000;

/**
 * The codes are sorted as text, so '10' comes before '2'. `map` has made a new array by then, so
 * sorting leaves the shared constant in its order.
 */
const all = (choices: readonly CodedChoice[]): string =>
  choices
    .map(({ code }) => code)
    .sort()
    .join(',');

/** Knows what a property is to be compared with. */
@Injectable({ providedIn: 'root' })
export class ComparisonRequests {
  private readonly store = inject(Store);
  private readonly inputs = inject(CreateApiModelService);
  private readonly hasNoPlan = this.store.selectSignal(AppSearchSelectors.getFirstFlg);

  /** Yields soon, and again whenever a pairing begins or ends or the partner's plan comes. */
  of(room: PropertyDetailModel, plan: SearchPlan): Observable<ComparisonRequest> {
    // Built once for each call. A later pairing reuses this plan and this `firstFlg`, so a changed
    // plan needs a new call.
    const request: ComparisonRequest = {
      requestPrm: this.createRequest(room, plan),
      kodawari: this.inputs.createKodawariInput(plan),
      partnerKodawari: null,
      firstFlg: this.hasNoPlan(),
    };
    // Only a new status or id counts. Without this check, any other change of the coupling state
    // would start `withPartner` again and ask for the plan once more. `switchMap` drops the wait
    // for a former partner.
    return this.store.select(CouplingSelectors.getCurrentCoupling).pipe(
      distinctUntilChanged((one, other) => one?.status === other?.status && one?.id === other?.id),
      switchMap((coupling) =>
        coupling?.status === CouplingStatus.PAIRED
          ? this.withPartner(request, coupling)
          : of(request),
      ),
    );
  }

  /**
   * Three streams run together: one asks, one passes on the answers, one steps in after
   * `patience`. An answer within 2000 ms gives one request with both plans. A later one gives two:
   * first with `partnerKodawari` null, then with the partner's preferences.
   */
  private withPartner(
    request: ComparisonRequest,
    { id: coupleId = '', self }: CouplingState,
  ): Observable<ComparisonRequest> {
    const uid = self?.uid ?? '';
    // `defer` holds the dispatch back until somebody subscribes, and repeats it for each
    // subscriber. `EMPTY` adds no request of its own.
    const askForPlan$ = defer(() => {
      this.store.dispatch(GetPartnerSearch({ payload: { uid, coupleId } }));
      return EMPTY;
    });
    // Stays subscribed after the first answer, so a partner's plan that is loaded again yields
    // another request. Changes elsewhere in the app search state are ignored.
    const requests$ = this.store.select(getAppSearch).pipe(
      // Until the store has taken the question in, it shows the answer to an earlier one.
      skipWhile(({ partnerSearchLoading }) => !partnerSearchLoading),
      distinctUntilChanged(
        (one, other) =>
          one.partnerSearch === other.partnerSearch &&
          one.partnerSearchLoading === other.partnerSearchLoading,
      ),
      filter(({ partnerSearchLoading }) => !partnerSearchLoading),
      map(({ partnerSearch }) => ({
        ...request,
        requestPrm: { ...request.requestPrm, coupleId, uid },
        partnerKodawari: partnerSearch && this.inputs.createKodawariInput(partnerSearch),
      })),
    );
    // The user's own side doesn't wait for it any longer.
    const ownRequest$ = timer(patience).pipe(
      map(() => ({ ...request, requestPrm: { ...request.requestPrm, coupleId, uid } })),
      takeUntil(requests$),
    );
    // Preferences are compared by identity. If the timer has already sent null and the answer is
    // null as well, the second request is dropped, as it would compare the same thing again.
    return merge(askForPlan$, requests$, ownRequest$).pipe(
      distinctUntilChanged((one, other) => one.partnerKodawari === other.partnerKodawari),
    );
  }

  /** Where the plan sets no restriction, this service wants every code spelt out. */
  private createRequest(room: PropertyDetailModel, plan: SearchPlan): ConditionComparisonPrm {
    // The fallbacks below use `||`, so an empty string counts as no restriction: an empty `MADORI`
    // becomes the full list of codes. Walking time, age and area are passed on as they are.
    const kihon = this.inputs.createKihonnInput(plan);
    const { KODAWARI_MUST, KODAWARI_POSSIBLE } = this.inputs.createKodawariInput(plan);
    return {
      item: 'kr',
      art: '01',
      bukkenNo: room.bukkenCd ?? '',
      madori: kihon.MADORI || all(madoriCodes),
      ekitoho: kihon.EKITOHO,
      chikunensu: kihon.CHIKUNENSU,
      mensekiFrom: kihon.MENSEKIFROM,
      mensekiTo: kihon.MENSEKITO,
      shumoku: kihon.SHUMOKU || all(shumokuCodes),
      tatekouzou: kihon.TATEKOUZOU || all(tatekouzouCodes),
      kodawariMust: KODAWARI_MUST,
      kodawariPossible: KODAWARI_POSSIBLE,
    };
  }
}
