/*
 * Starts the request for a number through the store and opens the dialog in the same step, without
 * waiting for an answer. The dialog is handed only `data`; the number doesn't pass through here.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import type { CallcrayonParam, MemberCallcrayonParam } from '@app/core/model/agents';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import type { ModalRef } from '@app/shared/ui/dialog/modal-ref';
import {
  BukkenInquiryCallcrayonApiAction,
  KaiinCallcrayonApiAction,
} from './call-crayon/call-crayon.actions';
import { ModalTelComponent } from './call-crayon/tel.modal';
import type { TelModalConfig } from './call-crayon/tel-modal-config';

/** Asks for the free number of a property's or a shop's agent, and offers the call. */
@Injectable({ providedIn: 'root' })
export class TelephoneDialog {
  private readonly store = inject(Store);
  private readonly modals = inject(ModalService);

  /**
   * The mere presence of the key `kaiNo` picks the action, so other params must not carry it, not
   * even as undefined.
   */
  open(params: CallcrayonParam | MemberCallcrayonParam, data: TelModalConfig): ModalRef<void> {
    this.store.dispatch(
      'kaiNo' in params
        ? KaiinCallcrayonApiAction({ payload: { params } })
        : BukkenInquiryCallcrayonApiAction({ payload: { params } }),
    );
    return this.modals.open(ModalTelComponent, { data });
  }
}
