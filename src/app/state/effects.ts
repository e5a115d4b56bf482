import { DestroyRef, ErrorHandler, inject, Injector, type Provider } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import {
  type Action,
  type ActionCreator,
  META_REDUCERS,
  type MetaReducer,
  Store,
} from '@ngrx/store';
import {
  catchError,
  defer,
  EMPTY,
  firstValueFrom,
  from,
  map,
  merge,
  mergeMap,
  NEVER,
  type Observable,
  type ObservableInput,
  of,
  type OperatorFunction,
  startWith,
  switchMap,
  takeUntil,
  tap,
} from 'rxjs';

/**
 * Keeps an effect alive. The call of one action may throw or fail; the next action is handled all
 * the same, because the error ends here and never reaches the effect's own stream.
 *
 * Wraps the function that a flattening operator takes:
 *
 *     private readonly guarded = injectGuarded();
 *     switchMap(this.guarded(({ payload }) => this.service.load(payload).pipe(map(Loaded)), LoadFailed))
 *
 * `answer` makes the failure action. An exception goes to the error handler in any case. A refused
 * or failed remote call goes there only without `answer`: it has had its alert, and the action
 * tells the rest.
 */
export const injectGuarded = () => {
  const errorHandler = inject(ErrorHandler);
  return <Input, Output, Failure = never>(
      call: (input: Input) => ObservableInput<Output>,
      answer?: (error: unknown, input: Input) => Failure,
    ) =>
    (input: Input): Observable<Output | Failure> =>
      defer(() => call(input)).pipe(
        catchError((error: unknown) => {
          if (!answer || error instanceof Error) errorHandler.handleError(error);
          return answer ? of(answer(error, input)) : EMPTY;
        }),
      );
};

/** What becomes of the calls of earlier actions: one of RxJS's flattening operators. */
export type Flatten = <Input, Output>(
  call: (input: Input) => Observable<Output>,
) => OperatorFunction<Input, Output>;

/**
 * Gives up all calls, those that wait included, whenever `restart$` tells that they were made for what
 * is gone: late replies would mix with those about what has taken its place.
 */
export const untilRestart =
  (restart$: Observable<unknown>, flatten: Flatten): Flatten =>
  (call) =>
  (actions$) =>
    restart$.pipe(
      startWith(null),
      switchMap(() => actions$.pipe(flatten(call))),
    );

/** What an effect would have answered if it had failed, for each action that it has answered with. */
const failures = new WeakMap<Action, (error: unknown) => Action>();

/**
 * Keeps the store alive when a reducer can't work with an action, which would end it for good. If an
 * effect has made the action, its failure follows, so that whoever waits learns of it.
 */
export const provideSafeReducers = (): Provider => ({
  provide: META_REDUCERS,
  multi: true,
  deps: [Injector],
  useFactory:
    (injector: Injector): MetaReducer =>
    (reducer) =>
    (state, action) => {
      try {
        return reducer(state, action);
      } catch (error) {
        injector.get(ErrorHandler).handleError(error);
        const failure = failures.get(action)?.(error);
        if (failure) queueMicrotask(() => injector.get(Store).dispatch(failure));
        return state;
      }
    },
});

/**
 * Makes the usual kind of effect: each action leads to a guarded call of its own. By default the
 * calls run side by side; `switchMap` drops the earlier one, `concatMap` lets it end first. Whatever
 * fails on the way from the call to the store leads to the action that `answer` makes.
 *
 *     private readonly effectOf = injectEffectOf();
 *     readonly load$ = this.effectOf(Load, ({ payload }) => this.service.load(payload).pipe(map(Loaded)));
 */
export const injectEffectOf = () => {
  const actions$ = inject(Actions);
  const guarded = injectGuarded();
  return <Creator extends ActionCreator>(
    trigger: Creator,
    call: (action: ReturnType<Creator>) => ObservableInput<Action>,
    answer?: (error: unknown, action: ReturnType<Creator>) => Action,
    flatten: Flatten = mergeMap,
  ) => {
    const remember = (trigger: ReturnType<Creator>) => (action: Action) => {
      if (answer) failures.set(action, (error) => answer(error, trigger));
    };
    const answered = (action: ReturnType<Creator>) =>
      from(call(action)).pipe(tap(remember(action)));
    return createEffect(() => actions$.pipe(ofType(trigger), flatten(guarded(answered, answer))));
  };
};

/**
 * Makes the usual way to ask and wait: sends the request, and gives the action that answers it. Gives
 * null when it fails, and when whoever asks has gone or no longer wants to know. The next answer of
 * the kind counts, whoever has asked for it: an effect that drops earlier calls answers them together
 * with the last one.
 *
 *     private readonly ask = injectAsk();
 *     const answer = await this.ask(Load({ payload }), Loaded, LoadFailed);
 */
export const injectAsk = () => {
  const actions$ = inject(Actions);
  const store = inject(Store);
  const destroyRef = inject(DestroyRef);
  return <Success extends ActionCreator>(
    request: Action,
    success: Success,
    failure: ActionCreator,
    calledOff$: Observable<unknown> = NEVER,
  ): Promise<ReturnType<Success> | null> => {
    const failed$ = actions$.pipe(
      ofType(failure),
      map(() => null),
    );
    const answer$ = merge(actions$.pipe(ofType(success)), failed$).pipe(
      takeUntil(calledOff$),
      takeUntilDestroyed(destroyRef),
    );
    // Listens before it asks: the answer may be there at once.
    const answer = firstValueFrom(answer$, { defaultValue: null });
    store.dispatch(request);
    return answer;
  };
};
