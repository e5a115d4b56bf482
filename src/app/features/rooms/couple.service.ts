import { computed, inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { CouplingStatus } from '@app/core/model/coupling';
import { AppSelectors } from '@app/state/app/app.selectors';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';

/** The two who look for a room together, in modes for two. */
@Injectable({ providedIn: 'root' })
export class Couple {
  private readonly store = inject(Store);
  private readonly coupling = this.store.selectSignal(CouplingSelectors.getCurrentCoupling);
  private readonly partnerTitle = this.store.selectSignal(AppSelectors.getCouplingPartnerTitle());

  /** Whether the mode in use is one for two. */
  readonly isForTwo = this.store.selectSignal(AppSelectors.isCouplingEnabled());
  /** Whether there is somebody else, be it that they have yet to accept. */
  readonly hasPartner = computed(() => {
    const coupling = this.coupling();
    return !!coupling && coupling.status !== CouplingStatus.UNPAIRED;
  });
  /** Nobody needs a name before there is somebody else. */
  readonly ownName = computed(() =>
    this.hasPartner() ? (this.coupling()?.self?.name ?? '') : 'あなた',
  );
  readonly partnerName = computed(
    () => (this.hasPartner() && this.coupling()?.partner?.name) || this.partnerTitle(),
  );
}
