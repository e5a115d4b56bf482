import { inject, Injectable } from '@angular/core';
import { UpdateFirstFlg } from '@app/features/commute/free-word/free-word.actions';
import { CoupleFreeWordSelectors } from '@app/features/commute/free-word/free-word.selectors';
import { ModalAlertComponent } from '@app/shared/ui/dialog/alert.modal';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { UpdateAppFlg } from '@app/state/app/app.actions';
import { AppSelectors } from '@app/state/app/app.selectors';
import { Store } from '@ngrx/store';
import { take } from 'rxjs';

/** Explains how to draw an area: once in each mode that is started, until the user has had enough. */
@Injectable({ providedIn: 'root' })
export class TraceGuide {
  private readonly store = inject(Store);
  private readonly modals = inject(ModalService);
  private readonly flag = this.store.selectSignal(AppSelectors.getFlag);
  private readonly isFirst = this.store.selectSignal(CoupleFreeWordSelectors.getFirstFlg);

  show(): void {
    // The mark lies among those of couples, whatever the mode.
    if (!this.isFirst() || this.flag()?.couple.mapTraceDialogFlg) return;
    this.store.dispatch(UpdateFirstFlg());
    const dialog = this.modals.open(ModalAlertComponent, {
      data: {
        content:
          '指ボタンを押すと、希望のエリアを最大2つまで囲うことができます。<br />希望のエリアを囲い『選択した範囲を確定』ボタンを押してください。',
      },
      contentAlignLeft: true,
      doNotShowAgainCheck: true,
    });
    let isEnough = false;
    dialog.afterCheckChanged.subscribe((isChecked) => (isEnough = isChecked));
    dialog.afterClosed.pipe(take(1)).subscribe(() => {
      if (isEnough) this.remember();
    });
  }

  private remember(): void {
    const flag = this.flag();
    if (!flag) return;
    const couple = { ...flag.couple, mapTraceDialogFlg: true };
    this.store.dispatch(UpdateAppFlg({ payload: { flag: { ...flag, couple } } }));
  }
}
