import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { distinctUntilChanged, filter } from 'rxjs';
import { whenIdle } from '@app/core/device/when-idle';
import type { UpdateDecision } from '@app/core/model/user';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { LoadAppPushVersion } from '@app/state/app/app.actions';
import { AppSelectors } from '@app/state/app/app.selectors';
import { ModalUpdateComponent } from './update.modal';

/** Looks for a newer version at the start and whenever the app comes back, and asks for it once. */
@Injectable({ providedIn: 'root' })
export class UpdateCheckService {
  private readonly store = inject(Store);
  private readonly modals = inject(ModalService);

  start(): void {
    this.store
      .select(AppSelectors.getField('updateFlg'))
      .pipe(
        filter((decision) => !!decision && (decision.forceFlg || decision.recommendFlg)),
        distinctUntilChanged((one, other) => one?.forceFlg === other?.forceFlg),
      )
      .subscribe((decision) => this.ask(decision!));
    // The first page comes first.
    void whenIdle().then(() => this.check());
    document.addEventListener('resume', () => this.check());
  }

  private check(): void {
    this.store.dispatch(LoadAppPushVersion());
  }

  private ask({ forceFlg }: UpdateDecision): void {
    this.modals
      .open(ModalUpdateComponent, { data: { isForced: forceFlg } })
      // A forced update is asked for until it is made: the store opens at every press.
      .afterConfirmed.subscribe(() => updateAction());
  }
}
