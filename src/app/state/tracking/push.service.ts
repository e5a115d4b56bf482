/*
 * Tells the engagement SDK who the user is, reports profile attributes to it and registers the
 * phone for push. `init` drives the whole: it sets the SDK up, starts the profile report and
 * registers, and the first registration id then starts the attribution SDK. A marker in local
 * storage decides whether the whole profile or the short one is sent. Notifications that arrive in
 * front pass through a subject to whoever subscribes. In the mode "local" `init` and the profile
 * report do nothing.
 */
import { inject, Injectable } from '@angular/core';
import { firstValueFrom, from, type Observable, of, Subject } from 'rxjs';
import { AppInfo } from '@app/core/constants/app-info';
import { EngagementProfileValueTypes } from '@app/core/constants/engagement';
import { DEVICE } from '@app/core/device/device';
import { isAppleDevice } from '@app/core/device/device-info';
import type { PushNotification } from '@app/core/device/push';
import { appModes } from '@app/core/model/app-type';
import { AppSelectors } from '../app/app.selectors';
import { InitService } from '../storage/init.service';
import { LocalStorageService } from '../storage/local-storage.service';
import { AdjustService } from './adjust.service';
import { EngagementProfile } from './engagement-profile';
import { firstProfile, startProfile } from './profile';

/** Registers the phone for push notifications and reports the user's profile at each start. */
@Injectable({ providedIn: 'root' })
export class PushService extends EngagementProfile {
  private readonly device = inject(DEVICE);
  private readonly storage = inject(LocalStorageService);
  private readonly users = inject(InitService);
  private readonly adjust = inject(AdjustService);

  /**
   * Replays nothing: a notification that comes before anybody subscribes is lost to later
   * subscribers.
   */
  private readonly notifications = new Subject<PushNotification>();
  /**
   * Lasts as long as this service, so a new run of the app starts attribution again.
   */
  private isRegistered = false;

  /** The app goes on without push when anything here fails. */
  async init(): Promise<void> {
    if (this.environment.mode === 'local') return;
    try {
      const identified = this.engagement.getDeviceId().then((id) => this.engagement.setUserId(id));
      this.engagement.disableInAppMessagesOnForegroundTransition();
      this.engagement.setup(this.environment.repro.appToken);
      const reported = this.setUserProfile();
      // Not waited for, as the answer comes through the listener; a phone that never registers
      // does not hold up the start.
      this.register();
      // Awaited within the `try`, so that a rejection of either ends in the `catch` and not as an
      // unhandled one.
      await Promise.all([identified, reported]);
    } catch (error) {
      console.error('Push notifications could not be set up.', error);
    }
  }

  /** The whole profile at the first start of an installation, later only what may have changed. */
  async setUserProfile(): Promise<void> {
    // Checked here as well, because this method is public and can be called without `init`.
    if (this.environment.mode === 'local') return;
    const { platform, version, uuid } = this.readDevice();
    const { PushPermitType } = EngagementProfileValueTypes;
    // Other phones count as allowed without being asked; on Apple's the report waits for the
    // answer, and a failed question counts as a refusal.
    const isAllowed = !isAppleDevice() || (await firstValueFrom(this.isEnabledNotification()));
    this.set('OS側のPUSH通知許諾', isAllowed ? PushPermitType.yes : PushPermitType.no);

    const user = await firstValueFrom(this.store.select(AppSelectors.getUser));
    const start = {
      osVersion: version,
      appVersion: AppInfo.Version.versionName,
      controlGroup: AppInfo.Version.controlGroup,
      userType: this.users.getAppType(user),
    };
    // Losing this marker means the next start sends the whole profile again and so resets what was
    // gathered, for example the number of favourites to 0.
    if (!this.storage.getReproInfo()) {
      this.engagement.setUserId(uuid);
      this.setAll(firstProfile(platform, start));
      // Written after the profile, so that an error in between leaves the marker unset and the
      // next start sends everything once more.
      this.storage.setReproInfo({ init_exec: true });
    } else {
      this.setAll(startProfile(start));
      this.setAppTypeExperience(this.storage.getApptypeWithPlan());
      // Names the modes that have a couple id: with an id under `couple` alone, the list is just
      // that mode.
      this.setCouplingExperienceDetail(appModes.filter((mode) => user.COUPLE_ID[mode]));
    }
  }

  /** Whether the phone lets the app notify. Without a phone nothing stands against it. */
  isEnabledNotification(): Observable<boolean> {
    if (this.environment.mode === 'local') return of(true);
    // The question is put when this method is called, not at subscription; the observable yields
    // one answer and completes.
    return from(this.device.push.hasPermission().catch(() => false));
  }

  /** Notifications that come while the app is in front. */
  getObservable(): Observable<PushNotification> {
    return this.notifications.asObservable();
  }

  private register(): void {
    // Renamed because the push options spell the key `senderID`.
    const { senderId: senderID } = this.environment.repro;
    this.device.push.register(
      {
        android: { senderID },
        ios: { senderID, alert: true, badge: true, sound: true, clearBadge: true },
      },
      {
        registered: (registrationId) => this.startAttribution(registrationId),
        notified: (notification) => {
          // Notifications without the foreground mark, or without additional data, are dropped
          // here.
          if (notification.additionalData?.foreground) this.notifications.next(notification);
        },
        failed: (error) => console.error(error),
      },
    );
  }

  /** Registrations are renewed now and then; only the first one of a run counts. */
  private startAttribution(registrationId: string): void {
    if (this.isRegistered) return;
    // Set before the calls below, so a renewed registration does not repeat them even if one of
    // them throws.
    this.isRegistered = true;
    this.engagement.enablePush(this.device.info.platform);
    this.adjust.init(registrationId);
  }

  /**
   * Reading `info` may throw; empty texts then take its place, so that the rest of the profile is
   * still reported.
   */
  private readDevice(): { platform: string; version: string; uuid: string } {
    try {
      const { platform, version, uuid } = this.device.info;
      return { platform, version, uuid };
    } catch (error) {
      console.error('The device could not be read.', error);
      return { platform: '', version: '', uuid: '' };
    }
  }
}
