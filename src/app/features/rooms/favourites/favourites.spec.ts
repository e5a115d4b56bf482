/*
 * Runs Favourites against the real app and search reducers, with only the messages and the limit
 * dialog replaced. No effects are provided, so a dispatched UpdateFav changes no favourites by
 * itself, and each test plays the server through answer() or UpdatedFailFav. That leaves a gap
 * between tap and reply, in which the tests check the messages and the count towards the limit.
 */
import { TestBed } from '@angular/core/testing';
import { provideStore, Store } from '@ngrx/store';
import { firstValueFrom, Subject } from 'rxjs';
import type { FavoriteEntry, SearchPlan } from '@app/core/model/search-plan';
import { MenuService } from '@app/navigation/menu.service';
import { AppReducer } from '@app/state/app/app.reducer';
import {
  UpdatedFailFav,
  UpdatedFav,
  UpdateFav,
  UpdateFirstFlg,
} from '@app/state/app-search/app-search.actions';
import { AppSearchReducer } from '@app/state/app-search/app-search.reducer';
import { DefaultSearchPlan } from '@app/state/plan/default-search-plan';
import { CommonBukkenFavService } from './common-bukken-fav.service';
import { Favourites } from './favourites.service';

const room = { bukkenId: '1', roomId: 'R1', tatemonoId: 'T1' };
const favourite = (changes: Partial<FavoriteEntry> = {}) =>
  ({ ...room, ...changes }) as FavoriteEntry;

/**
 * Emitting here stands for the user's confirmation of the limit dialog.
 */
const confirmed = new Subject<void>();
const toasts: string[] = [];

/**
 * The id stays the same in every answer, because Favourites looks up by id the plan that was
 * selected at the tap.
 */
const planWith = (favId: FavoriteEntry[]): SearchPlan => ({
  ...new DefaultSearchPlan().defaultSearch,
  id: 'plan',
  favId,
});
/** What the server's answer makes of the plan. */
const answer = (...favId: FavoriteEntry[]) =>
  TestBed.inject(Store).dispatch(UpdatedFav({ payload: { searchArray: [planWith(favId)] } }));
/**
 * The plan is stored before the spy is set, so the spy doesn't record the setup. With firstFlg
 * false, toggle() gets past its branch for users without a plan.
 */
const open = (...favId: FavoriteEntry[]) => {
  const searchArray = [planWith(favId)];
  const store = TestBed.inject(Store);
  store.dispatch(UpdateFirstFlg({ payload: { firstFlg: false, searchArray, searchIndex: 0 } }));
  return { hearts: TestBed.inject(Favourites), dispatch: vi.spyOn(store, 'dispatch') };
};
const change = expect.objectContaining({ type: UpdateFav.type });

beforeEach(() => {
  vi.stubGlobal('appType', 'society');
  // Emptied in place, as the stubs below push to this same array.
  toasts.length = 0;
  TestBed.configureTestingModule({
    providers: [
      provideStore({ app: AppReducer, appSearch: AppSearchReducer }),
      {
        provide: CommonBukkenFavService,
        useValue: {
          createConfirmLimitModal: () => ({ afterConfirmed: confirmed }),
          showFavAddedAlert: () => toasts.push('added'),
          showFavDeletedAlert: () => toasts.push('removed'),
        },
      },
    ],
  });
});

// Both taps find the room missing from the plan, so both take the adding branch. The second ends
// the first one's wait, which leaves a single message for the answer.
it('tells of a new favourite once the server has taken it, however often it was tapped', () => {
  const { hearts, dispatch } = open();
  hearts.toggle(room);
  hearts.toggle(room);
  expect(dispatch).toHaveBeenCalledWith(change);
  expect(toasts).toEqual([]);
  answer(favourite());
  expect(toasts).toEqual(['added']);
});

it('tells of a removal only when it has happened, whatever the favourite is known by', () => {
  // Shares only its bukkenId with the tapped room, which has to be enough to treat the tap as a
  // removal.
  const known = favourite({ roomId: 'R2', tatemonoId: 'T2' });
  const { hearts } = open(known);
  hearts.toggle(room);
  // The server refuses, and something else changes the plan.
  answer(known, favourite({ bukkenId: '2', roomId: 'R3' }));
  // The plan has changed but still holds the favourite, so the wait for its removal goes on.
  expect(toasts).toEqual([]);
  answer();
  expect(toasts).toEqual(['removed']);
});

// With 48 stored, "a" sees 48 and "b" 49. The second "b" leaves itself out and sees 49 again,
// while "c" sees 50 and is refused.
it('counts what the server has yet to add, but a double tap once', () => {
  const others = Array.from({ length: 48 }, (_, index) => favourite({ bukkenId: `${index}` }));
  const { hearts, dispatch } = open(...others);
  // Tells whether the tap dispatched anything; the calls of earlier taps are cleared first.
  const tap = (bukkenId: string) => {
    dispatch.mockClear();
    hearts.toggle({ bukkenId, roomId: `R${bukkenId}`, tatemonoId: 'T' });
    return dispatch.mock.calls.length > 0;
  };
  expect(['a', 'b', 'b', 'c'].map(tap)).toEqual([true, true, true, false]);
  TestBed.inject(Store).dispatch(UpdatedFailFav({ payload: { planId: 'plan', bukkenId: 'a' } }));
  // The failure gave back the place of "a", so only "b" is pending and "c" sees 49.
  expect(tap('c')).toBe(true);
  // This answer confirms "b", which ends its pending state; the next one takes it out of the plan.
  // With 48 stored and only "c" pending, "d" sees 49 and "e" 50.
  answer(...others, favourite({ bukkenId: 'b' }));
  answer(...others);
  expect(['d', 'e'].map(tap)).toEqual([true, false]);
});

it('removes a favourite of a full plan, but leads to the others instead of adding one', async () => {
  const full = Array.from({ length: 50 }, (_, index) =>
    favourite({ bukkenId: `${index}`, roomId: `R${index}` }),
  );
  const { hearts, dispatch } = open(...full);
  hearts.toggle({ ...room, bukkenId: '99', roomId: 'R99' });
  expect(dispatch).not.toHaveBeenCalledWith(change);
  // Subscribes at once, so the navigation that the confirmation sets off isn't missed.
  const opened = firstValueFrom(TestBed.inject(MenuService).navigator$);
  confirmed.next();
  expect(await opened).toMatchObject({ componentType: 'ConsiderBoxComponent' });
  // This room is entry 1 of the fifty. Removal is decided before the limit is looked at, so a full
  // plan doesn't block it.
  hearts.toggle(room);
  expect(dispatch).toHaveBeenCalledWith(change);
});
