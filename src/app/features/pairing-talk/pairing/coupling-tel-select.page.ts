import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent, IonHeader, IonIcon, IonSearchbar } from '@ionic/angular';
import { BehaviorSubject } from 'rxjs';
import { BaseComponent } from '@app/navigation/base.component';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { ContactsService, type PickedNumber } from './contacts.service';
import './icons';
import { PairingGaService } from './pairing-ga.service';

/** The phone book, to take one number from it. */
@Component({
  selector: '[app-coupling-tel-select]',
  imports: [IonContent, IonHeader, IonIcon, IonSearchbar, PartHeaderComponent],
  templateUrl: './coupling-tel-select.page.html',
  styleUrl: './coupling-tel-select.page.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CouplingTelSelectComponent extends BaseComponent {
  private readonly analytics = inject(PairingGaService);

  protected readonly filter$ = new BehaviorSubject('');
  protected readonly contacts = toSignal(inject(ContactsService).findContacts(this.filter$));

  constructor() {
    super();
    this.setPageId('CouplingTelSelectComponent');
  }

  override onResume(): void {
    this.analytics.show('電話帳');
  }

  protected goToSms(picked: PickedNumber): void {
    this.params.data['pick'](picked);
    void this.pop();
  }
}
