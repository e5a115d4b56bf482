/*
 * Opens a dialog about drawing areas unless one of two marks forbids it. The mark in the store
 * stops repeats until that state starts afresh, and the flag kept through FlagService is set only
 * when the user ticks the box.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { take } from 'rxjs';
import { UpdateFirstFlg } from '@app/features/commute/free-word/free-word.actions';
import { CoupleFreeWordSelectors } from '@app/features/commute/free-word/free-word.selectors';
import type { StackedPage } from '@app/navigation/stacked-page';
import { ModalAlertComponent } from '@app/shared/ui/dialog/alert.modal';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { AppSelectors } from '@app/state/app/app.selectors';
import { FlagService } from '@app/state/app/flag.service';

/** Explains how to draw an area: once in each mode that is started, until the user has had enough. */
@Injectable({ providedIn: 'root' })
export class TraceGuide {
  private readonly store = inject(Store);
  private readonly modals = inject(ModalService);
  private readonly flags = inject(FlagService);
  private readonly flag = this.store.selectSignal(AppSelectors.getFlag);
  private readonly isFirst = this.store.selectSignal(CoupleFreeWordSelectors.getFirstFlg);

  show(page: StackedPage | null): void {
    // The mark lies among those of couples, whatever the mode.
    if (!this.isFirst() || this.flag()?.couple.mapTraceDialogFlg) return;
    // Set before the dialog opens, so that coming back to the page can't open a second one.
    this.store.dispatch(UpdateFirstFlg());
    const dialog = this.modals.open(ModalAlertComponent, {
      data: {
        content:
          '指ボタンを押すと、希望のエリアを最大2つまで囲うことができます。<br />希望のエリアを囲い『選択した範囲を確定』ボタンを押してください。',
      },
      page,
      contentAlignLeft: true,
      doNotShowAgainCheck: true,
    });
    // Follows the box while the dialog is open and is looked at only on closing: a tick that is
    // taken back leaves no mark.
    let isEnough = false;
    dialog.afterCheckChanged.subscribe((isChecked) => (isEnough = isChecked));
    dialog.afterClosed.pipe(take(1)).subscribe(() => {
      if (isEnough) this.flags.mark('couple', { mapTraceDialogFlg: true });
    });
  }
}
