/*
 * Checks that a notification becomes a toast whose tap follows the link, and that a page can claim
 * notifications for itself. The toast is a real ion-toast in the document, while the navigator and
 * the deep links are replaced. The claims live in the page's own data, so a new page before each
 * test starts without any.
 */
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { AppType } from '@app/core/model/app-type';
import type { PageElement } from '@app/core/model/page';
import { NavigatorService } from '@app/navigation/navigator.service';
import { DeepLinkService } from '../deep-links/deep-link.service';
import { NotificationService, NotificationType } from './notification.service';

describe('NotificationService', () => {
  const { TALK } = NotificationType;
  const handleDeepLink = vi.fn();
  let page: PageElement;
  let service: NotificationService;

  beforeEach(() => {
    // A bare element has no data yet, so the service must cope with that when it reads and when it
    // first writes.
    page = document.createElement('div') as unknown as PageElement;
    TestBed.configureTestingModule({
      providers: [
        { provide: NavigatorService, useValue: { getCurrentPage: () => of(page) } },
        { provide: DeepLinkService, useValue: { handleDeepLink } },
      ],
    });
    service = TestBed.inject(NotificationService);
  });

  const toast = () => document.querySelector('ion-toast');
  const notify = (targetId = '1', appType: AppType = AppType.Couple) =>
    service.notify({
      type: TALK,
      message: '<b>花</b>さんから、メッセージが届いています。',
      targetId,
      appType,
      link: 'kivoracouple://talks',
    });

  it('shows what was written letter by letter, and follows the link on a tap', async () => {
    notify();
    // Finding the tags in the text content proves that they were not read as markup.
    await vi.waitFor(() =>
      expect(toast()?.shadowRoot?.querySelector('.toast-message')?.textContent).toContain(
        '<b>花</b>さん',
      ),
    );
    // The text is drawn a moment before the toast listens.
    await vi.waitFor(() => {
      // Taps that come too early are lost, so the tap is repeated until the link has been
      // followed, and that once.
      toast()!.click();
      expect(handleDeepLink).toHaveBeenCalledExactlyOnceWith('kivoracouple://talks');
    });
    await vi.waitFor(() => expect(toast()).toBeNull());
  });

  it('leaves to a page what the page shows itself', () => {
    const handles = (targetId?: string, appType: AppType = AppType.Couple) =>
      service.pageHandlesNotification({ type: TALK, appType, targetId }, page);
    expect(handles('1')).toBe(false);

    service.setHandleNotification(AppType.Couple, page, TALK, '1');
    service.setHandleNotification(AppType.Couple, page, TALK, '1');
    // Claiming the same thing twice leaves one entry, so a single removal is enough to give it up.
    expect(page.data['notificationHandling']).toHaveLength(1);
    // Both the target and the mode have to match the claim.
    expect([handles('1'), handles('2'), handles('1', AppType.Student)]).toEqual([
      true,
      false,
      false,
    ]);
    service.removeNotificationHandling(AppType.Couple, page, TALK, '1');
    expect(handles('1')).toBe(false);

    service.setHandleNotification(AppType.Couple, page, TALK);
    service.setHandleNotification(AppType.Couple, page, TALK, '2');
    // The claim without a target already covers the second one, which is therefore not stored.
    expect(page.data['notificationHandling']).toHaveLength(1);
    expect(handles('2')).toBe(true);
  });
});
