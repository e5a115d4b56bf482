/*
 * Prepares everything the app needs to know of its user at start: the user record, the flags, the
 * campaigns and the inquiries. Whether the given record has a UUID decides between creating and
 * completing. All changes are made in memory first, then stored, and the same objects are
 * returned.
 */
import { inject, Injectable } from '@angular/core';
import { StudentPageIdConstants } from '@app/core/constants/page-ids';
import type { AppType } from '@app/core/model/app-type';
import type { FlagRecord } from '@app/core/model/flag';
import type { InquiryListEntry, UserRecord } from '@app/core/model/user';
import { InitService } from '../storage/init.service';
import { LocalStorageService } from '../storage/local-storage.service';
import { createCampaignInfo } from './campaign-info';
import { FlagService } from './flag.service';

export interface StartedUser {
  user: UserRecord;
  flag: FlagRecord;
  appType: AppType;
  inquiryList: InquiryListEntry[] | null;
}

/** Brings the records of a user up to date, or makes those of a new one, and stores them. */
@Injectable({ providedIn: 'root' })
export class UserStartService {
  private readonly storage = inject(LocalStorageService);
  private readonly init = inject(InitService);
  private readonly flags = inject(FlagService);

  start(stored: UserRecord): StartedUser {
    const isNew = !stored.UUID;
    const storedFlag = this.storage.getFlag();
    // A new user gets fresh flags even if storage still holds old ones. A known user's flags are
    // kept and completed, or created if there are none.
    const flag = isNew || !storedFlag ? this.flags.createFlg() : this.flags.completeFlg(storedFlag);
    // `isNew` also stands for a fresh install: a download campaign missing from a known user's
    // list is added with isEnabled false, while entries already stored stay as they are.
    const campaignInfo = createCampaignInfo(this.storage.getCampaignInfo(), isNew);
    const user = isNew ? this.init.createUser() : this.init.withPushId(stored);
    // Students from the time before the flags had begun with a plan.
    if (!isNew && !storedFlag) {
      flag.student.endScreen.name = StudentPageIdConstants.planningSelect;
    }

    // Stored only now, because the step above may still have changed the flags.
    this.storage.setUser(user);
    this.flags.saveFlg(flag);
    this.storage.saveCampaignInfo(campaignInfo);
    return {
      user,
      flag,
      appType: this.init.getAppType(user),
      inquiryList: this.storage.getInquiryList(),
    };
  }
}
