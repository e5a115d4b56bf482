import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { catchError, EMPTY, exhaustMap, ignoreElements, map, switchMap } from 'rxjs';
import {
  BukkenApiToiService,
  BukkenToiValidateService,
  GetPropertyListService,
  GetToiNoService,
  PushNotifyToiService,
} from '@app/core/api/inquiries.service';
import type { BukkenApiToiParam, BukkenApiToiResult } from '@app/core/model/inquiry';
import { injectEffectOf } from '@app/state/effects';
import { listOf } from '../list-of';
import { injectReported } from '../report-failure';
import * as Inquiry from './bukken-inquiry.actions';
import { getBukkenInquiry } from './bukken-inquiry.selectors';

/**
 * What a repeated send comes to. The server refuses an inquiry that it has already, which means that
 * the send whose answer got lost had arrived.
 */
const readRepeated = (result: BukkenApiToiResult, sent: BukkenApiToiParam): BukkenApiToiResult =>
  result.TOTAL_RESULT_CODE === '220'
    ? {
        TOTAL_RESULT_CODE: '000',
        REQUEST_NO: sent.toiNoResult.REQUEST_NO,
        ITEM_LIST: {
          ITEM: sent.bukkenNo
            .split(',')
            .map((no) => ({ CP_BUKKEN_NO: no, RESULT_CODE: '000', ERROR_CODE: '' })),
        },
      }
    : result;

/** Checks and sends the inquiry about properties, and tells the partner. */
@Injectable()
export class BukkenInquiryEffects {
  private readonly validations = inject(BukkenToiValidateService);
  private readonly properties = inject(GetPropertyListService);
  private readonly numbers = inject(GetToiNoService);
  private readonly inquiries = inject(BukkenApiToiService);
  private readonly notices = inject(PushNotifyToiService);
  private readonly effectOf = injectEffectOf();
  private readonly reported = injectReported();
  private readonly state = inject(Store).selectSignal(getBukkenInquiry);

  readonly $bukkenToiValidation = this.effectOf(
    Inquiry.BukkenToiValidation,
    ({ payload }) =>
      this.validations
        .bukkenToiValidate(payload.inputParam)
        .pipe(
          map((validationResult) =>
            Inquiry.EndBukkenToiValidation({ payload: { validationResult } }),
          ),
        ),
    () => this.reported(Inquiry.FailedBukkenToiValidation()),
    switchMap,
  );

  readonly $getPropertyList$ = this.effectOf(
    Inquiry.GetPropertyList,
    ({ payload }) =>
      this.properties
        .getPropertyList(payload.bukkenNumbers)
        .pipe(map((propertyList) => Inquiry.SuccessGetPropertyList({ payload: { propertyList } }))),
    () => Inquiry.FailedGetPropertyList(),
    switchMap,
  );

  readonly $getToiNo$ = this.effectOf(
    Inquiry.BukkenInquiryGetToiNo,
    () =>
      this.numbers
        .getToiNo()
        .pipe(
          map((getToiNoResult) =>
            getToiNoResult.REQUEST_NO
              ? Inquiry.BukkenInquirySuccessGetToiNo({ payload: { getToiNoResult } })
              : Inquiry.BukkenInquiryFailedGetToiNo({ payload: { getToiNoResult } }),
          ),
        ),
    () => this.reported(Inquiry.BukkenInquiryFailedGetToiNo({ payload: { getToiNoResult: null } })),
    switchMap,
  );

  readonly $bukkenApiToi = this.effectOf(
    Inquiry.BukkenApiToi,
    ({ payload: { bukkenApiToiParam: sent, uuid, appType } }) => {
      const isRepeated = this.state().unansweredSend === sent;
      return this.inquiries.bukkenApiToi(sent).pipe(
        map((reply) => (isRepeated ? readRepeated(reply, sent) : reply)),
        map((result) => Inquiry.SuccessBukkenApiToi({ payload: { result, uuid, appType } })),
      );
    },
    (_, { payload: { bukkenApiToiParam } }) =>
      this.reported(Inquiry.FailedBukkenApiToi({ payload: { bukkenApiToiParam } })),
    exhaustMap,
  );

  readonly $bukkenApiToiSuccess = this.effectOf(
    Inquiry.SuccessBukkenApiToi,
    ({ payload: { result, uuid, appType } }) => {
      const properties = listOf(result.ITEM_LIST?.ITEM)
        .filter(({ ERROR_CODE }) => !ERROR_CODE)
        .map(({ CP_BUKKEN_NO }) => CP_BUKKEN_NO);
      return [Inquiry.NotifyToi({ payload: { properties, uuid, appType } })];
    },
  );

  /** The inquiry counts as sent whether or not the partner hears of it. */
  readonly $notifyToi = this.effectOf(
    Inquiry.NotifyToi,
    ({ payload: { properties, uuid, appType } }) =>
      properties.length === 0
        ? EMPTY
        : this.notices.notify(appType, properties, uuid).pipe(
            ignoreElements(),
            catchError(() => EMPTY),
          ),
  );
}
