import { Directive, inject } from '@angular/core';
import { Store, type Action, type ActionCreator } from '@ngrx/store';
import { firstValueFrom, takeUntil, type Observable } from 'rxjs';
import { BaseComponent } from '@app/navigation/base.component';
import { ModalAlertComponent } from '@app/shared/ui/dialog/alert.modal';
import type { ModalRef } from '@app/shared/ui/dialog/modal-ref';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { injectAsk } from '@app/state/effects';

/** A page of an inquiry that asks the server and tells what it says. */
@Directive()
export abstract class InquiryPage extends BaseComponent {
  protected readonly store = inject(Store);
  private readonly ask = injectAsk();
  private readonly modals = inject(ModalService);

  /** Gives the answer to a request; null after a failure, and once the page is gone. */
  protected outcome<Success extends ActionCreator>(
    request: Action,
    success: Success,
    failure: ActionCreator,
    gone$: Observable<unknown> = this.destroyed$,
  ): Promise<ReturnType<Success> | null> {
    const answer$ = this.ask(request, success, failure).pipe(takeUntil(gone$));
    return firstValueFrom(answer$, { defaultValue: null });
  }

  protected alert(content: string): ModalRef {
    return this.modals.open(ModalAlertComponent, { data: { content } });
  }
}
