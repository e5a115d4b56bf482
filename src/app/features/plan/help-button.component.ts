/*
 * Shows a help button that opens a modal with the text for its subject. One entry of helpContents
 * serves both ends: its title labels the button for screen readers, and the whole entry is passed
 * to the modal as its options.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { helpContents, type HelpSubject } from '@app/core/constants/plan-help';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { ModalPlanHelpComponent } from '@app/shared/ui/dialog/plan-help.modal';

/** Explains a condition. */
@Component({
  selector: 'plan-help-button',
  imports: [IonButton, IonIcon],
  template: `
    <ion-button fill="clear" [attr.aria-label]="content().data.title" (click)="showHelpModal()">
      <ion-icon slot="icon-only" name="help-circle" />
    </ion-button>
  `,
  styles: `
    :host ion-button {
      min-width: 28px;
      --color: var(--color-text-muted);
      font-size: 17px;
      --padding-start: 0;
      --padding-end: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class HelpButtonComponent {
  private readonly modalService = inject(ModalService);

  readonly subject = input.required<HelpSubject>();
  /**
   * Follows the subject, so a changed input changes label and modal together. An entry needs a
   * data object with a title, which the template reads.
   */
  protected readonly content = computed(() => helpContents[this.subject()]);

  protected showHelpModal(): void {
    this.modalService.open(ModalPlanHelpComponent, this.content());
  }
}
