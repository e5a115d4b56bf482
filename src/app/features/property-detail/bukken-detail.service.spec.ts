/*
 * Checks how the service turns server replies into the model for the screens, adds shop details to
 * the listing companies, and builds the question for a property's detail. Replies take the same
 * path as in the app's model: `readPropertyDetail` prepares the raw record, then the service
 * converts it. Each test gets a fresh service, but the app mode is a global that the last test
 * sets itself.
 */
import { TestBed } from '@angular/core/testing';
import { provideStore } from '@ngrx/store';
import { readPropertyDetail } from '@app/core/api/property-records';
import { type AppMode, AppType } from '@app/core/model/app-type';
import type { PropertyDetailModel } from '@app/core/model/property-detail';
import type { SearchPlan } from '@app/core/model/search-plan';
import { BukkenDetailService } from './bukken-detail.service';

let service: BukkenDetailService;

beforeEach(() => {
  // The service injects the store, so one has to be provided. It can stay empty, as no test here
  // reads a plan from it.
  TestBed.configureTestingModule({ providers: [provideStore()] });
  service = TestBed.inject(BukkenDetailService);
});

/**
 * What the screens show in place of an amount that the agent keeps back.
 */
const withheld = '要確認';
const place = { INSTITUTION_NAME: '見本スーパー', DISTANCE: '350', IMG_URL: 'shop.jpg' };

// Each row has a title, the part of the reply that matters, and the fields to look at;
// `toMatchObject` ignores the rest of the model. Some results hang on small differences: "1" is
// true for `NEWMARK` but false for `MAP_PIN_FLG`, which waits for "true", and a count of "0" must
// come out as the number 0, not as missing.
it.each<[string, object, Partial<PropertyDetailModel>]>([
  [
    'fills in what an agent left out',
    { PRICE: '8.5万円', HOUI: '', LAT: '' },
    { price: '8.5', kanrihi: '－', houi: '', kaidate: undefined, lat: null, petList: ['－'] },
  ],
  [
    'takes null for nothing',
    { ACCESS: '青葉線 青葉台駅 徒歩5分', ACCESS2: null, KAIDATE: null, KEY_TYPE: null },
    { accessAll: '青葉線 青葉台駅 徒歩5分', kaidate: undefined, keyType: undefined },
  ],
  [
    'hides the amounts that the agent withholds, and only those',
    { KAKAKU_HIHYO_FL: '1', PRICE: '8.5万円', REIKIN: 'なし', SHIKIHIKI: '1ヶ月' },
    { price: withheld, reikin: withheld, renewalCommission: withheld, shikihiki: '1ヶ月' },
  ],
  [
    'reads each flag in its own way',
    { MAP_PIN_FLG: '1', MAP_USE_FLG: 'true', NEWMARK: '1' },
    { mapPinFlg: false, mapUseFlg: false, newmark: true },
  ],
  [
    'puts a bus on a line of its own, and leaves no line empty',
    { ACCESS: '青葉線 青葉台駅 バス10分 停歩3分', ACCESS2: '', ACCESS3: 'バス停 徒歩2分' },
    { accessAll: '青葉線 青葉台駅 <br /> バス10分 停歩3分 <br />バス停 徒歩2分' },
  ],
  [
    'shows the floor plan before the further photos',
    {
      IMG: { SHASHIN3: '3.jpg', SHASHIN_SETUMEI3: '居室', MDR: 'plan.jpg', MDR_SETUMEI: '間取り' },
    },
    {
      imgAll: [
        { imgUrl: 'plan.jpg', imgDescription: '間取り' },
        { imgUrl: '3.jpg', imgDescription: '居室' },
      ],
    },
  ],
  [
    'takes single texts and lists',
    {
      BIKO_LIST: { BIKO: '備考' },
      KIVORA_BIKOU: '追記',
      REFORM_RECORD_LIST: { REFORM_RECORD: '－' },
      RENOVATION_RECORD_LIST: { RENOVATION_RECORD: ['2020年'] },
      CIRCUMFERENCE_INSTITUTION_LIST: [{ CIRCUMFERENCE_INSTITUTION: place }],
    },
    {
      bikoList: ['備考', '追記'],
      reformRecordList: ['－'],
      renovationRecordList: ['2020年'],
      circumferenceInstitutionList: [
        {
          circumferenceInstitution: {
            institutionName: '見本スーパー',
            distance: '350',
            imgUrl: 'shop.jpg',
          },
        },
      ],
    },
  ],
  ['knows a listing that has ended', { BUKKEN_COUNT: '0' }, { bukkenCount: 0 }],
])('%s', (_, reply, expected) => {
  // The rows name few fields, while the conversion reads nested records such as `APPEAL` without
  // checking for them, so the raw reply has to pass through `readPropertyDetail` first.
  expect(service.convertPropertyDetailModel(readPropertyDetail(reply))).toMatchObject(expected);
});

it('completes the companies whose shops the server knows', () => {
  // Both companies share this record, with the same `tenpoId`, and differ in `kaiLinkNo` alone.
  // That shows which of the two the shops are matched by.
  const listing = { propertyId: '1', tenpoId: '900001', tenpoName: '見本不動産' };
  const members = service.convertAggregatedPropertyInfo({
    aggregatedPropertyList: ['a', 'b'].map((kaiLinkNo) => ({ ...listing, kaiLinkNo }) as never),
  });
  // Its `tenpoCode` equals the second company's `kaiLinkNo`, so the first company finds no shop.
  // The empty second opening time must not leave a trace in `eigyoTimeAll`.
  const shop = { tenpoCode: 'b', eigyoTime: '10:00～19:00', eigyoTime2: '', syozkNm: '見本協会' };
  const [unknown, known] = service.addMemberList(members, { kaiinList: [shop as never] });
  expect(unknown).toEqual(members[0]);
  expect(known.tenpo).toMatchObject({
    tenpoName: '見本不動産',
    syozkNm: '見本協会',
    eigyoTimeAll: '10:00～19:00',
  });
  // The list passed in must stay as it was; the details belong in the copy.
  expect(members[1].tenpo.syozkNm).toBeNull();
});

// The third and fourth rows have the same plan and differ in mode, yet expect 3 and 18. Where the
// plan names no `kenCd`, as in the last three rows, 13 is expected.
it.each<[AppMode, Partial<SearchPlan>, ken: string, down: string]>([
  [AppType.Couple, { planShiku: { kenCd: '14', selectShiku: [] } }, '14', '1'],
  [AppType.Couple, { planEkiRosen: { kenCd: '11', type: 'list', selectEnsen: [] } }, '11', '2'],
  [AppType.Student, { planRepeatPlace: { goalSettings: [] } }, '13', '3'],
  [AppType.Society, { planRepeatPlace: { goalSettings: [] } }, '13', '18'],
  [AppType.Society, {}, '13', '1'],
])('asks for a detail by the plan’s area (%s %j)', (mode, plan, ken, down) => {
  // Has to be set before the call, because the mode isn't an argument although the result depends
  // on it.
  globalThis.appType = mode;
  expect(service.createBukkenDetailSearchPrm(plan as SearchPlan, '7')).toMatchObject({
    ken,
    down,
    bukken_no: '7',
  });
});
