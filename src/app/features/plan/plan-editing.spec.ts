/*
 * Drives the rent and the condition page through their buttons against a real store, with
 * navigation, dialogs and the making of the request mocked. `open` puts one plan into the store
 * and creates a page, `tap` clicks by visible text, and the tests then read the edited plan, the
 * saved one and the calls to the mocks. They cover where each mode goes next, when an edit reaches
 * the saved plan or is dropped, how picked values are stored, and when rooms are counted. No
 * effects are registered, so an action changes the state but sends no request, and later answers
 * must be dispatched by hand.
 */
import { ErrorHandler, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideStore, Store } from '@ngrx/store';
import { of } from 'rxjs';
import { createDefaultUser } from '@app/core/constants/app-types';
import type { AppMode } from '@app/core/model/app-type';
import type {
  GoalSetting,
  PlaceRecord,
  PlanSchoolInfo,
  SearchPlan,
} from '@app/core/model/search-plan';
import { CoupleRepeatPlaceReducer } from '@app/features/commute/repeat-place/repeat-place.reducer';
import { getCoupleRepeatPlace } from '@app/features/commute/repeat-place/repeat-place.selectors';
import { NavigatorService } from '@app/navigation/navigator.service';
import { PageParams } from '@app/navigation/page-params';
import { PageStack } from '@app/navigation/page-stack.component';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { AppReducer } from '@app/state/app/app.reducer';
import {
  ChangePlan,
  UpdateFirstFlg,
  UpdateLoadAvgFlg,
} from '@app/state/app-search/app-search.actions';
import { AppSearchReducer } from '@app/state/app-search/app-search.reducer';
import { AppSearchSelectors, getAppSearch } from '@app/state/app-search/app-search.selectors';
import { CreateApiModelService } from '@app/state/plan/create-api-model.service';
import { DefaultSearchPlan } from '@app/state/plan/default-search-plan';
import { PlanConditionSettingComponent } from './condition/plan-condition-setting.page';
import { PlanCheckReducer } from './plan-check/plan-check.reducer';
import { PlanRentSettingComponent } from './rent/plan-rent-setting.page';

const rent = PlanRentSettingComponent;
const conditions = PlanConditionSettingComponent;

const navigator = {
  pages: [{}, {}],
  topPage: {},
  isBusy: false,
  pushPage: vi.fn(),
  resetToPage: vi.fn(),
  popPage: vi.fn(async () => true),
};
const redirectAfterEditPlanInfo = vi.fn();
const createApiModelBySearch = vi.fn(async () => ({}));
/** What the next picker answers with. */
let picked: readonly number[];
let store: Store;
let host: HTMLElement;

const school = { NAME: '青空大学' } as PlaceRecord;

/**
 * Returns the plan being edited. The page's constructor dispatches EditPlan, so for a saved plan
 * this is a copy, while a new plan is the very object in searchArray.
 */
const open = (
  page: Type<unknown>,
  mode: AppMode,
  isNew = false,
  changes: Partial<SearchPlan> = {},
) => {
  // The page reads appType once, while it is constructed, so the mode must be set before
  // createComponent.
  vi.stubGlobal('appType', mode);
  const plan = {
    ...new DefaultSearchPlan().defaultSearch,
    schoolInfo: { place: school } as PlanSchoolInfo,
    ...changes,
  };
  store.dispatch(
    UpdateFirstFlg({ payload: { firstFlg: isNew, searchArray: [plan], searchIndex: 0 } }),
  );
  const fixture = TestBed.createComponent(page);
  host = fixture.nativeElement;
  // The host stays in the document until afterEach removes it.
  document.body.append(host);
  TestBed.tick();
  return editedPlan();
};
/**
 * Clicks the first element whose whole trimmed text matches, so where two buttons read the same,
 * the earlier one is meant. For a label the click goes to the input inside it. A text that is not
 * on the page makes this throw.
 */
