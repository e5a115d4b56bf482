import { ErrorHandler, inject, Injectable } from '@angular/core';
import { take } from 'rxjs';
import { AppError, ErrorLevel } from '@app/core/api/app-error';
import { CommonConstants } from '@app/core/constants/common';
import { MessageConstants } from '@app/core/constants/messages';
import { type AppMode, appModes } from '@app/core/model/app-type';
import type { FlagRecord } from '@app/core/model/flag';
import type { InquiryDraft, UnansweredInquiry } from '@app/core/model/inquiry';
import type { SearchPlan } from '@app/core/model/search-plan';
import type { CampaignInfoEntry, InquiryListEntry, UserRecord } from '@app/core/model/user';
import { addVisited } from '../plan/plan-lists';
import { readPlan } from '../plan/read-plan';
import { dataMigrationFlag } from './data-migration-flag';
import { dataMigrationUser } from './data-migration-user';
import { isTabOutdated, keepLink, outdateTab, takeVisits } from './other-tabs';
import { hasLoss, markLoss, putBack } from './restore-from-mirror';
import { SqLiteService } from './sq-lite.service';
import { recordsOf } from './stored-form';
import { StoredPlansMigrationService } from './stored-plans-migration.service';
import {
  deleteTexts,
  keepUnread,
  readRecord,
  readText,
  type StoredRecord,
  writeRecord,
  writeText,
} from './stored-record';

const keys = CommonConstants.LocalStragekey;
const planKeys: Readonly<Record<AppMode, string>> = {
  student: keys.STUDENT_SEARCH,
  society: keys.SOCIETY_SEARCH,
  couple: keys.COUPLE_SEARCH,
};

/** How the app was used, and what is being typed: nobody is disturbed when these can't be saved. */
const dispensableKeys: readonly string[] = [
  keys.Flag,
  keys.InquiryDraft,
  keys.UnansweredInquiry,
  keys.OutgoingTalk,
  keys.TalkDrafts,
  keys.OpenInvitations,
];

/**
 * Everything that has to survive a restart, one versioned record for each key. Records of older
 * versions are converted while they are read. Whatever is written here also goes to the mirror.
 */
@Injectable({ providedIn: 'root' })
export class LocalStorageService {
  private readonly mirror = inject(SqLiteService);
  private readonly plans = inject(StoredPlansMigrationService);
  private readonly errors = inject(ErrorHandler);

  /** Whether this run has saved the user. If there is none then, the phone has purged local storage. */
  private hasUser = false;
  /** What has been read since the last loss, in vain or not. */
  private readonly readKeys = new Set<string>();

  constructor() {
    this.mirror.init(() => this.saveAll());
    if (hasLoss()) this.restore(globalThis.handleOpenURL_LastURL);
  }

  /** Empty values are not saved: the record that is there stays. */
  save(key: string, version: string, value: unknown): void {
    if (!value || isTabOutdated()) return;
    this.noticePurge();
    this.hasUser ||= key === keys.User;
    const text = writeRecord(version, value);
    if (!writeText(key, text) && !dispensableKeys.includes(key)) {
      this.errors.handleError(new AppError(ErrorLevel.ERROR, MessageConstants.storageFull));
    }
    this.mirror.save(key, text);
  }

  get<Data>(key: string): StoredRecord<Data> {
    this.noticePurge();
    this.readKeys.add(key);
    const record = readRecord<Data>(key);
    if (record.data === null) keepUnread(key);
    return record;
  }

  saveFlg(flag: FlagRecord): void {
    this.save(keys.Flag, 'V3', flag);
  }

  getFlag(): FlagRecord | null {
    return dataMigrationFlag(this.get(keys.Flag));
  }

  setUser(user: UserRecord): void {
    this.save(keys.User, 'V2', user);
  }

  /** Without a stored user this is the default one, which has no identifier. */
  getUser(): UserRecord {
    const hasPlans = (mode: AppMode) => !!this.get<unknown[]>(planKeys[mode]).data?.length;
    return dataMigrationUser(this.get(keys.User), () => appModes.find(hasPlans));
  }

  /** Saves the plans of the current mode, after adding what was looked at in other tabs. */
  setAppSearch(plans: SearchPlan[]): void {
    for (const [planId, entry] of takeVisits()) {
      const plan = plans.find(({ id }) => id === planId);
      if (plan) plan.visitedId = addVisited(plan.visitedId, entry);
    }
    const key = planKeys[appType as AppMode];
    if (key) this.save(key, 'V4', plans);
  }

  /** The plans of the current mode; null when it has none yet, and none at all without a mode. */
  getAppSearch(): SearchPlan[] | null {
    const key = planKeys[appType as AppMode];
    if (!key) return [];
    const record = this.get<SearchPlan[]>(key);
    const plans = this.plans.migrate(appType as AppMode, record)?.map(readPlan) ?? null;
    return this.checkAll(key, record.data, plans);
  }

  /** Takes a plan from a mode that isn't in use, and tells where it was; else the answer is -1. */
  deletePlan(mode: AppMode, id: string): number {
    const key = planKeys[mode];
    const { version, data } = this.get<SearchPlan[]>(key);
    const position = data?.findIndex((plan) => plan?.id === id) ?? -1;
    const others = data?.filter((_, index) => index !== position);
    if (position >= 0) this.save(key, version ?? 'V4', others);
    return position;
  }

