/*
 * Drives the school search page through its DOM with the real reducers and effects, while both
 * services are replaced by requests that a test answers or fails by key. A test types, answers in
 * the order it wants to try out, and then looks at the names shown, the text, the store or the
 * pushed page. The order of answers matters, since a search for places starts only after the
 * search for schools has come back with a count of zero.
 */
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { provideStore, Store } from '@ngrx/store';
import { GetPlacesInfoService, type PlaceCondition } from '@app/core/api/areas.service';
import { readSchools } from '@app/core/api/school-records';
import { SearchSchoolService } from '@app/core/api/schools.service';
import type { SchoolHit } from '@app/core/model/schools';
import type { PlaceRecord } from '@app/core/model/search-plan';
import { PageStack } from '@app/navigation/page-stack.component';
import { AppReducer } from '@app/state/app/app.reducer';
import { AppSearchReducer } from '@app/state/app-search/app-search.reducer';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { answer, fail, request, requests } from '@app/state/requests.fixture';
import { SchoolEffects } from './school.effects';
import { SchoolReducer } from './school.reducer';
import { SchoolSelectComponent } from './school-select.page';

/**
 * Builds a raw hit with each value in an array. TRAFFIC_LIST holds no object with stations; after
 * readSchools such a hit still gives a plan with an empty list of them, as the last test expects.
 */
const hit = (NAME: string, CAMPUS = ''): SchoolHit =>
  Object.fromEntries(
    Object.entries({ AC_ID: '1001', CAMPUS_ID: '01', NAME, CAMPUS, ADDR: '', KEN_CODE: '13' })
      .concat([
        ['LAT', '35'],
        ['LON', '139'],
      ])
      .map(([key, value]) => [key, [value]])
      .concat([['TRAFFIC_LIST', ['']]]),
  );

/**
 * The count is the total the server reports, not the number of names on this page: schools(3,
 * '見本大学') is one school out of three, so there is more to load.
 */
const schools = (count: number, ...names: string[]) =>
  readSchools({
    SCHOOL_COUNT: [String(count)],
    SCHOOL_LIST: names.length ? [{ SCHOOL: names.map((name) => hit(name)) }] : [''],
  });
/**
 * The token leads to the next page of places.
 */
const places = (NEXT_PAGE_TOKEN: string, ...names: string[]) => ({
  NEXT_PAGE_TOKEN,
  PLACE_LIST: names.map((NAME) => ({ NAME }) as PlaceRecord),
});

