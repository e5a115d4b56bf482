import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { filter, interval, map, take, takeUntil, withLatestFrom } from 'rxjs';
import { CouplingStatus } from '@app/core/model/coupling';
import type { EndScreenInfo } from '@app/core/model/flag';
import type { BaseComponent } from '@app/navigation/base.component';
import { PopoverService } from '@app/shared/ui/popover/popover.service';
import { StepGuidePopoverComponent } from '@app/shared/ui/popover/step-guide.component';
import { UpdateEndScreen } from '@app/state/app/app.actions';
import { AppSelectors } from '@app/state/app/app.selectors';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';

interface GuideTargets {
  talkTab: HTMLElement;
  welcome: HTMLElement;
}

/** How often the page is asked whether its buttons are there. */
const look = 300;

/** Greets those who were paired before they have a plan: they can search on their own, too. */
@Injectable({ providedIn: 'root' })
export class WelcomeGuide {
  private readonly store = inject(Store);
  private readonly popovers = inject(PopoverService);
  private readonly coupling = this.store.selectSignal(CouplingSelectors.getCurrentCoupling);
  private readonly endScreen = this.store.selectSignal(AppSelectors.getEndScreen);

  /** Waits for the page to show what the guide points at; once in the life of a mode. */
  showOnce(page: BaseComponent, targets: () => GuideTargets | undefined): void {
    interval(look)
      .pipe(
        filter(() => this.isDue()),
        withLatestFrom(page.state$),
        filter(([, isShown]) => isShown),
        map(targets),
        filter(Boolean),
        take(1),
        takeUntil(page.destroyed$),
      )
      .subscribe((found) => this.show(found));
  }

  private isDue(): boolean {
    const isPaired = this.coupling()?.status === CouplingStatus.PAIRED;
    return isPaired && this.endScreen()?.isNeedWelcomeMessage !== false;
  }

  private show({ talkTab, welcome }: GuideTargets): void {
    const endScreen = { ...this.endScreen(), isNeedWelcomeMessage: false } as EndScreenInfo;
    const steps = [
      { target: talkTab, content: '相手とトークできる物件は<br />ここに入ります。' },
      { target: welcome, content: 'ひとりでも物件を探せます。' },
    ];
    this.popovers
      .show(StepGuidePopoverComponent, { data: steps })
      .hidden$.pipe(take(1))
      .subscribe(() => this.store.dispatch(UpdateEndScreen({ payload: { endScreen } })));
  }
}
