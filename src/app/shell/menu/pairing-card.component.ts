/*
 * Reads the current coupling and the partner's title from the store as signals, so the card
 * follows a change of pairing while it's on screen. It changes no state itself: its one action
 * asks MenuService for the pairing page, the same way as the menu's entries do.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { CouplingStatus } from '@app/core/model/coupling';
import { CoupleFacesComponent } from '@app/features/pairing-talk/pairing/couple-faces.component';
import { MaintenanceCoverComponent } from '@app/features/pairing-talk/pairing/maintenance-cover.component';
import { MenuService } from '@app/navigation/menu.service';
import { AppSelectors } from '@app/state/app/app.selectors';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';

/** Shows at the top of the side menu whether the user searches with somebody, or invites them to. */
@Component({
  selector: 'app-pairing-card',
  imports: [CoupleFacesComponent, IonButton, IonIcon, MaintenanceCoverComponent],
  templateUrl: './pairing-card.component.html',
  styleUrl: './pairing-card.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PairingCardComponent {
  private readonly store = inject(Store);
  private readonly menu = inject(MenuService);

  /**
   * Templates reach only members of their class, so the enum is held here to be compared with a
   * status.
   */
  protected readonly statuses = CouplingStatus;
  protected readonly coupling = this.store.selectSignal(CouplingSelectors.getCurrentCoupling);
  protected readonly partnerTitle = this.store.selectSignal(AppSelectors.getCouplingPartnerTitle());

  protected sendToPropertyDetailsTalk(): void {
    this.menu.sendTo('CouplingTopComponent');
  }
}
