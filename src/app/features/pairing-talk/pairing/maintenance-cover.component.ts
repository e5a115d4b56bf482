/*
 * Lays a notice over its surroundings as long as the store's maintenance flag is set, and renders
 * nothing otherwise. The notice is positioned absolutely and fills the nearest positioned
 * ancestor. The host sets no position of its own, so whoever places this component must make the
 * area to be covered a positioned one.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';

/** Covers what tells of the pairing while the server can't say how it stands. */
@Component({
  selector: 'maintenance-cover',
  imports: [IonIcon],
  template: `
    @if (maintenanceMode()) {
      <p>
        <ion-icon name="warning" /><b>ただいま<br />メンテナンス中です。</b>
      </p>
    }
  `,
  styles: `
    p {
      position: absolute;
      inset: 0;
      display: flex;
      align-items: center;
      justify-content: center;
      gap: var(--space-m);
      margin: 0;
      border-radius: var(--radius-s);
      background: var(--color-card);
      text-align: start;
    }
    ion-icon {
      color: var(--color-star);
      font-size: 28px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MaintenanceCoverComponent {
  protected readonly maintenanceMode = inject(Store).selectSignal(
    CouplingSelectors.getMaintenanceMode,
  );
}
