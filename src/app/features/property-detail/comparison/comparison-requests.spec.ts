/*
 * Checks when requests are sent as a user becomes part of a pair, with the real reducers and no
 * effects. Nothing answers the question for the partner's plan by itself, so the test dispatches
 * the answer and decides how late it comes. The steps build on one subscription, and `requests`
 * keeps growing through all of them.
 */
import { TestBed } from '@angular/core/testing';
import { provideStore, Store } from '@ngrx/store';
import { AppType } from '@app/core/model/app-type';
import { CouplingStatus } from '@app/core/model/coupling';
import type { PropertyDetailModel } from '@app/core/model/property-detail';
import { UpdateUserAppType } from '@app/state/app/app.actions';
import { AppReducer } from '@app/state/app/app.reducer';
import { SucceedGetPartnerSearch } from '@app/state/app-search/app-search.actions';
import { AppSearchReducer } from '@app/state/app-search/app-search.reducer';
import { GetCouplingStateSuccessAction } from '@app/state/coupling/coupling.actions';
import { CouplingReducer } from '@app/state/coupling/coupling.reducer';
import { DefaultSearchPlan } from '@app/state/plan/default-search-plan';
import { type ComparisonRequest, ComparisonRequests } from './comparison-requests.service';

it('compares for a pair once, when the partner’s plan is there', () => {
  TestBed.configureTestingModule({
    providers: [
      provideStore({ app: AppReducer, appSearch: AppSearchReducer, coupling: CouplingReducer }),
    ],
  });
  const store = TestBed.inject(Store);
  store.dispatch(UpdateUserAppType({ payload: { appType: AppType.Couple, initFlg: false } }));
  const plan = new DefaultSearchPlan().defaultSearch;
  const requests: ComparisonRequest[] = [];
  TestBed.inject(ComparisonRequests)
    .of({ bukkenCd: '7' } as PropertyDetailModel, plan)
    .subscribe((request) => requests.push(request));
  // Without a pair the user's own request comes at once, during `subscribe`.
  expect(requests).toHaveLength(1);

  const self = { uid: 'me', name: '花子' };
  const pair = { appType: AppType.Couple, status: CouplingStatus.PAIRED, id: 'c', self } as const;
  store.dispatch(GetCouplingStateSuccessAction({ payload: pair }));
  // The pairing alone sends nothing yet, since the partner's plan is still awaited.
  expect(requests).toHaveLength(1);
  store.dispatch(SucceedGetPartnerSearch({ payload: { partnerSearch: plan } }));
  // This answer also stops the timer of the first pairing, which runs on the real clock.
  expect(requests).toHaveLength(2);
  expect(requests[1].partnerKodawari).not.toBeNull();

  // While nothing comes, the user's own side has to do.
  vi.useFakeTimers();
  // The new id counts as a new pairing and starts another wait. The clock has to be a fake one by
  // now, because the timer is created during this dispatch.
  store.dispatch(GetCouplingStateSuccessAction({ payload: { ...pair, id: 'other' } }));
  expect(requests).toHaveLength(2);
  vi.advanceTimersByTime(5000);
  vi.useRealTimers();
  // Exactly one request was added after the 5000 ms, which is longer than the service's patience
  // of 2000 ms.
  expect(requests.slice(2).map(({ partnerKodawari }) => partnerKodawari)).toEqual([null]);
  store.dispatch(SucceedGetPartnerSearch({ payload: { partnerSearch: plan } }));
  // An answer after the timer still counts, because its preferences differ from the null sent
  // before.
  expect(requests).toHaveLength(4);
});
