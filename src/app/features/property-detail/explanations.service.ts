import { inject, Injectable } from '@angular/core';
import type { CommonFlags } from '@app/core/model/flag';
import { UpdateAppFlg } from '@app/state/app/app.actions';
import { AppSelectors } from '@app/state/app/app.selectors';
import { Store } from '@ngrx/store';

type Explanation = keyof Pick<
  CommonFlags,
  | 'bukkenDetailTalkDialogFlg'
  | 'talkImageDialogFlag'
  | 'propertyDetailScrollTableExplanationDialogFlag'
>;

/** Explanations that show until the user has closed them once, on whatever page. */
@Injectable({ providedIn: 'root' })
export class Explanations {
  private readonly store = inject(Store);
  private readonly flag = this.store.selectSignal(AppSelectors.getFlag);

  isClosed(explanation: Explanation): boolean {
    const flag = this.flag();
    return !flag || flag.common[explanation];
  }

  close(explanation: Explanation): void {
    const flag = this.flag();
    if (!flag) return;
    const common = { ...flag.common, [explanation]: true };
    this.store.dispatch(UpdateAppFlg({ payload: { flag: { ...flag, common } } }));
  }
}
