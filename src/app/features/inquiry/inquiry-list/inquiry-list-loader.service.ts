import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { AppSelectors } from '@app/state/app/app.selectors';
import { GetInquiryBukkenList } from './inquiry-list.actions';

/** The list of inquiries shows no more. */
export const maxInquiries = 50;

/** Loads the list of inquiries for whoever is about to open it. */
@Injectable({ providedIn: 'root' })
export class InquiryListLoader {
  private readonly store = inject(Store);
  private readonly inquiries = this.store.selectSignal(AppSelectors.getInquiryIds);

  load(): void {
    const bukkenNumbers = this.inquiries()
      .slice(0, maxInquiries)
      .map(({ bukkenId }) => bukkenId);
    if (bukkenNumbers.length) {
      this.store.dispatch(GetInquiryBukkenList({ payload: { bukkenNumbers } }));
    }
  }
}
