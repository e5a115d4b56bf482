import { Directive, inject } from '@angular/core';
import { Store, type Action, type Selector } from '@ngrx/store';
import { first, firstValueFrom, takeUntil, type Observable } from 'rxjs';
import { BaseComponent } from '@app/navigation/base.component';
import { ModalAlertComponent } from '@app/shared/ui/dialog/alert.modal';
import type { ModalRef } from '@app/shared/ui/dialog/modal-ref';
import { ModalService } from '@app/shared/ui/dialog/modal.service';

/** A page of an inquiry that asks the server and tells what it says. */
@Directive()
export abstract class InquiryPage extends BaseComponent {
  protected readonly store = inject(Store);
  private readonly modals = inject(ModalService);

  /** Dispatches a request and waits for its end; nothing comes once the page is gone. */
  protected outcome<State>(
    request: Action,
    slice: Selector<object, State>,
    isOver: (state: State) => boolean,
    gone$: Observable<unknown> = this.destroyed$,
  ): Promise<State | undefined> {
    this.store.dispatch(request);
    const end$ = this.store.select(slice).pipe(first(isOver), takeUntil(gone$));
    return firstValueFrom(end$, { defaultValue: undefined });
  }

  protected alert(content: string): ModalRef {
    return this.modals.open(ModalAlertComponent, { data: { content } });
  }
}
