import { computed, inject, Injectable } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { asapScheduler, combineLatest, filter, map, observeOn, take, takeUntil } from 'rxjs';
import type { EndScreenInfo } from '@app/core/model/flag';
import type { BaseComponent } from '@app/navigation/base.component';
import type { StackedPage } from '@app/navigation/stacked-page';
import { PopoverService } from '@app/shared/ui/popover/popover.service';
import { StepGuidePopoverComponent } from '@app/shared/ui/popover/step-guide.component';
import { UpdateEndScreen } from '@app/state/app/app.actions';
import { AppSelectors } from '@app/state/app/app.selectors';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';

interface GuideTargets {
  talkTab: HTMLElement;
  welcome: HTMLElement;
}

/** Greets those who were paired before they have a plan: they can search on their own, too. */
@Injectable({ providedIn: 'root' })
export class WelcomeGuide {
  private readonly store = inject(Store);
  private readonly popovers = inject(PopoverService);
  private readonly isPaired = this.store.selectSignal(CouplingSelectors.isPaired);
  private readonly endScreen = this.store.selectSignal(AppSelectors.getEndScreen);

  /**
   * Waits for the page to show what the guide points at; once in the life of a mode. Pages call it
   * when created.
   */
  showOnce(page: BaseComponent, targets: () => GuideTargets | undefined): void {
    const found = computed(() => (this.isDue() ? targets() : undefined));
    combineLatest([toObservable(found), page.state$])
      .pipe(
        // The buttons are found while the page is being drawn, which is no time for a popover.
        observeOn(asapScheduler),
        map(([targets, isShown]) => isShown && targets),
        filter(Boolean),
        take(1),
        takeUntil(page.destroyed$),
      )
      .subscribe((targets) => this.show(targets, page.page));
  }

  private isDue(): boolean {
    return this.isPaired() && this.endScreen()?.isNeedWelcomeMessage !== false;
  }

  private show({ talkTab, welcome }: GuideTargets, page: StackedPage | null): void {
    const endScreen = { ...this.endScreen(), isNeedWelcomeMessage: false } as EndScreenInfo;
    const steps = [
      { target: talkTab, content: '相手とトークできる物件は<br />ここに入ります。' },
      { target: welcome, content: 'ひとりでも物件を探せます。' },
    ];
    this.popovers
      .show(StepGuidePopoverComponent, { data: steps, page })
      .hidden$.pipe(take(1))
      .subscribe(() => this.store.dispatch(UpdateEndScreen({ payload: { endScreen } })));
  }
}