const tap = (text: string) => {
  const matches = [...host.querySelectorAll<HTMLElement>('button, ion-button, label')].filter(
    (element) => element.textContent!.trim() === text,
  );
  (matches[0].querySelector('input') ?? matches[0]).click();
  TestBed.tick();
};
const state = () => store.selectSignal(getAppSearch)();
const editedPlan = () => store.selectSignal(AppSearchSelectors.getEditedPlan)();
/**
 * Basic items keep their mark as the first entry of an array, and their codes in an array too,
 * which flatMap flattens into one list.
 */
const selectedCodes = (plan: SearchPlan, group: number) =>
  plan.joken![0][group].ITEM_LIST[0].ITEM.flatMap(({ CD, SELECTED }) => (SELECTED[0] ? CD : []));

beforeEach(() => {
  // The mocks live as long as the module. Clearing forgets their calls but keeps their
  // implementations, so popPage still resolves to true.
  vi.clearAllMocks();
  // The immutability checks are off because the tests write straight into plans that the store
  // holds, which frozen state would refuse.
  TestBed.configureTestingModule({
    providers: [
      provideStore(
        {
          app: AppReducer,
          appSearch: AppSearchReducer,
          planCheck: PlanCheckReducer,
          coupleRepeatPlace: CoupleRepeatPlaceReducer,
        },
        { runtimeChecks: { strictStateImmutability: false, strictActionImmutability: false } },
      ),
      { provide: PageStack, useValue: navigator },
      { provide: PageParams, useValue: { data: {} } },
      { provide: NavigatorService, useValue: { redirectAfterEditPlanInfo } },
      { provide: CreateApiModelService, useValue: { createApiModelBySearch } },
      { provide: ErrorHandler, useValue: { handleError: vi.fn() } },
      { provide: ModalService, useValue: { open: () => ({ afterConfirmed: of(picked) }) } },
    ],
  });
  store = TestBed.inject(Store);
});

afterEach(() => host.remove());

describe('a new plan', () => {
  // `next` is the name of the page that follows, and `saved` tells whether this step also stores
  // the plan. A couple is done after the conditions and a student after the rent, while a working
  // adult goes on from both pages.
  it.each([
    { mode: 'couple', page: rent, saved: false, next: 'PlanConditionSettingComponent' },
    { mode: 'couple', page: conditions, saved: true, next: 'MyPageComponent' },
    { mode: 'society', page: rent, saved: false, next: 'PlanningSelectComponent' },
    { mode: 'society', page: conditions, saved: false, next: 'AreaSettingComponent' },
    { mode: 'student', page: conditions, saved: false, next: 'TrafficMenuComponent' },
    { mode: 'student', page: rent, saved: true, next: 'MyPageComponent' },
  ] as const)('goes on from $page.name of a $mode to $next, saved: $saved', (step) => {
    open(step.page, step.mode, true);
    const names: string[] = [];
    // Notes the name at the moment the flag turns true. A name given only after saving would show
    // up here as an empty one.
    store
      .select(AppSearchSelectors.getPlanUpdateFlg)
      .subscribe((isSaved) => isSaved && names.push(state().searchArray[0].planName));
    tap('次へ進む');
    // After saving, the stack is replaced by my page; otherwise the next page is pushed on top.
    const leave = step.next === 'MyPageComponent' ? navigator.resetToPage : navigator.pushPage;
    expect(leave).toHaveBeenCalledWith(step.next, expect.anything());
    // A student's plan has its name by the time it is saved.
    expect(names).toEqual(step.saved ? [step.mode === 'student' ? '新規プラン1' : ''] : []);
  });

  it('hands its goals to the commute pages, which may edit them', () => {
    const goal = { place: { NAME: '会社' }, time: '15', ekiList: [] } as unknown as GoalSetting;
    const plan = open(conditions, 'student', true, { planRepeatPlace: { goalSettings: [goal] } });
    tap('次へ進む');
    const commute = store.selectSignal(getCoupleRepeatPlace)();
    expect(commute).toMatchObject({
      goalSettingsList: [goal],
      goalSettingsNo: '0',
      userPlace: school,
    });
    // The commute pages write into their list, so they need goals of their own. With a shared
    // object the plan's time would turn from 15 to 30 here as well.
    commute.goalSettingsList[0].time = '30';
    expect(plan.planRepeatPlace!.goalSettings[0].time).toBe('15');
  });
});

