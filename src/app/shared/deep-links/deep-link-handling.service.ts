import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import {
  delay,
  delayWhen,
  filter,
  first,
  Observable,
  repeat,
  shareReplay,
  type Subscription,
  switchMap,
  take,
  takeUntil,
  tap,
} from 'rxjs';
import { AppTypeDisplayInfo } from '@app/core/constants/app-types';
import { type AppMode, appModes, AppType } from '@app/core/model/app-type';
import { focusedElement } from '@app/navigation/focused-element';
import { MenuService } from '@app/navigation/menu.service';
import { NavigatorService } from '@app/navigation/navigator.service';
import { UpdateUserAppType } from '@app/state/app/app.actions';
import { AppSelectors } from '@app/state/app/app.selectors';
import { BukkenListService } from '@app/state/app/bukken-list.service';
import { ChangePlan } from '@app/state/app-search/app-search.actions';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { ModalAlertComponent } from '../ui/dialog/alert.modal';
import { ModalConfirmComponent } from '../ui/dialog/confirm.modal';
import { ModalService } from '../ui/dialog/modal.service';
import type { ModalRef } from '../ui/dialog/modal-ref';
import type { DeepLink } from './deep-link';
import type { DeepLinkService } from './deep-link.service';
import { type DeepLinkRoute, deepLinkRoutes } from './deep-link-routes';

/** What a mode needs to open its first page after a switch. */
const modeStartTime = 1000;

const isMode = (appType: AppType) => appModes.includes(appType as AppMode);
const displayName = (mode: AppType) => AppTypeDisplayInfo[mode]?.displayName;

/** Leads each link to its page, in the mode that it belongs to. */
@Injectable({ providedIn: 'root' })
export class DeepLinkHandlingService {
  private readonly store = inject(Store);
  private readonly menu = inject(MenuService);
  private readonly navigators = inject(NavigatorService);
  private readonly modals = inject(ModalService);
  private readonly lists = inject(BukkenListService);

  private readonly user = this.store.selectSignal(AppSelectors.getUser);
  private readonly appType = this.store.selectSignal(AppSelectors.getAppType);
  private readonly plans = this.store.selectSignal(AppSearchSelectors.getSearchArray);

  /** Asks whether to change the mode for the last link. */
  private question?: ModalRef;
  /** Waits for the pages of the mode in which the last link opens. */
  private opening?: Subscription;

  handleDeepLinks(service: DeepLinkService): void {
    // A link may have started the app: until the first page is there, even the mode is unknown.
    const started$ = this.whenPageIsShown().pipe(shareReplay(1));
    started$.subscribe();
    service
      .getObservable()
      .pipe(delayWhen(() => started$))
      .subscribe((link) => this.follow(link));
  }

  /**
   * Opens something in a mode. A user of another mode is asked first; without any mode it opens
   * only when it doesn't need one, and then chooses the mode.
   */
  changeAppOnLink(mode: AppMode, subject: string, needsMode: boolean, open: () => void): void {
    const current = this.appType();
    if (current === mode) {
      this.opening = this.whenStarted(mode).subscribe(open);
    } else if (isMode(current)) {
      const content =
        `現在「${displayName(current)}」を使用しています。<br>` +
        `「${displayName(mode)}」に切り替えて${subject}を確認しますか。`;
      this.question = this.modals.open(ModalConfirmComponent, { data: { content } });
      this.question.afterConfirmed
        .pipe(take(1))
        .subscribe(() => (this.opening = this.switchTo(mode).subscribe(open)));
    } else if (!needsMode) {
      this.opening = this.switchTo(mode).subscribe(open);
    }
  }

  private follow(link: DeepLink): void {
    const type = link.parameters.get('notification_type');
    const route = deepLinkRoutes.find(
      (each) => each.action === link.action && (!each.type || each.type === type),
    );
    if (!route) return;
    // The user follows the later link: nobody answers for the one before any more, or awaits its page.
    this.question?.close();
    this.opening?.unsubscribe();
    const open = () => this.open(route, link);
    const mode = route.mode ?? link.app;
    if (mode === 'any') open();
    else if (mode) this.changeAppOnLink(mode, route.subject, !route.startsMode, open);
  }

  private open(route: DeepLinkRoute, link: DeepLink): void {
    const selectsPlan = route.selectsPlan && link.app === AppType.Student;
    // What is being typed, such as a name, is still meant for the plan so far.
    if (selectsPlan) focusedElement()?.blur();
    const before = selectsPlan ? () => this.selectPlan(link.parameters.get('planId')) : undefined;
    if (route.page) {
      const data = route.data?.(link);
      this.menu.sendTo(route.page, { before, ...(data && { data }) }, route.pageId ?? route.page);
    } else {
      this.lists.updateBukkenListFlag('tatemono', 'newDesc');
      this.navigators.openPropertyList((page, id) => this.menu.sendTo(page, { before }, id));
    }
  }

  private selectPlan(id: string | undefined): void {
    const selectIndex = this.plans().findIndex((plan) => plan.id === id);
    if (selectIndex >= 0) {
      this.store.dispatch(ChangePlan({ payload: { user: this.user(), selectIndex } }));
    }
  }

  /**
   * Changes the mode when the page in front may be left, and yields once the mode's own pages are there
   * to open others on.
   */
  private switchTo(appType: AppMode): Observable<unknown> {
    const action = UpdateUserAppType({ payload: { appType, initFlg: false, changeFlg: false } });
    this.modals.dismissAll();
    return new Observable<void>((left) => this.navigators.onPageClose(() => left.next())).pipe(
      // The page may have waited for something that failed, and nobody would hear of it.
      switchMap(() => this.modals.whenAnswered(ModalAlertComponent)),
      tap(() => this.store.dispatch(action)),
      switchMap(() => this.store.select(AppSelectors.getAppType)),
      first((current) => current === appType),
      delay(modeStartTime),
      switchMap(() => this.whenStarted(appType)),
      switchMap(() => this.whenPageIsShown()),
    );
  }

  /** Never yields when the user has gone on to another mode: the page would open at a later return. */
  private whenStarted(mode: AppMode): Observable<unknown> {
    const isLeft = (current: AppType) => isMode(current) && current !== mode;
    return this.store
      .select(AppSelectors.getField(`${mode}Navi`))
      .pipe(
        first(Boolean),
        takeUntil(this.store.select(AppSelectors.getAppType).pipe(filter(isLeft))),
      );
  }

  /** The root of a mode, which is there first, has no id. */
  private whenPageIsShown(): Observable<unknown> {
    return this.navigators.getCurrentPage().pipe(
      repeat({ delay: 100 }),
      first((page) => !!page?.__kvPageId),
    );
  }
}
