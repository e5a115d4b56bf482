import { createDefaultUser } from '@app/core/constants/app-types';
import { UuidUtil } from '@app/core/device/uuid-util';
import { type AppMode, AppType } from '@app/core/model/app-type';
import type { UserRecord } from '@app/core/model/user';
import { complete } from './stored-form';
import type { StoredRecord } from './stored-record';

/** Before there were modes, a user had one couple id, which was null without a partner. */
type OldUser = Omit<UserRecord, 'COUPLE_ID'> & {
  COUPLE_ID: UserRecord['COUPLE_ID'] | string | null;
};

/**
 * A user record of any version in the present form, with members that this version doesn't know. The
 * first users had no mode: theirs is the one that has plans. Only couples had a couple id of that form.
 */
export const dataMigrationUser = (
  { version, data }: StoredRecord<Partial<OldUser>>,
  findModeWithPlans: () => AppMode | undefined,
): UserRecord => {
  const fresh = createDefaultUser();
  if (!data) return fresh;
  const { COUPLE_ID, APP_TYPE } = data;
  const findMode = () =>
    findModeWithPlans() ?? (typeof COUPLE_ID === 'string' ? AppType.Couple : AppType.Student);
  const converted =
    version === 'V1'
      ? { PUSH_ID: UuidUtil.getDeviceId(), COUPLE_ID: null }
      : { COUPLE_ID: typeof COUPLE_ID === 'string' ? { [AppType.Couple]: COUPLE_ID } : COUPLE_ID };
  return complete({ ...data, APP_TYPE: APP_TYPE ?? findMode(), ...converted }, fresh);
};