describe('SchoolSelectComponent', () => {
  const pushPage = vi.fn();
  const open = () => {
    // The requests and the mock are shared by the tests, so what an earlier one left has to go
    // first.
    requests.clear();
    pushPage.mockClear();
    TestBed.configureTestingModule({
      providers: [
        provideStore(
          { app: AppReducer, appSearch: AppSearchReducer, school: SchoolReducer },
          { runtimeChecks: { strictStateImmutability: false } },
        ),
        provideEffects(SchoolEffects),
        { provide: PageStack, useValue: { topPage: {}, pages: [], pushPage } },
        {
          provide: SearchSchoolService,
          useValue: {
            // The key is the word and the page, such as '大学 2'.
            search: ({ inputValue, pageNo }: { inputValue: string; pageNo: number }) =>
              request(`${inputValue} ${pageNo}`),
          },
        },
        {
          provide: GetPlacesInfoService,
          useValue: {
            // A null token turns into text, so the first page of places for 青葉 has the key 'places
            // 青葉 null'.
            getPlacesInfo: ({ query, pagetoken }: PlaceCondition) =>
              request(`places ${query} ${pagetoken}`),
          },
        },
      ],
    });
    const fixture = TestBed.createComponent(SchoolSelectComponent);
    fixture.detectChanges();
    const element: HTMLElement = fixture.nativeElement;
    const box = element.querySelector('input')!;
    return {
      type: (text: string) => {
        box.value = text;
        box.dispatchEvent(new Event('input'));
      },
      // Change detection runs first, so that the entries of the latest answer can be found.
      // Without a match the click throws and the test fails.
      tap: (text: string) => {
        fixture.detectChanges();
        [...element.querySelectorAll<HTMLElement>('ion-item, ion-button')]
          .find(({ textContent }) => textContent.includes(text))!
          .click();
      },
      names: () => {
        fixture.detectChanges();
        return [...element.querySelectorAll('ion-item b')].map(({ textContent }) => textContent);
      },
      text: () => {
        fixture.detectChanges();
        return element.textContent;
      },
    };
  };

  it('asks page after page, and for the same one after a failure', () => {
    const { type, tap, names } = open();
    type('大学');
    answer('大学 1', schools(3, '見本大学'));
    // The blank at the end is trimmed before the comparison, so this neither clears the first page
    // nor searches again.
    type('大学 ');
    tap('次の候補');
    fail('大学 2');
    // The failure left the page number at 2, so the button asks for '大学 2' once more.
    tap('次の候補');
    answer('大学 2', schools(3, '青葉大学', '若葉大学'));
    expect(names()).toEqual(['見本大学', '青葉大学', '若葉大学']);
    // The repeated request has the key of the failed one, so two keys stand for three requests.
    expect([...requests.keys()]).toEqual(['大学 1', '大学 2']);
  });

  it('looks for places when no school has the name, and forgets those of an earlier word', () => {
    const { type, tap, names, text } = open();
    type('青葉');
    answer('青葉 1', schools(0));
    type('若葉');
    // Typing 若葉 has cleared the search while this request was open, so its answer must not add
    // 青葉駅.
    answer('places 青葉 null', places('', '青葉駅'));
    answer('若葉 1', schools(0));
    answer('places 若葉 null', places('2', '若葉駅'));
    tap('次の候補');
    // Each further page asks for schools first, and a count of zero leads on to the places with
    // the token '2'.
    answer('若葉 2', schools(0));
    // The button keeps the focus below the loading screen, and takes another Enter.
    tap('次の候補');
    // Had the second tap started a request, it would get its answers in the second round and 若葉町
    // would appear twice.
    for (let reply = 1; reply <= 2; reply++) {
      answer('places 若葉 2', places('', '若葉町'));
      answer('若葉 2', schools(0));
    }
    expect(names()).toEqual(['若葉駅', '若葉町']);
    expect(text()).not.toContain('次の候補');
    // A lone blank trims to nothing, which clears the list without a new request.
    type(' ');
    expect(names()).toEqual([]);
  });

  // Both searches end without entries; the difference lies in the status, FAILED after the first
  // and PLACES after the second.
  it('tells a failure from a name that nothing has', () => {
    const { type, text } = open();
    type('大学');
    fail('大学 1');
    expect(text()).toContain('読み込めませんでした');
    type('ぬ');
    answer('ぬ 1', schools(0));
    answer('places ぬ null', places(''));
    expect(text()).toContain('該当する学校名がありません。');
  });

  it('begins idle, also while an earlier visit has no answer yet', () => {
    open().type('大学');
    // Shares the store with the first page, whose request is still loading. The constructor has to
    // clear that before the first rendering.
    const next = TestBed.createComponent(SchoolSelectComponent);
    next.detectChanges();
    expect(next.nativeElement.querySelector('part-loading')).toBeNull();
  });

  it('gives the new plan its school and goes on to the questions', () => {
    const { type, tap } = open();
    type('大学');
    answer('大学 1', schools(1, '見本大学'));
    tap('見本大学');
    expect(TestBed.inject(Store).selectSignal(AppSearchSelectors.getSchool)()).toEqual({
      schoolId: '1001',
      campusId: '01',
      schoolNm: '見本大学',
      campusNm: null,
      schoolFlg: true,
      place: {
        NAME: '見本大学',
        ADDRESS: '',
        KEN: '13',
        KEN_NM: '東京都',
        LAT: '35',
        LON: '139',
        TRACE_ID: null,
      },
      nearestStation: [],
    });
    expect(pushPage.mock.calls[0][0]).toBe('PlanningSelectComponent');
  });
});
