/*
 * Runs a small store with one reducer and one effect, to show that a wait ends whichever stage
 * can't work with a reply. `Load` sets the state to 'waiting', the effect joins `names` into
 * `Loaded`, and the reducer then counts `list`, so leaving out one field breaks one stage. The
 * second table checks what `injectAsk` gives back for a whole and for a broken reply.
 */
import { ErrorHandler, Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { createAction, createReducer, on, props, provideStore, Store } from '@ngrx/store';
import { map, of } from 'rxjs';
import { injectAsk, injectEffectOf, provideSafeReducers } from './effects';

interface Reply {
  names: string[];
  list: string[];
}
const Load = createAction('load', props<{ reply: Reply }>());
const Loaded = createAction('loaded', props<{ reply: Reply; names: string }>());
const Failed = createAction('failed');

/**
 * Reading `reply.list.length` throws when `list` is absent. With names ['a'] and list ['b'] the
 * state goes from 'nothing' over 'waiting' to 'a 1'.
 */
const reducer = createReducer(
  'nothing',
  on(Load, () => 'waiting'),
  on(Loaded, (_, { reply, names }) => `${names} ${reply.list.length}`),
  on(Failed, () => 'failed'),
);

@Injectable()
class Effects {
  private readonly effectOf = injectEffectOf();
  readonly load$ = this.effectOf(
    Load,
    ({ reply }) => of(reply).pipe(map(({ names }) => Loaded({ reply, names: names.join() }))),
    () => Failed(),
  );
}

it.each([
  ['shows an answer', { names: ['a'], list: ['b'] }, 'a 1'],
  ['ends the wait when the effect can not work with the answer', { list: [] }, 'failed'],
  ['ends the wait when the reducer can not', { names: [] }, 'failed'],
])('%s, and goes on', async (_, reply, shown) => {
  TestBed.configureTestingModule({
    providers: [
      provideStore({ slice: reducer }),
      provideSafeReducers(),
      provideEffects(Effects),
      { provide: ErrorHandler, useValue: { handleError: vi.fn() } },
    ],
  });
  const store = TestBed.inject(Store);
  const state = store.selectSignal(({ slice }) => slice);
  store.dispatch(Load({ reply: reply as Reply }));
  // The failure that follows a throwing reducer is dispatched in a microtask. That was queued
  // during the dispatch above, so it runs before this await goes on; without it the state would
  // still be 'waiting'.
  await Promise.resolve();
  expect(state()).toBe(shown);
  // A whole reply after the broken one shows that effect and store have both outlived it.
  store.dispatch(Load({ reply: { names: ['c'], list: [] } }));
  expect(state()).toBe('c 0');
});

it.each([
  ['the answer', { names: ['a'], list: [] }, 'a'],
  ['null after a failure', { list: [] }, undefined],
])('gives %s to whoever asks', async (_, reply, told) => {
  TestBed.configureTestingModule({
    providers: [provideStore({ slice: reducer }), provideEffects(Effects)],
  });
  const ask = TestBed.runInInjectionContext(injectAsk);
  const answer = ask(Load({ reply: reply as Reply }), Loaded, Failed);
  // Another answer comes before the promise is awaited. The first one after the request has
  // settled it already, so 'later' must not show up.
  TestBed.inject(Store).dispatch(Load({ reply: { names: ['later'], list: [] } }));
  expect((await answer)?.names).toBe(told);
});
