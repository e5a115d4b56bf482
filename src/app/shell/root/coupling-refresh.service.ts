import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { combineLatest, debounceTime, distinctUntilChanged, filter, Subject } from 'rxjs';
import { ForegroundService } from '@app/core/device/foreground.service';
import { appModes } from '@app/core/model/app-type';
import type { UserRecord } from '@app/core/model/user';
import { AppSelectors } from '@app/state/app/app.selectors';
import {
  GetCouplingStateAction,
  GetCouplingStateErrorAction,
  GetServiceStatusAction,
} from '@app/state/coupling/coupling.actions';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';

/** Only a change of these asks for news; the user's other members change all the time. */
const isSameCouple = (one: UserRecord, other: UserRecord) =>
  one.UUID === other.UUID &&
  appModes.every((mode) => one.COUPLE_ID[mode] === other.COUPLE_ID[mode]);

/**
 * Asks for the state of the user's pairings whenever they move on or come back, and when the phone
 * is online again: the partner may have accepted, renamed or ended one on the other phone.
 */
@Injectable({ providedIn: 'root' })
export class CouplingRefreshService {
  private readonly store = inject(Store);
  private readonly actions$ = inject(Actions);
  private readonly foreground = inject(ForegroundService);
  private readonly navigation = new Subject<void>();

  start(): void {
    combineLatest([
      this.store.select(AppSelectors.getUser).pipe(distinctUntilChanged(isSameCouple)),
      this.foreground.isForeground(),
      this.foreground.isOnline().pipe(filter(Boolean)),
      this.store.select(CouplingSelectors.getMaintenanceMode),
      this.navigation,
    ]).subscribe(([user, isForeground, , maintenance]) => {
      if (!isForeground || !user.UUID) return;
      const appType = appModes.filter((mode) => user.COUPLE_ID[mode]);
      this.store.dispatch(
        appType.length && !maintenance
          ? GetCouplingStateAction({ payload: { appType } })
          : GetServiceStatusAction(),
      );
    });
    // Home says that it's asking, and the user may stay there.
    this.actions$
      .pipe(
        ofType(GetCouplingStateErrorAction),
        debounceTime(30_000),
        filter(() => this.isAwaited()),
      )
      .subscribe(() => this.navigated());
  }

  private isAwaited(): boolean {
    const appType = this.store.selectSignal(AppSelectors.getAppType)();
    return this.store.selectSignal(CouplingSelectors.isAwaited({ appType }))();
  }

  navigated(): void {
    this.navigation.next();
  }
}
