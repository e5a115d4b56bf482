import { Injectable, type Type } from '@angular/core';
import { Subject } from 'rxjs';
import type { PageOptions } from '@app/core/model/page';
import type { PageName, PageRequestArguments } from './pages';

export interface PageRequest {
  componentType: PageName;
  option: PageOptions;
  /** The page id that the page writes. */
  componentName: string;
}

export interface WebViewRequest {
  url: string;
  intention?: Parameters<typeof showHelp>[1];
}

export interface ModalRequest {
  componentType: Type<unknown>;
  /** Runs when the user confirms. */
  confirmed?: () => void;
}

/**
 * Requests that only the root component can carry out. It closes the side menu first, so that
 * whoever asks needs neither the menu nor a navigator.
 */
@Injectable({ providedIn: 'root' })
export class MenuService {
  private readonly menu = new Subject<void>();
  private readonly navigator = new Subject<PageRequest>();
  private readonly webView = new Subject<WebViewRequest>();
  private readonly modal = new Subject<ModalRequest>();
  private readonly newPlan = new Subject<void>();

  readonly menu$ = this.menu.asObservable();
  readonly navigator$ = this.navigator.asObservable();
  readonly webView$ = this.webView.asObservable();
  readonly modal$ = this.modal.asObservable();
  readonly newPlan$ = this.newPlan.asObservable();

  open(): void {
    this.menu.next();
  }

  sendTo<Name extends PageName>(componentType: Name, ...more: PageRequestArguments<Name>): void {
    const [option = {}, componentName = componentType] = more;
    this.navigator.next({ componentType, option, componentName });
  }

  showWebView(url: string, intention?: Parameters<typeof showHelp>[1]): void {
    this.webView.next({ url, intention });
  }

  showModal(componentType: Type<unknown>, confirmed?: () => void): void {
    this.modal.next({ componentType, confirmed });
  }

  /** Begins one more plan, if the page on top may be left. */
  addPlan(): void {
    this.newPlan.next();
  }
}
