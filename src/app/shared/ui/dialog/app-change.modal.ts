/*
 * Lets the user pick another mode and writes the choice into the store. A tapped tile is only
 * remembered in selectedApp; nothing is dispatched until changeApp is called with a mode.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { AppTypeDisplayInfo } from '@app/core/constants/app-types';
import { type AppMode, appModes } from '@app/core/model/app-type';
import { UpdateUserAppType } from '@app/state/app/app.actions';
import { AppSelectors } from '@app/state/app/app.selectors';
import { ModeIcons } from '../mode-icons';
import { InputStopEventDirective } from '../parts/input-stop-event.directive';
import { DialogComponent } from './dialog.component';

/** Offers the modes other than the one in use. */
@Component({
  selector: 'modal-app-change',
  imports: [DialogComponent, InputStopEventDirective, IonButton, IonIcon],
  templateUrl: './app-change.modal.html',
  styleUrl: './app-change.modal.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ModalAppChangeComponent {
  private readonly store = inject(Store);
  protected readonly appType = toSignal(this.store.select(AppSelectors.getAppType));
  /**
   * Null until a tile is chosen, and the change button stays disabled that long.
   */
  protected readonly selectedApp = signal<AppMode | null>(null);

  /**
   * Takes in every entry of appModes, whatever appType says. Each needs an entry in
   * AppTypeDisplayInfo, or creating the dialog throws.
   */
  protected readonly modes = appModes.map((type) => ({
    type,
    name: AppTypeDisplayInfo[type]!.displayName,
    icons: ModeIcons[type]!,
  }));

  /**
   * Doesn't wait for the closing animation, so the mode changes while the box is still leaving.
   */
  protected changeApp(appType: AppMode, dialog: DialogComponent): void {
    void dialog.hide();
    this.store.dispatch(UpdateUserAppType({ payload: { initFlg: false, appType } }));
  }
}
