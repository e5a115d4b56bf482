import { type AppMode, AppType } from '@app/core/model/app-type';
import type { PageData, PageName } from '@app/navigation/pages';
import type { DeepLink } from './deep-link';
import { insideInteriorCases } from './interior-cases';

interface LinkMeaning {
  action: string;
  /** The link's `notification_type`; without one the route takes every link of its action. */
  type?: string;
  /** What the user is asked to look at when the link belongs to another mode. */
  subject: string;
  /** The mode that the page opens in, in place of the link's own; "any" stays in the one in use. */
  mode?: AppMode | 'any';
  /** Whether the link also opens for somebody who has no mode yet, and gives them one. */
  startsMode?: boolean;
  /** Whether a student sees the plan that the link names. */
  selectsPlan?: boolean;
  /** By default the page's name. Another id opens the page also above one of its kind. */
  pageId?: string;
}

/** Without a page it's the plan's new rooms. */
type LinkedPage = {
  [Name in PageName]: { page: Name; data?: (link: DeepLink) => PageData<Name> };
}[PageName];

/** Where a link leads. */
export type DeepLinkRoute = LinkMeaning & (LinkedPage | { page?: undefined; data?: undefined });

const favourites = {
  action: 'favorite_list',
  subject: 'ルミナ！一覧',
  page: 'ConsiderBoxComponent',
} as const;

const noticeLists = {
  subject: 'お知らせ',
  page: 'CoupleInfoComponent',
  pageId: 'KivoraInfoComponent',
} as const;

const publicNotices = {
  ...noticeLists,
  action: 'information_public',
  data: () => ({ tab: 'otherInfo' as const }),
} satisfies DeepLinkRoute;

const publicNotice = {
  action: 'information',
  subject: 'お知らせ',
  page: 'CoupleDetailInfoComponent',
  pageId: 'CoupleDetailInfo',
  data: ({ parameters }) => ({ infoId: parameters.get('id') }),
} satisfies DeepLinkRoute;

const campus = {
  action: 'campus',
  subject: '学校の情報',
  mode: AppType.Student,
  startsMode: true,
} as const;

/** Of several routes for a link the first one counts. */
export const deepLinkRoutes: readonly DeepLinkRoute[] = [
  {
    action: 'coupling',
    subject: 'ペアリング',
    startsMode: true,
    page: 'CouplingPermitComponent',
    // A new invitation opens also while an old one is still on the screen.
    pageId: 'CouplingPermit',
    data: ({ app, parameters }) => ({ coupleId: parameters.get('coupleId'), appType: app }),
  },
  { action: 'couplingTop', subject: 'ペアリング', page: 'CouplingTopComponent' },
  {
    action: 'talk',
    subject: '新着トーク',
    page: 'BukkenDetailCommonComponent',
    data: ({ parameters }) => ({ talk: true, bukkenNo: parameters.get('id') ?? '' }),
  },
  { action: 'talks', subject: '新着トーク', page: 'TalkListComponent' },
  {
    action: 'contents_list',
    type: 'senior',
    subject: '先輩のひとり暮らし',
    page: 'LifestyleSeriesSeniorComponent',
  },
  {
    action: 'contents_list',
    type: 'newlife_simulator',
    subject: '新生活シミュレーター',
    page: 'LifestyleSeriesSimulationComponent',
  },
  {
    action: 'contents_list',
    type: 'first',
    subject: 'はじめてのお部屋探し',
    page: 'LifestyleSeriesScheduleComponent',
  },
  { ...favourites, type: 'list' },
  { ...favourites, type: 'update', selectsPlan: true },
  { ...favourites, type: 'close', selectsPlan: true },
  { action: 'list_build', subject: '新着物件', selectsPlan: true },
  {
    action: 'detail',
    subject: '物件',
    page: 'BukkenDetailCommonComponent',
    data: ({ parameters }) => ({ bukkenNo: parameters.get('id') ?? '' }),
  },
  { action: 'menu', type: 'kivora_info', subject: 'お知らせ', page: 'CoupleInfoComponent' },
  {
    action: 'interior_case',
    subject: 'インテリア事例',
    page: 'LifestyleSeriesComponent',
    data: ({ parameters }) => ({
      interorType: insideInteriorCases(parameters.get('notification_type')),
    }),
  },
  { ...noticeLists, action: 'information_private', data: () => ({ tab: 'myInfo' as const }) },
  { ...publicNotices, type: 'disaster', mode: 'any' },
  publicNotices,
  { ...publicNotice, type: 'disaster', mode: 'any' },
  publicNotice,
  {
    ...campus,
    type: 'school',
    page: 'SchoolDetailComponent',
    data: ({ parameters }) => ({ schoolId: parameters.get('schoolId') }),
  },
  {
    ...campus,
    type: 'campus',
    page: 'CampusDetailComponent',
    data: ({ parameters }) => ({
      schoolId: parameters.get('schoolId'),
      campusId: parameters.get('campusId'),
    }),
  },
];
