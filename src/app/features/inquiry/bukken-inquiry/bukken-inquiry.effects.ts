/*
 * Turns the actions of a property inquiry into calls to the server, and the answers into further
 * actions. The check, the loading of properties and the fetching of a number each end with their
 * own answer. A send goes further: its success picks out the accepted properties, and a second
 * action tells the partner about them. The base class supplies the builders of these effects and
 * the record of unanswered sends.
 */
import { inject, Injectable } from '@angular/core';
import { catchError, EMPTY, exhaustMap, ignoreElements, map, switchMap } from 'rxjs';
import {
  BukkenApiToiService,
  BukkenToiValidateService,
  GetPropertyListService,
  PushNotifyToiService,
} from '@app/core/api/inquiries.service';
import type { BukkenApiToiParam, BukkenApiToiResult } from '@app/core/model/inquiry';
import { InquiryEffects } from '../form/inquiry-effects';
import * as Inquiry from './bukken-inquiry.actions';

/**
 * The answer to a send that has arrived. Of several properties some may have been refused, which only
 * the lost answer told, so it names none of them.
 */
const acceptanceOf = ({ toiNoResult, bukkenNo }: BukkenApiToiParam): BukkenApiToiResult => ({
  TOTAL_RESULT_CODE: '000',
  REQUEST_NO: toiNoResult.REQUEST_NO,
  VALIDATE_MESSAGE: '',
  ITEM_LIST: {
    ITEM: bukkenNo.includes(',')
      ? []
      : [{ CP_BUKKEN_NO: bukkenNo, RESULT_CODE: '000', ERROR_CODE: '' }],
  },
});

/** What the server calls the texts of the form. */
const labels = { お名前: 'お名前', 備考欄: 'その他のご要望' };

/** Checks and sends the inquiry about properties, and tells the partner. */
@Injectable()
export class BukkenInquiryEffects extends InquiryEffects {
  private readonly validations = inject(BukkenToiValidateService);
  private readonly properties = inject(GetPropertyListService);
  private readonly inquiries = inject(BukkenApiToiService);
  private readonly notices = inject(PushNotifyToiService);

  readonly $bukkenToiValidation = this.checkForm(
    Inquiry.BukkenToiValidation,
    (form) => this.validations.bukkenToiValidate(form),
    labels,
    Inquiry.EndBukkenToiValidation,
    Inquiry.FailedBukkenToiValidation,
  );

  /**
   * With `switchMap` a new request drops the one under way, so a late answer can't replace the
   * properties of a newer inquiry.
   */
  readonly $getPropertyList$ = this.effectOf(
    Inquiry.GetPropertyList,
    ({ payload }) =>
      this.properties
        .getPropertyList(payload.bukkenNumbers)
        .pipe(map((propertyList) => Inquiry.SuccessGetPropertyList({ payload: { propertyList } }))),
    () => Inquiry.FailedGetPropertyList(),
    switchMap,
  );

  readonly $getToiNo$ = this.getNumber(
    Inquiry.BukkenInquiryGetToiNo,
    Inquiry.BukkenInquirySuccessGetToiNo,
    (getToiNoResult) => Inquiry.BukkenInquirySuccessGetToiNo({ payload: { getToiNoResult } }),
    Inquiry.BukkenInquiryFailedGetToiNo,
  );

  /**
   * With `exhaustMap` a second send is ignored while the first is under way, so pressing twice
   * doesn't inquire twice. The acceptance is made up beforehand, in case the answer gets lost:
   * "12" gives one item without an error, "12,34" gives none. `follow` stands before `map`, so
   * whatever it lets through becomes a success like any other.
   */
  readonly $bukkenApiToi = this.effectOf(
    Inquiry.BukkenApiToi,
    ({ payload: { bukkenApiToiParam, uuid, appType } }) =>
      this.inquiries.bukkenApiToi(bukkenApiToiParam).pipe(
        this.unanswered.follow(bukkenApiToiParam, acceptanceOf(bukkenApiToiParam)),
        map((result) => Inquiry.SuccessBukkenApiToi({ payload: { result, uuid, appType } })),
      ),
    () => this.reported(Inquiry.FailedBukkenApiToi()),
    exhaustMap,
  );

  readonly $bukkenApiToiSuccess = this.effectOf(
    Inquiry.SuccessBukkenApiToi,
    ({ payload: { result, uuid, appType } }) => {
      // An empty ERROR_CODE means accepted: of "12" without an error and "34" with "902" the
      // partner hears of "12" alone. This is stricter than the end page, which leaves out just
      // "902" and "903".
      const properties = result.ITEM_LIST.ITEM.filter(({ ERROR_CODE }) => !ERROR_CODE).map(
        ({ CP_BUKKEN_NO }) => CP_BUKKEN_NO,
      );
      // The array is a stream of one action. It goes out even for an empty list, which the next
      // effect then drops.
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
