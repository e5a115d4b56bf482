import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { filter, take } from 'rxjs';
import { StudentPageIdConstants } from '@app/core/constants/page-ids';
import { type AppMode, AppType } from '@app/core/model/app-type';
import type { EndScreenInfo, FlagRecord, ModeFlags } from '@app/core/model/flag';
import { LocalStorageService } from '../storage/local-storage.service';
import { complete } from '../storage/stored-form';
import { UpdateAppFlg } from './app.actions';
import { AppSelectors } from './app.selectors';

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

/** Makes and keeps the record of the small marks by which the app remembers how it was used. */
@Injectable({ providedIn: 'root' })
export class FlagService {
  private readonly store = inject(Store);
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
    return complete(stored, this.createFlg());
  }

  /** Remembers that the user last chose the mode. Writes into the record it is given. */
  updateAppTypeEndScreen(flag: FlagRecord, appType: AppType): FlagRecord {
    const mode: ModeFlags | undefined = flag[appType as AppMode];
    if (mode) mode.endScreen.name = StudentPageIdConstants.selectApp;
    return flag;
  }

  /** Remembers something for one mode or for all, as soon as the record is there. */
  mark<Block extends keyof FlagRecord>(block: Block, marks: Partial<FlagRecord[Block]>): void {
    this.store
      .select(AppSelectors.getFlag)
      .pipe(filter(Boolean), take(1))
      .subscribe((record) => {
        const flag = { ...record, [block]: { ...record[block], ...marks } };
        this.store.dispatch(UpdateAppFlg({ payload: { flag } }));
      });
  }

  saveFlg(flag: FlagRecord): void {
    this.storage.saveFlg(flag);
  }
}
