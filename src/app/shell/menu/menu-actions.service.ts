/*
 * Carries out menu taps that need more than a page name, such as a choice by mode, a load or a
 * tracking event. Requests for pages and modals go through the shared MenuService, while sharing
 * calls a global function directly.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { AppInfo } from '@app/core/constants/app-info';
import { ExternalLinkConstants } from '@app/core/constants/external-links';
import { AppType } from '@app/core/model/app-type';
import { InquiryListLoader } from '@app/features/inquiry/inquiry-list/inquiry-list-loader.service';
import { MenuService } from '@app/navigation/menu.service';
import { AppSelectors } from '@app/state/app/app.selectors';
import { EventTrackingService } from '@app/state/tracking/event-tracking.service';

/** What entries of the side menu do beyond asking for a page. */
@Injectable({ providedIn: 'root' })
export class MenuActionsService {
  private readonly store = inject(Store);
  private readonly menu = inject(MenuService);
  private readonly inquiryList = inject(InquiryListLoader);
  private readonly events = inject(EventTrackingService);
  /**
   * A signal, so a tap gets the mode of that moment, although this service lives as long as the
   * app.
   */
  private readonly appType = this.store.selectSignal(AppSelectors.getAppType);

  /** Students find their area by the way to their school. */
  sendToAreaSetting(): void {
    this.menu.sendTo(
      this.appType() === AppType.Student ? 'TrafficMenuComponent' : 'AreaSettingComponent',
    );
  }

  /**
   * Starts the load before it asks for the page, and doesn't wait here for the result.
   */
  sendToInquiryList(): void {
    this.inquiryList.load();
    this.menu.sendTo('InquiryListComponent');
  }

  /**
   * The modal's code is fetched on demand, so nothing shows until the import resolves. The
   * callback handed to the menu service adds a plan.
   */
  async showPlanSwitchingModal(): Promise<void> {
    const { ModalPlanSwitchingComponent } =
      await import('@app/features/plan/plan-switching/plan-switching.modal');
    this.menu.showModal(ModalPlanSwitchingComponent, () => this.menu.addPlan());
  }

  showRentRead(): void {
    this.menu.sendTo('LifestyleSeriesComponent');
    this.events.LifeArticle();
  }

  showToSNS(): void {
    const { iOSUrl, androidUrl } = ExternalLinkConstants.appStore;
    const message = [
      `「${AppInfo.appName}」アプリの紹介です。アプリは下記からダウンロードしてください。`,
      '',
      'iOSの方はこちら',
      iOSUrl,
      '',
      'Androidの方はこちら',
      androidUrl,
    ];
    openSocialsharing(message.join('\n'), `${AppInfo.appName}の紹介`);
  }
}
