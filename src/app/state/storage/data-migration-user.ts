import { createDefaultUser } from '@app/core/constants/app-types';
import { UuidUtil } from '@app/core/device/uuid-util';
import { AppType } from '@app/core/model/app-type';
import type { UserRecord } from '@app/core/model/user';
import type { StoredRecord } from './stored-record';

/** Before there were modes, a user had one couple id, which was null without a partner. */
type OldUser = Omit<UserRecord, 'COUPLE_ID'> & {
  COUPLE_ID: UserRecord['COUPLE_ID'] | string | null;
};

/** A user record of any version in the present form, with members that this version doesn't know. */
export const dataMigrationUser = ({
  version,
  data,
}: StoredRecord<Partial<OldUser>>): UserRecord => {
  const fresh = createDefaultUser();
  if (!data) return fresh;
  // Whoever has no mode yet comes from the time when the app was for couples only.
  const user: OldUser = { ...fresh, APP_TYPE: AppType.Couple, ...data };
  if (version === 'V1') {
    const PUSH_ID = UuidUtil.getDeviceId() ?? '';
    return { ...user, PUSH_ID, COUPLE_ID: fresh.COUPLE_ID };
  }
  const { COUPLE_ID } = user;
  return {
    ...user,
    COUPLE_ID:
      COUPLE_ID && typeof COUPLE_ID === 'object'
        ? COUPLE_ID
        : { ...fresh.COUPLE_ID, [AppType.Couple]: COUPLE_ID },
  };
};
