/*
 * Checks, with the real reducer and store, that choosing a list type or sort order dispatches the
 * whole flag record with just the chosen values replaced. A record is seeded first, then one
 * service call has to lead to exactly one action.
 */
import { TestBed } from '@angular/core/testing';
import { provideStore, Store } from '@ngrx/store';
import type { FlagRecord } from '@app/core/model/flag';
import { UpdateAppFlg, UpdatedAppFlg } from './app.actions';
import { AppReducer } from './app.reducer';
import { BukkenListService } from './bukken-list.service';

const flagWith = (bukkenListType: string | null, bukkenListSort: string | null) =>
  ({ common: { bukkenListType, bukkenListSort, talkImageDialogFlag: true } }) as FlagRecord;

// The first row chooses nothing: a type of null stays null, while a sort of null becomes
// 'gattidoAsc'.
it.each([
  { stored: flagWith(null, null), kept: flagWith(null, 'gattidoAsc') },
  { stored: flagWith('gazou', 'newDesc'), type: 'madori', kept: flagWith('madori', 'newDesc') },
  { stored: flagWith('gazou', 'newDesc'), sort: 'kakakuAsc', kept: flagWith('gazou', 'kakakuAsc') },
] as const)('changes only what is chosen: $type $sort', ({ stored, kept, ...choice }) => {
  TestBed.configureTestingModule({ providers: [provideStore({ app: AppReducer })] });
  const store = TestBed.inject(Store);
  store.dispatch(UpdatedAppFlg({ payload: { flag: stored } }));
  // Spied on only after the seeding, or that dispatch would be counted as well.
  const dispatch = vi.spyOn(store, 'dispatch');
  const { type, sort }: { type?: 'madori'; sort?: 'kakakuAsc' } = choice;
  TestBed.inject(BukkenListService).updateBukkenListFlag(type, sort);
  expect(dispatch).toHaveBeenCalledExactlyOnceWith(UpdateAppFlg({ payload: { flag: kept } }));
});
