import { inject, Injectable } from '@angular/core';
import type { AppType } from '@app/core/model/app-type';
import type { PageElement } from '@app/core/model/page';
import { NavigatorService } from '@app/navigation/navigator.service';
import { DeepLinkService } from '../deep-links/deep-link.service';
import { ToastService } from '../ui/toast/toast.service';

export const NotificationType = {
  TALK: '01',
  GLOBAL_NOTIFICATION: '02',
  PERSONAL_NOTIFICATION: '03',
} as const;
export type NotificationType = (typeof NotificationType)[keyof typeof NotificationType];

/** Something that the user should notice while they are in the app. */
export interface InAppNotification {
  type: NotificationType;
  message: string;
  /** What it's about: for a talk the property's number. */
  targetId: string;
  /** The mode that it belongs to. */
  appType: AppType;
  /** A link into the app, which a tap follows. */
  link: string;
}

/** What a page shows by itself; without a target everything of the type. */
type Handling = Pick<InAppNotification, 'type' | 'appType'> & { targetId?: string };

/** Tells the user by a toast what they don't see on the page in front of them. */
@Injectable({ providedIn: 'root' })
export class NotificationService {
  private readonly navigators = inject(NavigatorService);
  private readonly toasts = inject(ToastService);
  private readonly links = inject(DeepLinkService);
  private lastToast?: ReturnType<ToastService['show']>;

  notify(notification: InAppNotification): void {
    this.navigators.getCurrentPage().subscribe((page) => {
      if (page && this.pageHandlesNotification(notification, page)) return;
      const { message, link } = notification;
      // Somebody who writes a lot would else pile them up.
      void this.lastToast?.then((toast) => toast.dismiss());
      this.lastToast = this.toasts.show({
        message,
        duration: 3000,
        animation: 'fall',
        onTap: () => this.links.handleDeepLink(link),
      });
    });
  }

  /** From now on the page shows such events itself. */
  setHandleNotification(
    appType: AppType,
    page: PageElement,
    type: NotificationType,
    targetId?: string,
  ): void {
    const handling = { appType, type, targetId };
    if (!this.pageHandlesNotification(handling, page)) {
      this.setHandlings(page, [...this.handlingsOf(page), handling]);
    }
  }

  removeNotificationHandling(
    appType: AppType,
    page: PageElement,
    type: NotificationType,
    targetId?: string,
  ): void {
    const remaining = this.handlingsOf(page).filter(
      (one) => one.appType !== appType || one.type !== type || one.targetId !== targetId,
    );
    this.setHandlings(page, remaining);
  }

  pageHandlesNotification(notification: Handling, page: PageElement): boolean {
    return this.handlingsOf(page).some(
      ({ appType, type, targetId }) =>
        appType === notification.appType &&
        type === notification.type &&
        (targetId === undefined || targetId === notification.targetId),
    );
  }

  private handlingsOf(page: PageElement): readonly Handling[] {
    return (page.data?.['notificationHandling'] ?? []) as readonly Handling[];
  }

  private setHandlings(page: PageElement, notificationHandling: readonly Handling[]): void {
    page.data = Object.assign(page.data ?? {}, { notificationHandling });
  }
}
