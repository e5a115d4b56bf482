/*
 * Checks that the partner's plan is read from each shape the reply can take: one plan, a list,
 * nothing, an empty list, or a reply without data. The API facade is replaced by a stub, so
 * reading and conversion run without a network.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, of } from 'rxjs';
import type { RequestParameters } from '@app/core/api/parameters';
import type { Selectors } from '@app/core/api/selectors';
import { StudentApiFacadeService } from '@app/core/api/student-api-facade.service';
import { GetPlanDataForCoupleService } from './get-plan-data-for-couple.service';

const place = { name: '見本商事', address: '桜川区1', ken: '13', lat: '35.66', lon: '139.72' };
/**
 * Prices and coordinates are text, as in the upload, and the second goal is null, which has to
 * come out as an empty goal.
 */
const partnerPlanData = {
  UID: 'partner',
  VISITED_BUKKENID: [],
  price: { priceFrom: '50000', priceTo: '340000', priceOpt: { kanrihi: false } },
  joken: [[], []],
  planRepeatPlace: {
    goalSettings: [{ place, term: 30, type: 'walk', time: '30', scale: 16 }, null],
  },
};
const expected = {
  id: 'partner',
  planName: '',
  priceFrom: 50_000,
  priceOpt: { kanrihi: false },
  planRepeatPlace: {
    goalSettings: [
      { place: { NAME: '見本商事', KEN: '13', LAT: '35.66' }, term: 30, ekiList: [], scale: 16 },
      { place: null, term: null, type: null, ekiList: [], scale: null },
    ],
  },
};

it.each([
  ['a plan', { data: { main: { partnerPlanData } } }, expected],
  ['a list of plans', { data: { main: { partnerPlanData: [partnerPlanData] } } }, expected],
  ['no plan', { data: { main: {} } }, null],
  ['an empty list', { data: { main: { partnerPlanData: [] } } }, null],
  ['a lost connection', {}, null],
])("reads the partner's plan from %s", async (_, reply, plan) => {
  // Hands the reply straight to the service's own selector, so a lost connection is represented by
  // an empty object.
  const getTextContent = (_parameters: RequestParameters, selectors: Selectors<unknown, unknown>) =>
    of(selectors.successSelector(reply));
  TestBed.configureTestingModule({
    providers: [{ provide: StudentApiFacadeService, useValue: { getTextContent } }],
  });
  const service = TestBed.inject(GetPlanDataForCoupleService);
  const result = await firstValueFrom(service.getPartnerPlanDataService('user', 'couple'));
  // Null needs its own branch because toMatchObject accepts only objects.
  if (plan) expect(result).toMatchObject(plan);
  else expect(result).toBeNull();
});
