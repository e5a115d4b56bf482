/*
 * Runs the page against the real store, reducers and effects, with fakes for navigation, the city
 * requests and the child part. The open helper seeds the store, builds the page and hands back the
 * fake part, a live view of the search state and a way to press the footer button. The tests then
 * send a tick through the part and check the saved plan and the next page, or check what the first
 * load asked for and opened. The fakes live outside the tests, so their recorded calls are cleared
 * before each one.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { provideStore, Store } from '@ngrx/store';
import { of } from 'rxjs';
import { SearchCityListService } from '@app/core/api/areas.service';
import type { ShikuAreaEntry, ShikuKenEntry } from '@app/core/model/areas';
import type { SelectedShiku } from '@app/core/model/search-plan';
import { NavigatorService } from '@app/navigation/navigator.service';
import { PageParams } from '@app/navigation/page-params';
import { PageStack } from '@app/navigation/page-stack.component';
import { AppReducer } from '@app/state/app/app.reducer';
import {
  SyncPlanShiku,
  UpdateDefaultSearch,
  UpdateFirstFlg,
} from '@app/state/app-search/app-search.actions';
import { AppSearchReducer } from '@app/state/app-search/app-search.reducer';
import { getAppSearch } from '@app/state/app-search/app-search.selectors';
import { CoupleShikuEffects } from '../shiku/shiku.effects';
import { CoupleShikuReducer } from '../shiku/shiku.reducer';
import { PartsShikuSelectComponent, type ShikuTick } from './parts-shiku-select.component';
import { ShikuSelectComponent } from './shiku-select.page';

/** Stands for the map and the list. */
@Component({
  selector: 'part-shiku-select',
  template: '',
  providers: [{ provide: PartsShikuSelectComponent, useExisting: FakePart }],
  changeDetection: ChangeDetectionStrategy.Eager,
})
class FakePart {
  readonly createShikuKenList = input<ShikuKenEntry[]>([]);
  readonly isListLoading = input(false);
  readonly checkedLength = input(0);
  readonly zoom = input(0);
  readonly selectShikuEvent = output<ShikuTick>();

  /**
   * Keeps the codes in call order, so a test can see both which prefectures were opened and how
   * often.
   */
  readonly opened: string[] = [];

  expandableKenList = (kenCd: string) => void this.opened.push(kenCd);
  setCenter = vi.fn();
}

/** Each prefecture has a city in its middle and one farther north. */
const getShiku = vi.fn((kenCd: string) =>
  of([
    {
      CD: '1',
      NAME: '',
      SHIKU_LIST: {
        SHIKU: [35, 36].map((LAT) => ({
          CD: `${kenCd}-${LAT}`,
          NAME: '',
          LAT,
          LON: 139,
          ROOM_COUNT: 1,
        })),
      },
    },
  ] as ShikuAreaEntry[]),
);
const navigator = { pages: [], topPage: {}, pushPage: vi.fn(), resetToPage: vi.fn() };
const redirectAfterEditPlanInfo = vi.fn();

/**
 * Matches a city of the fake reply only for codes ending in 35, since the latitude is fixed.
 */
const city = (kenCd: string, shikuCd: string): SelectedShiku => ({
  kenCd,
  shikuCd,
  shikuNm: '',
  lat: 35,
  lon: 139,
  selectTown: [],
});

/** Opens the page for 東京都. */
const open = (mode: string, firstFlg: boolean, selectShiku: SelectedShiku[] = []) => {
  vi.stubGlobal('appType', mode);
  TestBed.configureTestingModule({
    providers: [
      { provide: PageStack, useValue: navigator },
      { provide: PageParams, useValue: { data: { areaId: '0', kenCd: '13' } } },
      { provide: NavigatorService, useValue: { redirectAfterEditPlanInfo } },
      { provide: SearchCityListService, useValue: { getShiku } },
      provideStore(
        { app: AppReducer, appSearch: AppSearchReducer, coupleShiku: CoupleShikuReducer },
        { runtimeChecks: { strictStateImmutability: false, strictActionImmutability: false } },
      ),
      provideEffects(CoupleShikuEffects),
    ],
  }).overrideComponent(ShikuSelectComponent, {
    remove: { imports: [PartsShikuSelectComponent] },
    add: { imports: [FakePart] },
  });
  // The plan is filled before the page exists, because the page reads the plan's cities during its
  // first load.
  const store = TestBed.inject(Store);
  const payload = { firstFlg, searchArray: null, searchIndex: 0 };
  [
    UpdateDefaultSearch(),
    UpdateFirstFlg({ payload }),
    SyncPlanShiku({ payload: { kenCd: '14', selectShiku, updateFlag: false } }),
  ].forEach((action) => store.dispatch(action));

  const fixture = TestBed.createComponent(ShikuSelectComponent);
  // Runs ngAfterViewInit and with it the load; the fake replies arrive at once, so the list is
  // full when open returns.
  fixture.detectChanges();
  const page: HTMLElement = fixture.nativeElement;
  const part: FakePart = fixture.debugElement.query(
    ({ componentInstance }) => componentInstance instanceof FakePart,
  ).componentInstance;
  return {
    part,
    search: store.selectSignal(getAppSearch),
    confirm: () => page.querySelector<HTMLElement>('ion-footer ion-button')!.click(),
  };
};

// Clears the calls but keeps the implementations, so getShiku still replies.
beforeEach(() => vi.clearAllMocks());
afterEach(() => vi.unstubAllGlobals());

it.each([
  ['a new couple goes on to the rent', 'couple', true, 'PlanRentSettingComponent'],
  ['a working adult has come to the end', 'society', true, 'MyPageComponent'],
  ['an edit is saved', 'couple', false, undefined],
])('%s', (_, mode, firstFlg, next) => {
  const { part, search, confirm } = open(mode, firstFlg);
  // The city lies in 14 while the page is open for 13, so the plan must keep 13 and the city its
  // own 14.
  part.selectShikuEvent.emit({ code: '14-35', checked: true });
  confirm();
  const [{ planShiku }] = search().searchArray;
  expect(planShiku).toEqual({ areaCd: '0', kenCd: '13', selectShiku: [city('14', '14-35')] });
  expect(search().planUpdateFlg).toBe(next !== 'PlanRentSettingComponent');
  const { pushPage, resetToPage } = navigator;
  // The next page may come through either call, so both call lists are joined; an edit leaves both
  // empty and gives undefined.
  const [opened] = [...pushPage.mock.calls, ...resetToPage.mock.calls].map(([name]) => name);
  expect(opened).toBe(next);
  expect(redirectAfterEditPlanInfo).toHaveBeenCalledTimes(next ? 0 : 1);
});

it("loads the prefecture with its neighbours and opens those of the plan's cities", () => {
  // 27 is not among the loaded prefectures, so its city must not open anything.
  const { part } = open('couple', false, [city('14', '14-35'), city('27', '27-35')]);
  expect(getShiku.mock.calls.map(([kenCd]) => kenCd)).toEqual(['13', '11', '12', '14', '19']);
  expect(part.opened).toEqual(['14']);
});
