/*
 * Runs the plan name field against a real store with the app's own reducers, so one test covers
 * the way from keystroke to state and back. The helper passes a plan in as a parent would, and the
 * steps build on each other: show, type, renew, leave, show the saved plan.
 */
import { TestBed } from '@angular/core/testing';
import { provideStore, Store } from '@ngrx/store';
import { AppReducer } from '@app/state/app/app.reducer';
import { UpdateFirstFlg } from '@app/state/app-search/app-search.actions';
import { AppSearchReducer } from '@app/state/app-search/app-search.reducer';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { DefaultSearchPlan } from '@app/state/plan/default-search-plan';
import { PlanNameComponent } from './plan-name.component';

it('keeps what is being typed when the plan is renewed, and saves it without blanks', async () => {
  TestBed.configureTestingModule({
    providers: [
      provideStore(
        { app: AppReducer, appSearch: AppSearchReducer },
        { runtimeChecks: { strictStateImmutability: false, strictActionImmutability: false } },
      ),
    ],
  });
  const store = TestBed.inject(Store);
  const plan = { ...new DefaultSearchPlan().defaultSearch, planName: '春' };
  const payload = { firstFlg: false, searchArray: [plan], searchIndex: 0 };
  store.dispatch(UpdateFirstFlg({ payload }));

  const fixture = TestBed.createComponent(PlanNameComponent);
  // Waiting for stability matters because ngModel writes a new value into the field
  // asynchronously; without it the checks would read the old text.
  const show = async (shown: typeof plan) => {
    fixture.componentRef.setInput('plan', shown);
    fixture.detectChanges();
    await fixture.whenStable();
  };
  await show(plan);
  const field: HTMLInputElement = fixture.nativeElement.querySelector('input');
  expect(field.value).toBe('春');
  field.value = ' 夏 ';
  // Setting the value from code fires no event, so ngModel learns of the text only through this
  // one.
  field.dispatchEvent(new Event('input'));
  fixture.detectChanges();
  // A copy is a new object with the same id, which is what a renewed plan looks like to the
  // component.
  await show({ ...plan });
  expect(field.value).toBe(' 夏 ');

  field.dispatchEvent(new Event('blur'));
  // The component only dispatches, so the test takes the parent's part and hands the store's plan
  // back in.
  await show(store.selectSignal(AppSearchSelectors.getPlan)());
  expect(field.value).toBe('夏');
});
