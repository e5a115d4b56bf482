import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonButton, IonIcon } from '@ionic/angular';
import './icons';

/** Explains to users without a partner how two phones are paired. */
@Component({
  selector: 'app-invitation-steps',
  imports: [IonButton, IonIcon, NgTemplateOutlet],
  templateUrl: './invitation-steps.component.html',
  styleUrl: './invitation-steps.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class InvitationStepsComponent {
  readonly partnerTitle = input.required<string>();
  readonly invite = output<void>();
  readonly faq = output<void>();
}
