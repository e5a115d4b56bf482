/*
 * Opens a help dialog for the mode in use and hands out its reference as an observable. The dialog
 * opens through the call itself, whether or not anyone subscribes to the result.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { map, type Observable, ReplaySubject, take } from 'rxjs';
import type { AppMode } from '@app/core/model/app-type';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import type { ModalRef } from '@app/shared/ui/dialog/modal-ref';
import { AppSelectors } from '@app/state/app/app.selectors';
import { ModalMatchDegreeComponent } from './match-degree.modal';

/** Opens the dialogs that several screens share. */
@Injectable({ providedIn: 'root' })
export class CommonModalsService {
  private readonly modals = inject(ModalService);
  private readonly store = inject(Store);

  /** Explains the match degree; later subscribers are given the same dialog. */
  openConcordanceRateHelpModal(): Observable<ModalRef> {
    // The store answers during the subscribe below, so a plain Subject would have emitted before
    // the caller could listen.
    const opened = new ReplaySubject<ModalRef>(1);
    // A single mode is taken, so a later change of mode opens no second dialog.
    this.store
      .select(AppSelectors.getAppType)
      .pipe(
        take(1),
        map((appType) =>
          this.modals.open(ModalMatchDegreeComponent, { data: { appType: appType as AppMode } }),
        ),
      )
      .subscribe(opened);
    return opened;
  }
}
