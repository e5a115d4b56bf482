/*
 * Runs the plan switching dialog against the real app and appSearch reducers and checks what the
 * user sees in the document. No effects are registered, so a DeletePlan from the dialog leads to
 * nothing by itself; each test dispatches the success or failure that should follow. Helpers
 * dispatch or click and then tick, so that assertions read a rendered state.
 */
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { type Action, provideStore, Store } from '@ngrx/store';
import type { PlanSchoolInfo, SearchPlan } from '@app/core/model/search-plan';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { AppInitialState, AppReducer } from '@app/state/app/app.reducer';
import {
  ChangePlan,
  FailedSetPlanData,
  SucceedDeletePlan,
  UpdateFirstFlg,
} from '@app/state/app-search/app-search.actions';
import { AppSearchReducer } from '@app/state/app-search/app-search.reducer';
import { DefaultSearchPlan } from '@app/state/plan/default-search-plan';
import { ModalPlanSwitchingComponent } from './plan-switching.modal';

const user = AppInitialState.user;
const schoolInfo = { schoolNm: '青空大学', campusNm: '' } as PlanSchoolInfo;
let store: Store;

/**
 * Searches the whole document, since the dialogs are opened by ModalService and not inside a
 * fixture.
 */
const query = (selector: string) => [...document.querySelectorAll<HTMLElement>(selector)];
const tap = (selector: string, index = 0) => {
  query(selector)[index].click();
  TestBed.tick();
};
const dispatch = (action: Action) => {
  store.dispatch(action);
  TestBed.tick();
};
/**
 * Only rows with a plan name count, so positions here match positions in the plan array.
 */
const rows = '.plans li:has(.name) .choice';
/**
 * Gives -1 when no row is pressed.
 */
const marked = () => query(rows).findIndex((row) => row.getAttribute('aria-pressed') === 'true');
const alerts = () => query('modal-alert .dialog__content').map((alert) => alert.textContent);

/** Taps a plan's delete button and confirms. */
const requestDeletion = (index: number) => {
  tap('.plans ion-button', index);
  // The second button of the footer is the one that confirms.
  tap('modal-confirm .dialog__footer ion-button', 1);
};
const succeed = (deletedIndex: number) =>
  dispatch(SucceedDeletePlan({ payload: { user, deletedIndex } }));

/**
 * The third default name contains markup, which must show up as typed in the messages.
 */
const open = (selected: number, planNames = ['春', '夏', '<b>秋</b>']) => {
  // The first is from the time before plans had a school.
  const searchArray = planNames.map((planName, index): SearchPlan => ({
    ...new DefaultSearchPlan().defaultSearch,
    planName,
    ...(index ? { schoolInfo } : { planShiku: { kenCd: '13', selectShiku: [] } }),
  }));
  dispatch(UpdateFirstFlg({ payload: { firstFlg: false, searchArray, searchIndex: selected } }));
  const ref = TestBed.inject(ModalService).open(ModalPlanSwitchingComponent);
  TestBed.tick();
  return ref;
};

// Even without effects of its own, provideEffects is needed for the Actions stream that the dialog
// injects.
beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [provideStore({ app: AppReducer, appSearch: AppSearchReducer }), provideEffects()],
  });
  store = TestBed.inject(Store);
});

// Dialogs left in the document would be found by the queries of the next test.
afterEach(() =>
  query('modal-plan-switching, modal-alert, modal-confirm').forEach((m) => m.remove()),
);

// The first row deletes the marked plan itself, so the mark falls back to the plan in use at 0. In
// the second, the marked plan moves from 1 to 0 and keeps its mark. In the last, nothing is marked
// and the plan in use moves from 2 to 1.
it.each([
  { selected: 0, mark: 2, deleted: 2, expected: 0 },
  { selected: 0, mark: 1, deleted: 0, expected: 0 },
  { selected: 2, mark: 1, deleted: 0, expected: 0 },
  { selected: 1, mark: 0, deleted: 2, expected: 0 },
  { selected: 2, mark: null, deleted: 0, expected: 1 },
])('switches to the plan that was marked: $mark marked, $deleted deleted', (row) => {
  const dispatched = vi.spyOn(store, 'dispatch');
  open(row.selected);
  if (row.mark !== null) tap(rows, row.mark);
  succeed(row.deleted);
  expect(marked()).toBe(row.expected);
  tap('.dialog__body > ion-button:last-child');
  expect(dispatched).toHaveBeenLastCalledWith(
    ChangePlan({ payload: { user, selectIndex: row.expected } }),
  );
});

it('tells of a deletion once it has succeeded, and of none that failed', () => {
  open(0);
  requestDeletion(1);
  dispatch(FailedSetPlanData());
  // The second request is still open when the alerts are checked, so neither the failure nor the
  // wait may announce anything.
  requestDeletion(2);
  expect(marked()).toBe(0);
  expect(alerts()).toEqual([]);
  succeed(2);
  expect(alerts()).toEqual(['<b>秋</b>を削除しました。']);
});

// The limits at both ends: a sole plan can't be deleted, and five plans leave no room for another.
it.each([
  { plans: ['春'], deletable: 0, addable: 1 },
  { plans: ['1', '2', '3', '4', '5'], deletable: 5, addable: 0 },
])('with $plans offers $addable new plan and $deletable deletions', (row) => {
  open(0, row.plans);
  expect(query('.plans ion-button')).toHaveLength(row.deletable);
  expect(query('.add')).toHaveLength(row.addable);
});
