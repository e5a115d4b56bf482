import { inject, Injectable, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { take } from 'rxjs';
import { AppType } from '@app/core/model/app-type';
import { StackedPage } from '@app/navigation/stacked-page';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { AppSelectors } from '@app/state/app/app.selectors';
import { Explanations } from '../explanations.service';
import { TalkIntroductionModal } from './talk-introduction.modal';

/** Introduces the talk: a dialog, and after it a hint at the tab. */
@Injectable()
export class TalkIntroduction {
  private readonly modals = inject(ModalService);
  private readonly explanations = inject(Explanations);
  private readonly page = inject(StackedPage);
  private readonly appType = inject(Store).selectSignal(AppSelectors.getAppType);

  /** Whether the hint shows. */
  readonly pointsAtTab = signal(false);

  show(): void {
    const isStudent = this.appType() === AppType.Student;
    // Nobody is paired in this mode.
    if (this.appType() === AppType.Society) return;
    if (this.explanations.isClosed('bukkenDetailTalkDialogFlg')) return;
    const dialog = this.modals.open(TalkIntroductionModal, {
      data: { picture: isStudent ? 'img_student_talk.svg' : 'img_couple_talk.svg' },
      // One that ends meanwhile leaves the introduction to the next one.
      page: this.page,
    });
    dialog.afterClosed.pipe(take(1)).subscribe(() => {
      this.pointsAtTab.set(true);
      this.explanations.close('bukkenDetailTalkDialogFlg');
    });
  }
}
