/*
 * Reads from the store whether an explanation was closed, and records a closing through
 * FlagService among the common flags.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import type { CommonFlags } from '@app/core/model/flag';
import { AppSelectors } from '@app/state/app/app.selectors';
import { FlagService } from '@app/state/app/flag.service';

type Explanation = keyof Pick<
  CommonFlags,
  | 'bukkenDetailTalkDialogFlg'
  | 'talkImageDialogFlag'
  | 'propertyDetailScrollTableExplanationDialogFlag'
>;

/** Explanations that show until the user has closed them once, on whatever page. */
@Injectable({ providedIn: 'root' })
export class Explanations {
  private readonly flags = inject(FlagService);
  private readonly flag = inject(Store).selectSignal(AppSelectors.getFlag);

  isClosed(explanation: Explanation): boolean {
    const flag = this.flag();
    // Without flags in the store an explanation counts as closed, so it can't flash up for a user
    // who closed it earlier.
    return !flag || flag.common[explanation];
  }

  close(explanation: Explanation): void {
    this.flags.mark('common', { [explanation]: true });
  }
}
