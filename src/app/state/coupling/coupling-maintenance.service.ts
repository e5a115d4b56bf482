import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { CouplingMaintenance } from '@app/core/api/coupling-maintenance.interceptor';
import { SetMaintenanceModeAction } from './coupling.actions';

/** Keeps in the store what any reply may tell: that pairing and talk are closed for now. */
@Injectable({ providedIn: 'root' })
export class CouplingMaintenanceService extends CouplingMaintenance {
  private readonly store = inject(Store);

  override begin(): void {
    this.store.dispatch(SetMaintenanceModeAction({ payload: { maintenanceMode: true } }));
  }
}
