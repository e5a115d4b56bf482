/*
 * Gives the inquiry pages their shared access to the store, to requests that can be awaited and to
 * alerts. Subclasses dispatch and ask through it, then tell the user the outcome with an alert
 * tied to their own page.
 */
import { Directive, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { BaseComponent } from '@app/navigation/base.component';
import { ModalAlertComponent } from '@app/shared/ui/dialog/alert.modal';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import type { ModalRef } from '@app/shared/ui/dialog/modal-ref';
import { injectAsk } from '@app/state/effects';

/** A page of an inquiry that asks the server and tells what it says. */
@Directive()
export abstract class InquiryPage extends BaseComponent {
  protected readonly store = inject(Store);
  protected readonly ask = injectAsk();
  private readonly modals = inject(ModalService);

  /**
   * Returns as soon as the alert is opened; whoever must wait for its end uses the returned
   * reference.
   */
  protected alert(content: string): ModalRef {
    return this.modals.open(ModalAlertComponent, { data: { content }, page: this.page });
  }
}
