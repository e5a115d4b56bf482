import { hana, openLink } from '../local-server/partner-device';
import { planShiku } from '../local-server/partner-plan';
import { createDefaultUser } from '../src/app/core/constants/app-types';
import {
  CoupleJokenConstants,
  SocietyJokenConstants,
  StudentJokenConstants,
} from '../src/app/core/constants/joken';
import type { AppMode } from '../src/app/core/model/app-type';
import { type CouplingPerson, CouplingStatus } from '../src/app/core/model/coupling';
import type { NavigatorElement } from '../src/app/core/model/page';
import type { Joken, PlanSchoolInfo, SearchPlan } from '../src/app/core/model/search-plan';
import type { UserRecord } from '../src/app/core/model/user';
import type { PageName } from '../src/app/navigation/pages';
import type { CouplingOfMode } from '../src/app/state/coupling/coupling.actions';
import { writeRecord } from '../src/app/state/storage/stored-record';
import type { LocalServer, Page } from './fixtures';
import { connectStoreTools, dispatch } from './store-tools';

const tables = {
  couple: CoupleJokenConstants,
  society: SocietyJokenConstants,
  student: StudentJokenConstants,
};
const planKeys = { couple: 'COUPLE_SEARCH', society: 'SOCIETY_SEARCH', student: 'SEARCH' };

/** A plan for two cities of the sample world, with the conditions of a new plan. */
export const createPlan = (mode: AppMode, changes: Partial<SearchPlan> = {}): SearchPlan => {
  const { kihonn, kodawari } = tables[mode];
  return {
    id: crypto.randomUUID(),
    planNumber: 1,
    planName: '新規プラン1',
    schoolInfo: null,
    planEkiRosen: null,
    planShiku: structuredClone(planShiku),
    planFreeWord: null,
    planRepeatPlace: null,
    joken: structuredClone([kihonn, kodawari]) as Joken,
    newPushFlg: 1,
    visitedId: [],
    favId: [],
    shareId: [],
    priceFrom: 0,
    priceTo: 340_000,
    priceOpt: { kanrihi: true },
    comparisonConf: { NO_DISPLAY_CODE: [] },
    ...changes,
  };
};

export const createSchool = (schoolNm: string, campusNm = ''): PlanSchoolInfo => ({
  schoolId: '1',
  campusId: '1',
  schoolNm,
  campusNm,
  schoolFlg: true,
  place: { NAME: schoolNm, ADDRESS: '東京都桜川区', KEN: '13', LAT: '35.66', LON: '139.72' },
  nearestStation: null,
});

/** Lets the app find on the phone what somebody has saved who has used it before. */
export const saveBefore = async (
  page: Page,
  mode: AppMode,
  plans: SearchPlan[],
  user: Partial<UserRecord> = {},
): Promise<void> => {
  const records = {
    User: writeRecord('V2', {
      ...createDefaultUser(),
      UUID: crypto.randomUUID(),
      APP_TYPE: mode,
      ...user,
    }),
    ...(plans.length && { [planKeys[mode]]: writeRecord('V4', plans) }),
  };
  await page.addInitScript((stored) => {
    // Only at the first start: later ones find what the app has saved, or deleted.
    if (localStorage.length || sessionStorage.getItem('saved-before')) return;
    sessionStorage.setItem('saved-before', 'true');
    Object.assign(localStorage, stored);
  }, records);
};

/** Opens the app as somebody who has used it before, with the given plans saved. */
export const returnWith = async (...saved: Parameters<typeof saveBefore>): Promise<void> => {
  const [page] = saved;
  await saveBefore(...saved);
  await connectStoreTools(page);
  await page.goto('/');
};

type Self = Required<Pick<CouplingPerson, 'uid' | 'name'>>;

/** Pairs the user with who has sent the link, on the server only; the app has yet to learn of it. */
export const pairOnServer = async (
  localServer: LocalServer,
  mode: AppMode,
  self: Self,
  link = openLink,
): Promise<string> => {
  const ask = async (service: string, params: Record<string, string>) => {
    const { data } = await localServer.ask('getCsrfTokenService', {}, mode);
    const TOKEN = data.main.token;
    return localServer.ask(service, { ...params, TEMPORARY_COUPLE_ID: link, TOKEN }, mode);
  };
  // Her invitation opens as soon as somebody looks at it.
  await ask('getCouplingInfoService', {});
  const { data } = await ask('setCouplingInfoService', {
    CHK_MODE: '2',
    TO_UUID: self.uid,
    TO_NICK_NAME: self.name,
  });
  return data.main.COUPLE_ID;
};

/** Pairs the user with the partner device, which has a plan and talks of its own. */
export const pair = async (
  page: Page,
  localServer: LocalServer,
  mode: AppMode,
  self: Self,
): Promise<void> => {
  const payload: CouplingOfMode = {
    appType: mode,
    status: CouplingStatus.PAIRED,
    id: await pairOnServer(localServer, mode, self),
    self,
    partner: hana,
  };
  await dispatch(page, { type: '[Coupling] Get State Success', payload });
};

/** Opens a page without the way there. */
export const openPage = async (page: Page, name: PageName, data: object = {}): Promise<void> => {
  await page.locator('app-navigator app-navigator > .ion-page').last().waitFor();
  await page.evaluate(
    ([name, data]) => {
      const navigators = document.querySelectorAll<NavigatorElement>('app-navigator');
      return [...navigators].at(-1)!.navigator.pushPage(name, { data });
    },
    [name, data] as const,
  );
};

/** The page that the user sees, while none moves. */
export const topPage = (page: Page) =>
  page.locator('app-navigator .ion-page:not(.ion-page-hidden)').last();

/** Presses it when all pages and dialogs stand: while one moves, the key does nothing. */
export const pressBackKey = async (
  page: Page,
  of: 'phone' | 'browser' = 'phone',
): Promise<void> => {
  await page.waitForFunction((of) => {
    // Ionic listens to the key a moment after the first page has come.
    if (!('focusVisible' in document.querySelector('ion-app')!)) return false;
    const navigators = document.querySelectorAll<NavigatorElement>('app-navigator');
    const leaving = document.querySelector('.dialog--shown > [inert]');
    if (leaving || [...navigators].some(({ navigator }) => navigator.isBusy)) return false;
    if (of === 'phone') document.dispatchEvent(new Event('backbutton'));
    else history.back();
    return true;
  }, of);
};
