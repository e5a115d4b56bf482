/*
 * Lets one choose a station at each end of a train route. The lists and the current stations come
 * in through ModalConfig, each choice lives in its own signal, and confirm() hands the pair back
 * through ModalRef. The sheet itself is not written to.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { DialogComponent } from '@app/shared/ui/dialog/dialog.component';
import { ModalConfig } from '@app/shared/ui/dialog/modal-config';
import { ModalRef } from '@app/shared/ui/dialog/modal-ref';
import { InputStopEventDirective } from '@app/shared/ui/parts/input-stop-event.directive';
import type { ChangeRouteSheetInfo } from '../../access/station-access';
import type { ChosenStations } from '../../page/goal-ways.service';

/** The stations from and to which a train route leads. */
@Component({
  selector: 'modal-change-route',
  imports: [DialogComponent, InputStopEventDirective, IonButton, IonIcon],
  templateUrl: './change-route.modal.html',
  styleUrl: './change-route.modal.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ChangeRouteModal {
  /** `destination`: what the goal is called. */
  readonly config: ModalConfig<{ sheet: ChangeRouteSheetInfo; destination: string }> =
    inject(ModalConfig);
  readonly ref: ModalRef<ChosenStations> = inject(ModalRef);

  /**
   * Has to stand above choices, which reads it while the fields are being initialised from top to
   * bottom.
   */
  private readonly sheet = this.config.data.sheet;
  /**
   * Property first, goal second: confirm() tells the two apart by position alone. Each signal
   * starts at the station in use, so confirming untouched returns the present pair.
   */
  protected readonly choices = [
    {
      title: '物件最寄り駅',
      stations: this.sheet.propertyNearestStationList,
      chosen: signal(this.sheet.selectedPropertyNearestStation),
    },
    {
      title: `${this.config.data.destination}最寄り駅`,
      stations: this.sheet.destinationNearestStationList,
      chosen: signal(this.sheet.selectedDestinationNearestStation),
    },
  ];

  protected confirm(): void {
    const [property, destination] = this.choices.map(({ chosen }) => chosen());
    this.ref.confirm({ property, destination });
  }
}
