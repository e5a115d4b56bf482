import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { PageGaService } from '@app/state/tracking/page-ga.service';
import { InputStopEventDirective } from '../parts/input-stop-event.directive';
import { MarkupDirective } from '../parts/markup.directive';
import { DialogComponent } from './dialog.component';
import { ModalConfig } from './modal-config';

export interface PlanHelpData {
  /** Markup, as is the content. */
  title?: string;
  content?: string;
  imgSrc?: string;
  /** The page's name for the analytics; without one the opening isn't counted. */
  screenName?: string;
}

/** Explains a search condition or a term. */
@Component({
  selector: 'modal-plan-help',
  imports: [DialogComponent, InputStopEventDirective, IonButton, MarkupDirective],
  templateUrl: './plan-help.modal.html',
  styleUrl: './plan-help.modal.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ModalPlanHelpComponent {
  readonly config: ModalConfig<PlanHelpData> = inject(ModalConfig);
  protected readonly data = this.config.data;

  constructor() {
    if (this.data.screenName) {
      inject(PageGaService).countView(this.data.screenName);
    }
  }
}
