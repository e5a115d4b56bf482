/*
 * Takes the mode from the data the dialog was opened with and derives the path of its pictures
 * from it. The mode is read once, so the dialog keeps its pictures for as long as it is open.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import type { AppMode } from '@app/core/model/app-type';
import { DialogComponent } from '@app/shared/ui/dialog/dialog.component';
import { ModalConfig } from '@app/shared/ui/dialog/modal-config';

/** Explains how well a room matches a plan, with pictures of the mode in use. */
@Component({
  selector: 'modal-match-degree',
  imports: [DialogComponent, IonIcon],
  templateUrl: './match-degree.modal.html',
  styleUrl: './match-degree.modal.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ModalMatchDegreeComponent {
  readonly config: ModalConfig<{ appType: AppMode }> = inject(ModalConfig);
  protected readonly appType = this.config.data.appType;
  /**
   * Only the common beginning of the file names, without an ending. Each mode that opens this
   * dialog needs pictures under its own name.
   */
  protected readonly picture = `assets/common/img/bukken-detail/img_${this.appType}_match_degree`;
}
