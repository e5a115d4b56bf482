/*
 * Tests that `getFav` goes on asking for missing favourites and joins the parts. The fake API
 * passes its replies through the caller's own `successSelector`, so the real readers take part.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, map, of } from 'rxjs';
import type { RequestInput } from '@app/core/model/request-inputs';
import { FavoriteBukkenListAppService } from './favourites.service';
import type { Selectors } from './selectors';
import { StudentApiFacadeService } from './student-api-facade.service';

/** A server that gives two at once, and counts one of which only `rest` comes. */
const listed = ['1', '2', '3'];
/**
 * The count covers whatever was asked for, even "x", which is never given.
 */
const answer = ({ bukken_no }: { bukken_no: string }, rest: unknown) => {
  const asked = bukken_no.split(',');
  const given = asked.filter((cd) => listed.includes(cd)).slice(0, 2);
  const bukken_list = given.length ? { bukken: given.map((cd) => ({ cd })) } : rest;
  return { data: { main: { menu: { bukken_count: `${asked.length}`, bukken_list } } } };
};

it.each([
  ['never gives one', ''],
  ['gives one without its number', { bukken: [{ cd: '', name: '見本荘' }] }],
])('asks until no more come, and keeps those that have when the server %s', async (_, rest) => {
  const postJSONContent = (question: { bukken_no: string }, read: Selectors<unknown, unknown>) =>
    of(answer(question, rest)).pipe(map(read.successSelector));
  TestBed.configureTestingModule({
    providers: [{ provide: StudentApiFacadeService, useValue: { postJSONContent } }],
  });
  const input = { TYPE: 'town', KODAWARI: {} } as RequestInput;
  const favourites = TestBed.inject(FavoriteBukkenListAppService);
  const { bukken_count, bukken_list } = await firstValueFrom(
    favourites.getFav(input, { bukkenId: '1,2,3,x' }),
  );
  // The first reply gives 1 and 2 and counts 4; the second, for "3,x", gives 3 and counts 2. So
  // the count is 2 + 2 = 4 with only three cards.
  expect(bukken_list.bukken.map(({ cd }) => cd)).toEqual(listed);
  expect(bukken_count).toBe('4');
});
