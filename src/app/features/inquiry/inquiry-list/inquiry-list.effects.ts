/*
 * Turns each request for the list into a call to the server, and its answer into the action of
 * success or failure that the reducer waits for.
 */
import { inject, Injectable } from '@angular/core';
import { map, switchMap } from 'rxjs';
import { GetPropertyListService } from '@app/core/api/inquiries.service';
import { injectEffectOf } from '@app/state/effects';
import * as InquiryList from './inquiry-list.actions';

/** Asks what has become of the properties. */
@Injectable()
export class InquiryListEffects {
  private readonly properties = inject(GetPropertyListService);
  private readonly effectOf = injectEffectOf();

  /**
   * With switchMap a newer request replaces one still running, so a late answer cannot be matched
   * with the numbers of another request.
   */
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
}
