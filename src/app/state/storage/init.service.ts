import { Injectable } from '@angular/core';
import { createDefaultUser } from '@app/core/constants/app-types';
import { UuidUtil } from '@app/core/device/uuid-util';
import { AppType } from '@app/core/model/app-type';
import type { UserRecord } from '@app/core/model/user';

/** Tells who a stored user is, and makes the user of a new installation. */
@Injectable({ providedIn: 'root' })
export class InitService {
  getAppType(user?: Partial<UserRecord> | null): AppType {
    return Object.values(AppType).find((type) => type === user?.APP_TYPE) ?? AppType.None;
  }

  createUser(): UserRecord {
    return this.withPushId({ ...createDefaultUser(), UUID: UuidUtil.generateV4() });
  }

  /** A phone may tell its identifier too late for one start: then the next one fills it in. */
  withPushId(user: UserRecord): UserRecord {
    return user.PUSH_ID ? user : { ...user, PUSH_ID: UuidUtil.getDeviceId() ?? '' };
  }
}
