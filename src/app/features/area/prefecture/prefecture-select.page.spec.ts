/*
 * Checks which station page opens after a tap on a prefecture, depending on how the stations in
 * the plan were chosen. Each case runs the real reducers and the real page against a fake page
 * stack, taps tiles and reads the result from the calls that the stack received.
 */
import { TestBed } from '@angular/core/testing';
import { provideStore, Store } from '@ngrx/store';
import type { PageElement } from '@app/core/model/page';
import type { PlanEkiRosen } from '@app/core/model/search-plan';
import { PageParams } from '@app/navigation/page-params';
import { PageStack } from '@app/navigation/page-stack.component';
import { AppReducer } from '@app/state/app/app.reducer';
import { UpdateDefaultSearch, UpdateEki } from '@app/state/app-search/app-search.actions';
import { AppSearchReducer } from '@app/state/app-search/app-search.reducer';
import { PrefectureSelectComponent } from './prefecture-select.page';

/**
 * Both station pages are on the fake stack from the start. Its removePage is a mock, so they also
 * stay there however often they are removed.
 */
const navigator = {
  topPage: {},
  pages: ['EkiSelectComponent', 'EkiSelectMapComponent'].map(
    (__kvPageId) => ({ __kvPageId }) as PageElement,
  ),
  pushPage: vi.fn(),
  removePage: vi.fn(),
};

// The saved stations are those of 東京都 in every case that has some. Lists are expected only where
// the type is 'list' and the tapped prefecture is the same; the last case differs in the
// prefecture alone and ends on the map.
it.each<[string, PlanEkiRosen['type'] | null, string]>([
  ['東京都', null, 'EkiSelectMapComponent'],
  ['東京都', 'map', 'EkiSelectMapComponent'],
  ['東京都', 'list', 'EkiSelectComponent'],
  ['神奈川県', 'list', 'EkiSelectMapComponent'],
])('%s with the stations of 東京都 from a %s leads to %s', (name, type, expected) => {
  // The navigator is shared by the cases, and its calls are counted below.
  vi.clearAllMocks();
  TestBed.configureTestingModule({
    providers: [
      { provide: PageStack, useValue: navigator },
      { provide: PageParams, useValue: { data: { areaId: '0' } } },
      provideStore(
        { app: AppReducer, appSearch: AppSearchReducer },
        { runtimeChecks: { strictStateImmutability: false, strictActionImmutability: false } },
      ),
    ],
  });
  const store = TestBed.inject(Store);
  store.dispatch(UpdateDefaultSearch());
  // Without a type the plan gets no stations, and then no tile may be marked.
  if (type) {
    const payload = { kenCd: '13', areaCd: '0', type, selectEnsen: [], updateFlag: false };
    store.dispatch(UpdateEki({ payload }));
  }
  const fixture = TestBed.createComponent(PrefectureSelectComponent);
  fixture.detectChanges();
  const page: HTMLElement = fixture.nativeElement;
  const tiles = [...page.querySelectorAll<HTMLElement>('.choice')];
  expect(tiles.map((tile) => tile.textContent.trim()).slice(0, 3)).toEqual([
    '東京都',
    '神奈川県',
    '埼玉県',
  ]);
  expect(page.querySelector('.choice--active')?.textContent.trim()).toBe(
    type ? '東京都' : undefined,
  );

  const tile = tiles.find((each) => each.textContent.trim() === name)!;
  // Two quick taps on one tile must push once, as repeats of a code are held back for a second.
  tile.click();
  tile.click();
  expect(navigator.pushPage).toHaveBeenCalledExactlyOnceWith(expected, {
    data: { areaId: '0', kenCd: name === '東京都' ? '13' : '14' },
  });
  // Whoever thinks better of it gets the other choice at once.
  tiles[2].click();
  // The third tile is 埼玉県 with code 11. Taps are throttled for each code separately, so the wait
  // for the first tile does not delay it.
  expect(navigator.pushPage).toHaveBeenLastCalledWith('EkiSelectMapComponent', {
    data: { areaId: '0', kenCd: '11' },
  });
  // Only one of the two station pages ever lies on the stack.
  expect(navigator.removePage).toHaveBeenCalledTimes(4);
});