  /** Where `getAppSearch` has the plan that is stored at a position: others may be unreadable. */
  findPlan(storedPosition: number): number {
    const { version, data } = readRecord<SearchPlan[]>(planKeys[appType as AppMode]);
    const before = { version, data: data?.slice(0, storedPosition) ?? null };
    return this.plans.migrate(appType as AppMode, before)?.length ?? 0;
  }

  setInquiryList(list: InquiryListEntry[]): void {
    this.save(keys.InquiryList, 'V1', list);
  }

  getInquiryList(): InquiryListEntry[] | null {
    return this.getList<InquiryListEntry>(keys.InquiryList);
  }

  setInquiryDrafts(drafts: InquiryDraft[]): void {
    this.save(keys.InquiryDraft, 'V2', drafts);
  }

  /** The first version kept only one, or a record without a subject. */
  getInquiryDrafts(): InquiryDraft[] {
    const { data } = this.get<InquiryDraft | InquiryDraft[]>(keys.InquiryDraft);
    return [data ?? []].flat().filter((draft) => !!draft?.subject);
  }

  setUnansweredInquiries(inquiries: UnansweredInquiry[]): void {
    this.save(keys.UnansweredInquiry, 'V2', inquiries);
  }

  /** The first version kept only one, or a record without a send. */
  getUnansweredInquiries(): UnansweredInquiry[] {
    const { data } = this.get<UnansweredInquiry | UnansweredInquiry[]>(keys.UnansweredInquiry);
    return [data ?? []].flat().filter((inquiry) => !!inquiry?.send);
  }

  /** What the user has written to a partner and the server has yet to confirm. */
  setOutgoingTalk(messages: object[]): void {
    this.save(keys.OutgoingTalk, 'V1', messages);
  }

  getOutgoingTalk<Message extends object>(): Message[] | null {
    return this.getList<Message>(keys.OutgoingTalk);
  }

  /** What the user has begun to write to a partner. */
  setTalkDrafts(drafts: object[]): void {
    this.save(keys.TalkDrafts, 'V1', drafts);
  }

  getTalkDrafts<Draft extends object>(): Draft[] {
    return this.getList<Draft>(keys.TalkDrafts) ?? [];
  }

  /** The couple ids of the invitations that nobody had accepted when the server was last asked. */
  setOpenInvitations(coupleIds: Partial<Record<AppMode, string>>): void {
    this.save(keys.OpenInvitations, 'V1', coupleIds);
  }

  getOpenInvitations(): Partial<Record<AppMode, string>> {
    return this.get<Partial<Record<AppMode, string>>>(keys.OpenInvitations).data ?? {};
  }

  /** Marks that the engagement profile has been written in full. */
  setReproInfo(info: { init_exec: boolean }): void {
    this.save(keys.reproinfo, 'V1', info);
  }

  getReproInfo(): { init_exec: boolean } | null {
    return this.get<{ init_exec: boolean }>(keys.reproinfo).data;
  }

  /** The budget simulator's amounts. */
  setContents(contents: object): void {
    this.save(keys.contents, 'V1', contents);
  }

  getContents<Contents extends object>(): Contents | null {
    return this.get<Contents>(keys.contents).data;
  }

  saveCampaignInfo(campaigns: CampaignInfoEntry[]): void {
    this.save(keys.campaignInfo, 'V1', campaigns);
  }

  getCampaignInfo(): CampaignInfoEntry[] | null {
    return this.getList<CampaignInfoEntry>(keys.campaignInfo);
  }

  /** The modes that have plans, in the order of local storage. */
  getApptypeWithPlan(): AppMode[] {
    return Object.keys(localStorage).flatMap((key) =>
      appModes.filter((mode) => planKeys[mode] === key),
    );
  }

  private getList<Entry extends object>(key: string): Entry[] | null {
    const { data } = this.get<Entry[]>(key);
    return this.checkAll(key, data, data && recordsOf<Entry>(data));
  }

  /** What was left out of a list while it was read has to stay when the list is saved again. */
  private checkAll<List extends unknown[] | null>(
    key: string,
    stored: unknown[] | null,
    read: List,
  ) {
    if ((read?.length ?? 0) < (stored?.length ?? 0)) keepUnread(key);
    return read;
  }

  private noticePurge(): void {
    if (!this.hasUser || readText(keys.User) || hasLoss() || isTabOutdated()) return;
    markLoss();
    this.readKeys.clear();
    this.restore();
  }

  /**
   * The mirror takes nothing new before what local storage has lost is back. Should the app start anew
   * for it, that start follows the link which has opened this one.
   */
  private restore(openingLink?: string): void {
    this.mirror.readFirst((rows) => {
      // A reset in the meantime leaves nothing to put back.
      const isNeeded = hasLoss() && !isTabOutdated();
      if (isNeeded && putBack(rows).some((key) => this.readKeys.has(key))) {
        if (openingLink) keepLink(openingLink);
        outdateTab();
      }
      return !isTabOutdated();
    });
  }

  deleteAll(): void {
    this.hasUser = false;
    deleteTexts();
    this.mirror.clear();
  }

  /** Copies to the mirror what it lacks, whoever wrote it. */
  saveAll(): void {
    const local = Object.keys(localStorage);
    this.mirror
      .getAll()
      .pipe(take(1))
      .subscribe((rows) => {
        const mirrored = new Set(rows.map(({ key }) => key));
        for (const key of local) {
          const text = localStorage.getItem(key);
          if (!mirrored.has(key) && text !== null) this.mirror.save(key, text);
        }
      });
  }
}
