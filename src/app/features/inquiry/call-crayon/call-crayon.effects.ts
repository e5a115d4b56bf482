/*
 * Turns either request for a telephone number into one lookup and its outcome into an action for
 * the reducer. Both requests share one stream, so a newer one also replaces an older one of the
 * other kind.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { map, switchMap } from 'rxjs';
import { CallcrayonService } from '@app/core/api/agents.service';
import type { CallcrayonParam, MemberCallcrayonParam } from '@app/core/model/agents';
import { injectGuarded } from '@app/state/effects';
import * as CallCrayon from './call-crayon.actions';

/** Gets the number for a call. There is one at a time, so the newest request ends the others. */
@Injectable()
export class CallCrayonEffects {
  private readonly actions$ = inject(Actions);
  private readonly numbers = inject(CallcrayonService);

  /**
   * The params alone decide which service is asked: those with a kaiNo go to the member call,
   * others to the property call.
   */
  private readonly getNumber = injectGuarded()(
    (params: CallcrayonParam | MemberCallcrayonParam) =>
      ('kaiNo' in params
        ? this.numbers.memberCallcrayonApii(params)
        : this.numbers.bukkenCallcrayonApi(params)
      ).pipe(map((result) => CallCrayon.CalledCallcrayonApiAction({ payload: { result } }))),
    () => CallCrayon.CalledFaildCallcrayonApiAction(),
  );

  readonly callcrayon$ = createEffect(() =>
    this.actions$.pipe(
      ofType(CallCrayon.KaiinCallcrayonApiAction, CallCrayon.BukkenInquiryCallcrayonApiAction),
      switchMap(({ payload }) => this.getNumber(payload.params)),
    ),
  );
}
