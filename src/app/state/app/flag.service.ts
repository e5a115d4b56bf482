import { inject, Injectable } from '@angular/core';
import { StudentPageIdConstants } from '@app/core/constants/page-ids';
import { AppType, type AppMode } from '@app/core/model/app-type';
import type { EndScreenInfo, FlagRecord, ModeFlags } from '@app/core/model/flag';
import { LocalStorageService } from '../storage/local-storage.service';

const endScreen = (isNeedWelcomeMessage: boolean): EndScreenInfo => ({
  name: '',
  tab: '',
  inquiringKaiLinkNo: null,
  inquiryngBukkenNumbers: [],
  inquiryUid: '',
  talkBukkenNo: '',
  openedBukkenList: false,
  isNeedWelcomeMessage,
});

const modeFlags = { bukkenListMapDialogFlg: false, showFirstSendBukkenListNaviCount: 0 };

/** A record of defaults, at any depth. */
type Defaults = Record<string, unknown>;

const isRecord = (value: unknown): value is Defaults =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Lists count as values: a stored one stays as it is. */
const fill = (stored: Defaults, defaults: Defaults): Defaults => {
  const filled = { ...defaults, ...stored };
  for (const [key, value] of Object.entries(defaults)) {
    if (isRecord(value) && isRecord(stored[key])) filled[key] = fill(stored[key], value);
  }
  return filled;
};

/** Makes and keeps the record of the small marks by which the app remembers how it was used. */
@Injectable({ providedIn: 'root' })
export class FlagService {
  private readonly storage = inject(LocalStorageService);

  createFlg(): FlagRecord {
    return {
      common: {
        bukkenListSort: null,
        bukkenListType: null,
        bukkenDetailTalkDialogFlg: false,
        talkImageDialogFlag: false,
        bukkenListImageDialogFlag: false,
        propertyDetailScrollTableExplanationDialogFlag: false,
      },
      // Nobody is paired in this mode, so nobody is welcomed to it.
      society: { endScreen: endScreen(false), mapTraceDialogFlg: false, ...modeFlags },
      student: { endScreen: endScreen(true), ...modeFlags },
      couple: { endScreen: endScreen(true), mapTraceDialogFlg: false, ...modeFlags },
    };
  }

  /** Gives a stored record the fields that it was written without. */
  completeFlg(stored: FlagRecord): FlagRecord {
    return fill(stored as unknown as Defaults, this.createFlg() as unknown as Defaults) as never;
  }

  /** Remembers that the user last chose the mode. Writes into the record it is given. */
  updateAppTypeEndScreen(flag: FlagRecord, appType: AppType): FlagRecord {
    const mode: ModeFlags | undefined = flag[appType as AppMode];
    if (mode) mode.endScreen.name = StudentPageIdConstants.selectApp;
    return flag;
  }

  saveFlg(flag: FlagRecord): void {
    this.storage.saveFlg(flag);
  }
}