describe('a saved plan', () => {
  it.each([rent, conditions])('is saved by $name, which then returns', (page) => {
    open(page, 'couple');
    // A saved plan has this button in place of the one that leads a new plan onwards.
    tap('決定する');
    expect(state().planUpdateFlg).toBe(true);
    expect(redirectAfterEditPlanInfo).toHaveBeenCalledTimes(1);
  });

  it.each([
    { page: rent, box: '下限なし', isNew: false },
    { page: conditions, box: '1DK', isNew: false },
    { page: rent, box: '下限なし', isNew: true },
    { page: conditions, box: '1DK', isNew: true },
  ])('stays as it was until the user confirms on $page.name, unless new: $isNew', (row) => {
    open(row.page, 'couple', row.isNew);
    // A deep copy is needed, since an edit may write into the very object that editedPlan returns.
    const before = structuredClone(editedPlan());
    picked = [2, 21];
    tap(row.box);
    expect(editedPlan()).not.toEqual(before);
    const [plan] = state().searchArray;
    if (row.isNew) {
      // A new plan has no copy: the edit is in the list at once, and leaving the page would not
      // undo it.
      expect(plan).toBe(editedPlan());
      return;
    }
    // The tap has changed only the copy; the plan in the list must still be as it was.
    expect(plan).toEqual(before);
    // A link opens another page.
    host.dispatchEvent(new Event('hide'));
    // Hiding the page dispatches EditPlan, which starts over from the saved plan and so drops the
    // edit.
    expect(editedPlan()).toEqual(before);
  });

  it("shows the questionnaire's result again after a link has covered it", () => {
    // The default plan is built before `open` runs, so the mode is set here already.
    vi.stubGlobal('appType', 'society');
    const joken = structuredClone(new DefaultSearchPlan().defaultSearch.joken!);
    joken[1][2].SELECTED = 2;
    // beforeEach makes a new data object for each test, so this joken reaches no other page.
    Object.assign(TestBed.inject(PageParams).data, { joken });
    open(conditions, 'society');
    tap('1DK');
    // Hiding drops the tapped 1DK. The second show has to bring back the joken from the page's
    // parameters, not the conditions of the saved plan, which never received them.
    ['show', 'hide', 'show'].forEach((event) => host.dispatchEvent(new Event(event)));
    expect(editedPlan().joken).toEqual(joken);
    expect(state().searchArray[0].joken).not.toEqual(joken);
  });

  it('gives its place to the one that the user changes to during an edit', () => {
    const plan = open(rent, 'student');
    // The two plans differ in their id, as the page starts a new edit only when the id of the
    // selected plan changes.
    const [searchArray, user] = [[plan, { ...plan, id: 'other' }], createDefaultUser()];
    store.dispatch(UpdateFirstFlg({ payload: { firstFlg: false, searchArray, searchIndex: 0 } }));
    store.dispatch(ChangePlan({ payload: { user, selectIndex: 1 } }));
    expect(editedPlan().id).toBe('other');
  });
});

it('keeps the picked rent in yen, and counts the rooms anew', async () => {
  const plan = open(rent, 'student');
  // Forgets the requests made while the page opened, so that the single call expected below
  // belongs to the pick.
  createApiModelBySearch.mockClear();
  picked = [2, 21];
  tap('下限なし');
  // The picker answers with positions, not amounts: position 2 becomes 25,000 yen, shown as 2.5万円,
  // and position 21 becomes 340,000 yen.
  expect(plan).toMatchObject({ priceFrom: 25_000, priceTo: 340_000 });
  expect(host.textContent).toContain('2.5万円');
  expect(createApiModelBySearch).toHaveBeenCalledTimes(1);
});

