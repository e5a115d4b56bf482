/*
 * Turns the text of a failure into an alert opened through `ModalService`. Because the service
 * reuses an equal dialog, a failure that repeats shows one alert until that one starts to fade.
 */
import { inject, Injectable } from '@angular/core';
import { ErrorAlert } from '@app/core/api/global-error-handler';
import { ModalAlertComponent } from './alert.modal';
import { ModalService } from './modal.service';

/** Shows the failures that the user shall see. */
@Injectable({ providedIn: 'root' })
export class ModalErrorAlert extends ErrorAlert {
  private readonly modalService = inject(ModalService);

  override open(content: string): void {
    this.modalService.open(ModalAlertComponent, {
      data: { content, okText: '閉じる', okStyle: 'secondary' },
      cancelable: true,
      largerSize: true,
    });
  }
}
