/*
 * Drives the mode page through its rendered cards, its header button and the back key, with the
 * real reducers and effects behind it and spies in place of the page stack. A result shows in up
 * to three places that have to agree: the global `appType`, the store and the stored user. The
 * global must be set before a page is created, because the page remembers its value then as the
 * mode to fall back to.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { type AppMode, AppType } from '@app/core/model/app-type';
import { PageParams } from '@app/navigation/page-params';
import { PageStack } from '@app/navigation/page-stack.component';
import { LoadStorageUserInfo, UpdateUserInfo } from '@app/state/app/app.actions';
import { AppSelectors } from '@app/state/app/app.selectors';
import { SyncPlanShiku, UpdateFirstFlg } from '@app/state/app-search/app-search.actions';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { DefaultSearchPlan } from '@app/state/plan/default-search-plan';
import { LocalStorageService } from '@app/state/storage/local-storage.service';
import { provideStoreAlone } from '../store.fixture';
import { SelectAppComponent } from './select-app.page';

describe('the choice of a mode', () => {
  const pushPage = vi.fn();
  // `clearAllMocks` forgets the calls but keeps this implementation, so a pop resolves to true in
  // every test.
  const popPage = vi.fn(async () => true);

  beforeEach(() => {
    localStorage.clear();
    vi.clearAllMocks();
    globalThis.appType = AppType.None;
    TestBed.configureTestingModule({
      providers: [
        provideStoreAlone(),
        { provide: PageStack, useValue: { pages: [{}, {}], topPage: {}, pushPage, popPage } },
        { provide: PageParams, useValue: { data: {} } },
      ],
    });
    // The first inject builds the test module, which can't be configured any more after that. So
    // this comes last, when storage and the global mode are already reset.
    TestBed.inject(Store).dispatch(LoadStorageUserInfo());
  });
  // The global outlives the test bed, so it has to be reset by hand.
  afterEach(() => (globalThis.appType = ''));

  // Counts the cards from 0 in the order of the page's `cards`: student, society, couple. The
  // fixture is returned for tests that go on with the same page, since only that instance
  // remembers the mode from before the tap.
  const tap = (button: number) => {
    const fixture = TestBed.createComponent(SelectAppComponent);
    fixture.detectChanges();
    fixture.nativeElement.querySelectorAll('.card')[button].click();
    return fixture;
  };
  // These are functions and not values, so that each call reads the state of that moment.
  const app = () => TestBed.inject(Store).selectSignal(AppSelectors.getState)();
  const plans = () => TestBed.inject(Store).selectSignal(AppSearchSelectors.getSearchArray)();
  const storedMode = () => TestBed.inject(LocalStorageService).getUser().APP_TYPE;

  // Each row holds the mode, the index of its card, the page that is pushed and the data for it.
  // Only the student's page gets data; the others show the empty default of `choose`.
  it.each<[AppMode, number, string, object]>([
    [AppType.Student, 0, 'SchoolSearchComponent', { newPlanFlg: true }],
    [AppType.Society, 1, 'PlanRentSettingComponent', {}],
    [AppType.Couple, 2, 'AreaSettingComponent', {}],
  ])('leads to the first setting of %s with one new plan', (mode, card, page, data) => {
    tap(card);
    expect(pushPage).toHaveBeenCalledExactlyOnceWith(page, { data });
    expect([app().appType, storedMode()]).toEqual([mode, mode]);
    expect(app().flag?.[mode].endScreen.name).toBe('SelectAppComponent');
    // Nothing is stored yet, so `use` finds no plan with an area and dispatches
    // `UpdateDefaultSearch`, which has to leave exactly one plan.
    expect(plans()).toHaveLength(1);
    expect(plans()[0].joken).not.toBeNull();
  });

  it('keeps the plans of a mode that the user was in before', () => {
    // The plan is stored while the global names the mode it belongs to. Then the mode is taken
    // away again, so the tap has to find the plan by entering that mode.
    globalThis.appType = AppType.Society;
    const planShiku = { kenCd: '13', areaCd: '3', selectShiku: [] };
    // The default plan alone would not do: `use` counts a stored plan only if `hasArea` accepts
    // it.
    const plan = { ...new DefaultSearchPlan().defaultSearch, planShiku };
    const storage = TestBed.inject(LocalStorageService);
    storage.setAppSearch([plan]);
    globalThis.appType = AppType.None;
    tap(1);
    expect(storage.getAppSearch()?.map(({ id }) => id)).toEqual([plan.id]);
    // With a plan found, `use` returns false, and `choose` pushes no first setting.
    expect(pushPage).not.toHaveBeenCalled();
    // The mode's own start takes over from here.
    expect(app().societyActionFlg).toBe(true);
  });

  // Each row holds the way back, whether there is a partner, and the mode expected in the end.
  // Arrow and key must have the same effect. In the last row `COUPLE_ID.society` is 'c-1', so
  // `onBack` uses Society instead of None.
  it.each([
    ['arrow', 'nobody', AppType.None],
    ['key', 'nobody', AppType.None],
    ['arrow', 'somebody', AppType.Society],
  ])(
    'gives up what was begun by the %s, and the mode without a partner: %s',
    (way, partner, mode) => {
      tap(1);
      const store = TestBed.inject(Store);
      if (partner === 'somebody') {
        const user = { ...app().user, COUPLE_ID: { ...app().user.COUPLE_ID, society: 'c-1' } };
        store.dispatch(UpdateUserInfo({ payload: { user } }));
      }
      const planShiku = { kenCd: '13', areaCd: '3', selectShiku: [] };
      // Gives the plan an area, and below the first flag is turned off, so that there is something
      // to give up. Both must be back at their defaults after leaving.
      store.dispatch(SyncPlanShiku({ payload: { ...planShiku, updateFlag: false } }));
      // As with a plan that is complete.
      const payload = { firstFlg: false, searchArray: null, searchIndex: 0 };
      store.dispatch(UpdateFirstFlg({ payload }));
      // A second page, created while Society is already the mode: this is what `modeBefore` holds
      // here, unlike in the page that was tapped.
      const fixture = TestBed.createComponent(SelectAppComponent);
      fixture.detectChanges();
      if (way === 'arrow') fixture.nativeElement.querySelector('[aria-label="戻る"]').click();
      else {
        fixture.nativeElement.dispatchEvent(new Event('show'));
        const register = (_: number, answer: () => void) => answer();
        document.dispatchEvent(new CustomEvent('ionBackButton', { detail: { register } }));
      }
      expect([appType, app().appType, storedMode()]).toEqual(Array(3).fill(mode));
      expect(plans().map((plan) => plan.planShiku)).toEqual([null]);
      expect(store.selectSignal(AppSearchSelectors.getFirstFlg)()).toBe(true);
      // `onBack` pops only when `use` found no stored plan with an area, which holds for the
      // partner's mode as well.
      expect(popPage).toHaveBeenCalled();
    },
  );

  // With None as the mode, `isBegun` is false and `onBack` pops without calling `use`. The
  // unchanged id shows that no new default plan took the place of the old one.
  it('leaves alone what lies below when the user goes back without any mode', () => {
    const [{ id }] = plans();
    const fixture = TestBed.createComponent(SelectAppComponent);
    fixture.detectChanges();
    fixture.nativeElement.querySelector('ion-button').click();
    expect(popPage).toHaveBeenCalled();
    expect(plans()[0].id).toBe(id);
  });

  // The page is created in Couple, and the tap moves on to Society. On the way back `modes` is
  // [Society, Couple]; only Couple has an id, so `paired` is Couple. Its stored plan has an area,
  // so no default plan may replace it.
  it('leads back into the mode of a partner after a look at another, and keeps its plans', () => {
    globalThis.appType = AppType.Couple;
    const planShiku = { kenCd: '13', areaCd: '3', selectShiku: [] };
    const plan = { ...new DefaultSearchPlan().defaultSearch, planShiku };
    TestBed.inject(LocalStorageService).setAppSearch([plan]);
    const user = { ...app().user, COUPLE_ID: { ...app().user.COUPLE_ID, couple: 'c-1' } };
    TestBed.inject(Store).dispatch(UpdateUserInfo({ payload: { user } }));
    const { nativeElement } = tap(1);
    expect(app().appType).toBe(AppType.Society);
    nativeElement.querySelector('ion-button').click();
    expect(appType).toBe(AppType.Couple);
    expect(TestBed.inject(LocalStorageService).getAppSearch()?.[0].id).toBe(plan.id);
  });
});
