/*
 * Opens the page of one mode, SocietyComponent, on a real store and local storage, to check what
 * ModeRootPage decides from the stored plans and `changeFlg`. The page loader is a mock, so the
 * name it's called with tells which page was chosen. `open` stores the plans, creates the page,
 * waits for that call and then returns the plans and the navigator from the store.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import type { PlanShiku, SearchPlan } from '@app/core/model/search-plan';
import { PageParams } from '@app/navigation/page-params';
import { PAGE_LOADER } from '@app/navigation/pages';
import { AppSelectors } from '@app/state/app/app.selectors';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { DefaultSearchPlan } from '@app/state/plan/default-search-plan';
import { LocalStorageService } from '@app/state/storage/local-storage.service';
import { provideStoreAlone } from '../store.fixture';
import { SocietyComponent } from './society.page';

@Component({ template: '' })
class AnyPage {}

describe('a mode root page', () => {
  const loadPage = vi.fn(async () => AnyPage);

  beforeEach(() => {
    localStorage.clear();
    loadPage.mockClear();
  });
  afterEach(() => (globalThis.appType = ''));

  const open = async (stored: SearchPlan[], changeFlg?: boolean) => {
    TestBed.configureTestingModule({
      providers: [
        provideStoreAlone(),
        { provide: PAGE_LOADER, useValue: loadPage },
        { provide: PageParams, useValue: { name: 'SocietyComponent', data: { changeFlg } } },
      ],
    });
    // The mode is set while the plans are stored and cleared again afterwards, so the later check
    // for "society" passes only if the page itself sets it.
    globalThis.appType = 'society';
    if (stored.length) TestBed.inject(LocalStorageService).setAppSearch(stored);
    globalThis.appType = '';
    TestBed.createComponent(SocietyComponent).autoDetectChanges();
    // The page is chosen after several awaits in ModeRootPage, so the store is read only once the
    // loader has been called.
    await vi.waitFor(() => expect(loadPage).toHaveBeenCalled());
    const store = TestBed.inject(Store);
    return {
      plans: store.selectSignal(AppSearchSelectors.getSearchArray)(),
      navigator: store.selectSignal(AppSelectors.getField('societyNavi'))(),
    };
  };

  const plan = (id: string, planShiku: PlanShiku | null): SearchPlan => ({
    ...new DefaultSearchPlan().defaultSearch,
    id,
    planShiku,
  });
  const area: PlanShiku = { kenCd: '13', areaCd: '3', selectShiku: [] };

  // The first setting needs both conditions: no plan with an area, and a mode just chosen. At a
  // plain start the user's own page opens, even with nothing stored.
  it.each<[string, SearchPlan[], boolean | undefined, string]>([
    ['nothing stored, mode just chosen', [], true, 'PlanRentSettingComponent'],
    ['no plan with an area, mode just chosen', [plan('A', null)], true, 'PlanRentSettingComponent'],
    ['nothing stored, at the start', [], undefined, 'MyPageComponent'],
    ['a plan with an area, mode just chosen', [plan('A', area)], true, 'MyPageComponent'],
  ])('with %s opens the right page', async (_, stored, changeFlg, page) => {
    const { plans, navigator } = await open(stored, changeFlg);
    expect(loadPage).toHaveBeenCalledExactlyOnceWith(page);
    expect(navigator).not.toBeNull();
    expect(globalThis.appType).toBe('society');
    // Stored plan A survives only where it has an area. Without one, a new plan with another id
    // takes its place.
    if (page === 'MyPageComponent' && stored.length) {
      expect(plans.map(({ id }) => id)).toEqual(['A']);
    } else {
      // A new plan, made for this mode.
      expect(plans).toHaveLength(1);
      expect(plans[0].joken).not.toBeNull();
      expect(plans[0].id).not.toBe('A');
    }
  });
});
