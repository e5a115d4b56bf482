/*
 * Draws two faces with a link between them, all read from the store through signals, so the view
 * follows the current coupling without calls from outside. The middle shows three dots while the
 * coupling is pending, a spinner while there is no coupling at all, and the mode's icon otherwise.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { CouplingStatus } from '@app/core/model/coupling';
import { DotsSpinnerComponent } from '@app/shared/ui/parts/dots-spinner.component';
import { AppSelectors } from '@app/state/app/app.selectors';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';

/**
 * The user and the partner, with what is between them: the mode's sign, or the wait for an answer, be it
 * the partner's or the server's.
 */
@Component({
  selector: 'couple-faces',
  imports: [DotsSpinnerComponent, IonIcon],
  template: `
    @let isPending = coupling()?.status === statuses.PENDING;
    <span>
      <ion-icon class="face" name="smile-outline" />
      {{ coupling()?.self?.name || 'あなた' }}
    </span>
    @if (isPending) {
      <span class="waiting"><i></i><i></i><i></i></span>
    } @else if (!coupling()) {
      <part-dots-spinner />
    } @else {
      <ion-icon class="link" [name]="couplingIcon()" />
    }
    <span>
      <ion-icon class="face" name="smile" />
      {{ (!isPending && coupling()?.partner?.name) || partnerTitle() }}
    </span>
  `,
  styleUrl: './couple-faces.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CoupleFacesComponent {
  private readonly store = inject(Store);
  /**
   * A template reaches class members but not imports, so the enum is held here for the comparison
   * with PENDING.
   */
  protected readonly statuses = CouplingStatus;
  protected readonly coupling = this.store.selectSignal(CouplingSelectors.getCurrentCoupling);
  /**
   * Stands in for the partner's name while the coupling is pending, even if a name is there
   * already, and also when the name is empty or the coupling unknown.
   */
  protected readonly partnerTitle = this.store.selectSignal(AppSelectors.getCouplingPartnerTitle());
  protected readonly couplingIcon = this.store.selectSignal(AppSelectors.getCouplingIcon());
}
