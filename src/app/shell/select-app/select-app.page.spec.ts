import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { type AppMode, AppType } from '@app/core/model/app-type';
import { PageParams } from '@app/navigation/page-params';
import { PageStack } from '@app/navigation/page-stack.component';
import { LoadStorageUserInfo } from '@app/state/app/app.actions';
import { AppSelectors } from '@app/state/app/app.selectors';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { DefaultSearchPlan } from '@app/state/plan/default-search-plan';
import { LocalStorageService } from '@app/state/storage/local-storage.service';
import { provideStoreAlone } from '../store.fixture';
import { SelectAppComponent } from './select-app.page';

describe('the choice of a mode', () => {
  const pushPage = vi.fn();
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
    TestBed.inject(Store).dispatch(LoadStorageUserInfo());
  });
  afterEach(() => (globalThis.appType = ''));

  const tap = (button: number) => {
    const fixture = TestBed.createComponent(SelectAppComponent);
    fixture.detectChanges();
    fixture.nativeElement.querySelectorAll('.card')[button].click();
  };
  const app = () => TestBed.inject(Store).selectSignal(AppSelectors.getState)();
  const plans = () => TestBed.inject(Store).selectSignal(AppSearchSelectors.getSearchArray)();
  const storedMode = () => TestBed.inject(LocalStorageService).getUser().APP_TYPE;

  it.each<[AppMode, number, string, object]>([
    [AppType.Student, 0, 'SchoolSearchComponent', { newPlanFlg: true }],
    [AppType.Society, 1, 'PlanRentSettingComponent', {}],
    [AppType.Couple, 2, 'AreaSettingComponent', {}],
  ])('leads to the first setting of %s with one new plan', (mode, card, page, data) => {
    tap(card);
    expect(pushPage).toHaveBeenCalledExactlyOnceWith(page, { data });
    expect([app().appType, storedMode()]).toEqual([mode, mode]);
    expect(app().flag?.[mode].endScreen.name).toBe('SelectAppComponent');
    expect(plans()).toHaveLength(1);
    expect(plans()[0].joken).not.toBeNull();
  });

  it('keeps the plans of a mode that the user was in before', () => {
    globalThis.appType = AppType.Society;
    const planShiku = { kenCd: '13', areaCd: '3', selectShiku: [] };
    const plan = { ...new DefaultSearchPlan().defaultSearch, planShiku };
    const storage = TestBed.inject(LocalStorageService);
    storage.setAppSearch([plan]);
    globalThis.appType = AppType.None;
    tap(1);
    expect(storage.getAppSearch()?.map(({ id }) => id)).toEqual([plan.id]);
    expect(pushPage).not.toHaveBeenCalled();
    // The mode's own start takes over from here.
    expect(app().societyActionFlg).toBe(true);
  });

  it.each(['arrow', 'key'])('takes the mode back when the user leaves by the %s', (way) => {
    tap(1);
    const fixture = TestBed.createComponent(SelectAppComponent);
    fixture.detectChanges();
    if (way === 'arrow') fixture.nativeElement.querySelector('[aria-label="戻る"]').click();
    else {
      fixture.nativeElement.dispatchEvent(new Event('show'));
      const register = (_: number, answer: () => void) => answer();
      document.dispatchEvent(new CustomEvent('ionBackButton', { detail: { register } }));
    }
    expect([appType, app().appType, storedMode()]).toEqual(Array(3).fill(AppType.None));
    expect(popPage).toHaveBeenCalled();
  });
});
