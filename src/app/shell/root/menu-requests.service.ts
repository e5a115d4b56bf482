import { inject, Injectable } from '@angular/core';
import { menuController } from '@ionic/core/components';
import { Store } from '@ngrx/store';
import { take } from 'rxjs';
import type { PageNavigator } from '@app/core/model/page';
import { focusedElement } from '@app/navigation/focused-element';
import { MenuService, type ModalRequest, type PageRequest } from '@app/navigation/menu.service';
import { NavigatorService } from '@app/navigation/navigator.service';
import { doubleStackDelete, withData } from '@app/navigation/stack-rules';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { returnFocus } from '@app/shared/ui/hold-focus';
import { AddPlan, ResetSelectSearchIndex } from '@app/state/app-search/app-search.actions';

/** The side menu needs this long to get out of the way. */
const menuClosingTime = 175;

/** Carries out what screens ask of the menu service: pages, web pages, dialogs, the menu itself. */
@Injectable({ providedIn: 'root' })
export class MenuRequestsService {
  private readonly store = inject(Store);
  private readonly requests = inject(MenuService);
  private readonly navigators = inject(NavigatorService);
  private readonly modals = inject(ModalService);
  /** Ends with the menu's opening. Until then it heeds no wish to close. */
  private opening?: Promise<boolean>;

  start(): void {
    this.requests.menu$.subscribe(() => this.openMenu());
    this.requests.navigator$.subscribe((request) => {
      // The page would come up below an open picture. A dialog that opens from now on belongs to it.
      this.modals.dismissAll();
      this.navigators
        .getCurrentNavigator()
        .subscribe((navigator) => this.afterMenu(() => this.openPage(navigator, request)));
    });
    this.requests.webView$.subscribe(({ url, intention }) =>
      this.afterMenu(() => showHelp(url, intention)),
    );
    this.requests.modal$.subscribe((request) => this.afterMenu(() => this.openModal(request)));
    this.requests.newPlan$.subscribe(() => this.afterMenu(() => this.addPlan()));
  }

  private openMenu(): void {
    const opener = focusedElement();
    this.opening = menuController.open();
    // The menu keeps the focus to itself until all who listen to this have heard of it.
    const returnLater = () =>
      queueMicrotask(() => {
        if (!focusedElement()) returnFocus(opener);
      });
    document.addEventListener('ionDidClose', returnLater, { once: true });
  }

  private afterMenu(task: () => unknown): void {
    void this.closeMenu();
    setTimeout(task, menuClosingTime);
  }

  private async closeMenu(): Promise<void> {
    await this.opening;
    await menuController.close();
  }

  /** The page on top may refuse to be left; when it is the one asked for, it stays. */
  private async openPage(navigator: PageNavigator, request: PageRequest): Promise<void> {
    const { componentType, componentName, option } = request;
    // Where the end of a dialog leads comes first: it would lead away from the page again.
    await this.modals.whenStill();
    // A page that is still on its way in isn't on top yet: a second tap would open it again.
    while (navigator.isBusy) await navigator.whenFree();
    this.navigators.onPageClose(() => {
      option.before?.();
      if (navigator.topPage?.__kvPageId === componentName) return;
      void navigator.pushPage(componentType, withData(option));
      doubleStackDelete(navigator, componentName);
      // The new page shows the plan that the user has, not one that was about to be added.
      this.store.dispatch(ResetSelectSearchIndex());
    });
  }

  private openModal({ componentType, confirmed }: ModalRequest): void {
    const { afterConfirmed } = this.modals.open(componentType, {});
    afterConfirmed.pipe(take(1)).subscribe(() => confirmed?.());
  }

  /** A student's new plan begins with its school. Whoever stays on their page keeps their plans too. */
  private addPlan(): void {
    this.navigators.onPageClose(() => {
      this.store.dispatch(AddPlan());
      this.navigators.getCurrentNavigator().subscribe((navigator) => {
        void navigator.pushPage('SchoolSearchComponent', { data: { newPlanFlg: true } });
        doubleStackDelete(navigator, 'SchoolSearchComponent');
      });
    });
  }
}
