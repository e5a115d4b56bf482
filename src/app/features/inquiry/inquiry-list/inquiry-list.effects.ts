import { inject, Injectable } from '@angular/core';
import { map, switchMap } from 'rxjs';
import { GetPropertyListService } from '@app/core/api/inquiries.service';
import { CheckTalkPropertyService } from '@app/core/api/talk.service';
import { injectEffectOf } from '@app/state/effects';
import * as InquiryList from './inquiry-list.actions';

/** Asks what has become of the properties, and whether the couple has talked about one. */
@Injectable()
export class InquiryListEffects {
  private readonly properties = inject(GetPropertyListService);
  private readonly talks = inject(CheckTalkPropertyService);
  private readonly effectOf = injectEffectOf();

  readonly getPropertyList$ = this.effectOf(
    InquiryList.GetInquiryBukkenList,
    ({ payload }) =>
      this.properties
        .getPropertyList(payload.bukkenNumbers)
        .pipe(
          map((propertyList) =>
            InquiryList.SucceedGetInquiryBukkenList({ payload: { propertyList } }),
          ),
        ),
    () => InquiryList.FailedGetInquiryBukkenList(),
    switchMap,
  );

  readonly checkTalkProperty$ = this.effectOf(
    InquiryList.CheckTalkProperty,
    ({ payload: { coupleId, bukkenCd } }) =>
      this.talks
        .checkTalkProperty(coupleId, bukkenCd)
        .pipe(map((result) => InquiryList.EndCheckTalkProperty({ payload: { result } }))),
    () => InquiryList.FailedCheckTalkProperty(),
    switchMap,
  );
}
