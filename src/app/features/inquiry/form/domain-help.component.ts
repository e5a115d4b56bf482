import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { ENVIRONMENT } from '@app/core/environment';
import { ModalAlertComponent } from '@app/shared/ui/dialog/alert.modal';
import { ModalService } from '@app/shared/ui/dialog/modal.service';

/** An agent with the domain that their mails come from. */
export interface MailSender {
  domain: string;
  name: string;
}

/** Tells users whose phone takes only mails that they have allowed which ones to allow. */
@Component({
  selector: 'inquiry-domain-help',
  imports: [IonIcon, NgTemplateOutlet],
  templateUrl: './domain-help.component.html',
  styleUrl: './domain-help.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class InquiryDomainHelpComponent {
  private readonly modals = inject(ModalService);
  protected readonly ownDomain = inject(ENVIRONMENT).inquiryMailDomain;

  readonly senders = input<MailSender[]>([]);

  protected async setClipBoard(domain: string): Promise<void> {
    await clipBoardCopy(domain);
    this.modals.open(ModalAlertComponent, { data: { content: 'コピーしました' } });
  }
}