describe('the conditions', () => {
  // A student's "other" box covers these seven together with km008 and km009, a couple's box "4"
  // only the last four.
  const larger = ['km010', 'km013', 'km014', 'km015', 'km018', 'km019', 'km021'];

  // One box may stand for several codes. A couple's box "2" with only km004 chosen fills up to all
  // four of its codes, and with all four chosen it clears them. A working adult's "other" clears
  // km009 and leaves km002, which belongs to another box.
  it.each([
    { mode: 'couple', before: ['km004'], box: '2', after: ['km004', 'km005', 'km008', 'km009'] },
    { mode: 'couple', before: ['km004', 'km005', 'km008', 'km009'], box: '2', after: [] },
    { mode: 'couple', before: [], box: '4', after: larger.slice(3) },
    { mode: 'couple', before: ['km004'], box: 'km004', after: [] },
    {
      mode: 'student',
      before: ['km002'],
      box: 'other',
      after: ['km002', 'km008', 'km009', ...larger],
    },
    { mode: 'society', before: ['km002', 'km009'], box: 'other', after: ['km002'] },
  ] as const)('of a $mode: $before, then box $box, give $after', ({ mode, before, box, after }) => {
    const plan = open(conditions, mode);
    plan.joken![0][0].ITEM_LIST[0].ITEM.forEach((item) => {
      item.SELECTED = [(before as readonly string[]).includes(item.CD[0]) ? 1 : 0];
    });
    // Renders the marks that were written directly into the plan before a box is clicked.
    TestBed.tick();
    host.querySelector<HTMLElement>(`input[value="${box}"]`)!.click();
    expect(selectedCodes(plan, 0)).toEqual(after);
  });

  // The positions are those picked for the lower and the upper end. A couple's 1 and 0 must end as
  // 30㎡ to 35㎡, and a student's 6 and 4 as 50㎡ with no upper limit, so that the upper end never
  // falls below the lower one.
  it.each([
    { mode: 'couple', positions: [1, 0], from: '30㎡以上', to: '35㎡以下' },
    { mode: 'student', positions: [6, 4], from: '50㎡以上', to: '上限なし' },
    { mode: 'student', positions: [0, 2], from: '下限なし', to: '25㎡以下' },
  ] as const)('keep the floor area in order: $from, $to', ({ mode, positions, from, to }) => {
    open(conditions, mode);
    picked = positions;
    tap('上限なし');
    const boxes = [...host.querySelectorAll('.range button')].map((box) => box.textContent!.trim());
    expect(boxes).toEqual([from, to]);
  });

  it('hold each distance to a supermarket as a preference of its own', () => {
    const plan = open(conditions, 'couple');
    // Reads the levels in the plan's order: first O39, the shop within 400m, then O41, the one
    // within 800m. Choosing one distance sets its level to 2 and must put the other back to 0.
    const levels = () =>
      plan
        .joken![1].filter(({ CD }) => ['O39', 'O41'].includes(CD[0]))
        .map((item) => item.SELECTED);
    picked = [1];
    tap('こだわらない');
    expect(levels()).toEqual([0, 2]);
    picked = [0];
    tap('近隣にある（800m以内）');
    expect(levels()).toEqual([2, 0]);
  });

  it('are counted again after a drawn area could not be read', async () => {
    // Only the first request fails, and opening the page makes it, so this has to come before
    // `open`.
    createApiModelBySearch.mockRejectedValueOnce(new Error());
    open(conditions, 'couple');
    const { handleError } = TestBed.inject(ErrorHandler);
    await vi.waitFor(() => expect(handleError).toHaveBeenCalled());
    // createCount turned the error into LoadAvgFail, which ends the loading. Otherwise the page
    // would wait for a count that never comes.
    expect(state().avgPriceLoading).toBe(false);
    store.dispatch(UpdateLoadAvgFlg());
    // The mock resolves again, so LoadAvg is dispatched. Loading then stays true, as no effect
    // answers it.
    await vi.waitFor(() => expect(state().avgPriceLoading).toBe(true));
  });

  it('count the rooms anew when one changes while the request is being made', async () => {
    open(conditions, 'couple');
    // Nothing is awaited between opening and tapping, so the first request is still being made
    // when 1DK changes the plan. That change must lead to a further request rather than be lost.
    const requests = createApiModelBySearch.mock.calls.length;
    tap('1DK');
    expect(createApiModelBySearch.mock.calls.length).toBeGreaterThan(requests);
    await vi.waitFor(() => expect(state().startUpdateAvgFlg).toBe(false));
  });
});
