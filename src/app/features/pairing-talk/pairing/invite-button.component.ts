import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';

/** Leads to the invitation of a partner, in the words of its content. */
@Component({
  selector: 'invite-button',
  imports: [IonButton, IonIcon],
  template: `
    <ion-button>
      <ion-icon slot="start" name="smile-outline" />
      <ion-icon slot="start" name="smile" />
      <ng-content />
    </ion-button>
  `,
  styles: `
    ion-icon {
      margin-inline-end: 2px;
    }

    ion-icon:last-of-type {
      margin-inline-end: var(--space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class InviteButtonComponent {}
