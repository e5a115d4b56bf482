/*
 * Keeps no state and injects no service: the parent must pass the partner's title, and what the
 * user asks for goes back to the parent as two events that carry no value.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { InviteButtonComponent } from './invite-button.component';

/** Explains to users without a partner how two phones are paired. */
@Component({
  selector: 'app-invitation-steps',
  imports: [InviteButtonComponent, IonIcon],
  templateUrl: './invitation-steps.component.html',
  styleUrl: './invitation-steps.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class InvitationStepsComponent {
  readonly partnerTitle = input.required<string>();
  readonly invite = output<void>();
  readonly faq = output<void>();
}
