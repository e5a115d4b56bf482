import { InjectionToken, type Type } from '@angular/core';
import { whenIdle } from '@app/core/device/when-idle';
import type { PageOptions } from '@app/core/model/page';
import type { NoData, PageParams } from './page-params';

type PageLoader = () => Promise<Type<unknown>>;

/**
 * What edits the selected plan or leads there, the steps of a new one included: these pages go when
 * another plan is selected.
 */
const planPages = {
  // School
  SchoolSearchComponent: () =>
    import('@app/features/school/search/school-search.page').then(
      (module) => module.SchoolSearchComponent,
    ),
  SchoolSelectComponent: () =>
    import('@app/features/school/search/school-select.page').then(
      (module) => module.SchoolSelectComponent,
    ),
  SchoolLocationSettingComponent: () =>
    import('@app/features/school/search/school-location-setting.page').then(
      (module) => module.SchoolLocationSettingComponent,
    ),

  // Plan
  PlanRentSettingComponent: () =>
    import('@app/features/plan/rent/plan-rent-setting.page').then(
      (module) => module.PlanRentSettingComponent,
    ),
  PlanConditionSettingComponent: () =>
    import('@app/features/plan/condition/plan-condition-setting.page').then(
      (module) => module.PlanConditionSettingComponent,
    ),
  PlanningSelectComponent: () =>
    import('@app/features/plan/questionnaire/planning-select.page').then(
      (module) => module.PlanningSelectComponent,
    ),

  // Area
  AreaSettingComponent: () =>
    import('@app/features/area/area-setting/area-setting.page').then(
      (module) => module.AreaSettingComponent,
    ),
  AreaSelectComponent: () =>
    import('@app/features/area/prefecture/area-select.page').then(
      (module) => module.AreaSelectComponent,
    ),
  PrefectureSelectComponent: () =>
    import('@app/features/area/prefecture/prefecture-select.page').then(
      (module) => module.PrefectureSelectComponent,
    ),
  EkiSelectComponent: () =>
    import('@app/features/area/eki-rosen/eki-select.page').then(
      (module) => module.EkiSelectComponent,
    ),
  EkiSelectMapComponent: () =>
    import('@app/features/area/eki-rosen-map/eki-select-map.page').then(
      (module) => module.EkiSelectMapComponent,
    ),
  AreaSelectShikuComponent: () =>
    import('@app/features/area/prefecture/area-select.page').then(
      (module) => module.AreaSelectComponent,
    ),
  PrefectureSelectShikuComponent: () =>
    import('@app/features/area/prefecture/prefecture-select.page').then(
      (module) => module.PrefectureSelectComponent,
    ),
  ShikuSelectComponent: () =>
    import('@app/features/area/shiku-select/shiku-select.page').then(
      (module) => module.ShikuSelectComponent,
    ),
  SearchFreewordPlaceComponent: () =>
    import('@app/features/area/trace-map/search-freeword-place.page').then(
      (module) => module.SearchFreewordPlaceComponent,
    ),
  TraceGoogleMapComponent: () =>
    import('@app/features/area/trace-map/trace-google-map.page').then(
      (module) => module.TraceGoogleMapComponent,
    ),

  // Commute
  GoalTimeSettingComponent: () =>
    import('@app/features/commute/goals/goal-time-setting.page').then(
      (module) => module.GoalTimeSettingComponent,
    ),
  GoalSelectComponent: () =>
    import('@app/features/commute/place-search/goal-select.page').then(
      (module) => module.GoalSelectComponent,
    ),
  GoalLocationSettingComponent: () =>
    import('@app/features/commute/goal-location/goal-location-setting.page').then(
      (module) => module.GoalLocationSettingComponent,
    ),
  TrafficMenuComponent: () =>
    import('@app/features/commute/traffic-menu.page').then((module) => module.TrafficMenuComponent),
  TrainSelectComponent: () =>
    import('@app/features/commute/train-select.page').then((module) => module.TrainSelectComponent),
  StationTimeComponent: () =>
    import('@app/features/commute/travel-time/station-time.page').then(
      (module) => module.StationTimeComponent,
    ),
  TermTimeComponent: () =>
    import('@app/features/commute/travel-time/term-time.page').then(
      (module) => module.TermTimeComponent,
    ),
  RepeatPlaceEndTermTimeComponent: () =>
    import('@app/features/commute/reachable-area/repeat-place-end-term-time.page').then(
      (module) => module.RepeatPlaceEndTermTimeComponent,
    ),
};

/**
 * The map of the app: every page by its name. Screens lead to each other through these names, so
 * none of them imports another, and each is a chunk of its own.
 */
const pages = {
  // Modes
  StudentComponent: () =>
    import('@app/shell/modes/student.page').then((module) => module.StudentComponent),
  SocietyComponent: () =>
    import('@app/shell/modes/society.page').then((module) => module.SocietyComponent),
  CoupleComponent: () =>
    import('@app/shell/modes/couple.page').then((module) => module.CoupleComponent),
  SelectAppComponent: () =>
    import('@app/shell/select-app/select-app.page').then((module) => module.SelectAppComponent),

  // Home and school
  MyPageComponent: () =>
    import('@app/features/my-page/my-page.page').then((module) => module.MyPageComponent),
  SchoolDetailComponent: () =>
    import('@app/features/school/info/school-detail.page').then(
      (module) => module.SchoolDetailComponent,
    ),
  CampusDetailComponent: () =>
    import('@app/features/school/info/campus-detail.page').then(
      (module) => module.CampusDetailComponent,
    ),

  // The rooms of the selected plan
  BukkenListComponent: () =>
    import('@app/features/property-list/bukken-list.page').then(
      (module) => module.BukkenListComponent,
    ),
  BukkenListBuildComponent: () =>
    import('@app/features/property-list/build-list/bukken-list-build.page').then(
      (module) => module.BukkenListBuildComponent,
    ),
  BukkenListMapComponent: () =>
    import('@app/features/property-list/map-list/bukken-list-map.page').then(
      (module) => module.BukkenListMapComponent,
    ),

  // One room
  BukkenDetailCommonComponent: () =>
    import('@app/features/property-detail/page/bukken-detail-common.page').then(
      (module) => module.BukkenDetailCommonComponent,
    ),
  BukkenDetailImgListComponent: () =>
    import('@app/features/property-detail/image-list/bukken-detail-img-list.page').then(
      (module) => module.BukkenDetailImgListComponent,
    ),
  BukkenDetailMemberInfoComponent: () =>
    import('@app/features/property-detail/companies/bukken-detail-member-info.page').then(
      (module) => module.BukkenDetailMemberInfoComponent,
    ),
  DetailMapComponent: () =>
    import('@app/features/property-detail/detail-map/detail-map.page').then(
      (module) => module.DetailMapComponent,
    ),
  RouteMapComponent: () =>
    import('@app/features/property-detail/route-map/route-map.page').then(
      (module) => module.RouteMapComponent,
    ),

  // Plan
  PlanInfoComponent: () =>
    import('@app/features/plan/plan-info/plan-info.page').then(
      (module) => module.PlanInfoComponent,
    ),
  ...planPages,

  // Favourites
  ConsiderBoxComponent: () =>
    import('@app/features/consider-box/consider-box.page').then(
      (module) => module.ConsiderBoxComponent,
    ),

  // Inquiries and agents. An inquiry is confirmed only once its end page is there: if that failed to
  // load after the send, the inquiry would seem lost, and would go out again.
  BukkenInquiryInputComponent: () =>
    import('@app/features/inquiry/bukken-inquiry/bukken-inquiry-input.page').then(
      (module) => module.BukkenInquiryInputComponent,
    ),
  BukkenInquiryConfirmComponent: async () => {
    const [module] = await Promise.all([
      import('@app/features/inquiry/bukken-inquiry/bukken-inquiry-confirm.page'),
      pages.BukkenInquiryEndComponent(),
    ]);
    return module.BukkenInquiryConfirmComponent;
  },
  BukkenInquiryEndComponent: () =>
    import('@app/features/inquiry/bukken-inquiry/bukken-inquiry-end.page').then(
      (module) => module.BukkenInquiryEndComponent,
    ),
  MemberInquiryInputComponent: () =>
    import('@app/features/inquiry/member-inquiry/member-inquiry-input.page').then(
      (module) => module.MemberInquiryInputComponent,
    ),
  MemberInquiryConfirmComponent: async () => {
    const [module] = await Promise.all([
      import('@app/features/inquiry/member-inquiry/member-inquiry-confirm.page'),
      pages.MemberInquiryEndComponent(),
    ]);
    return module.MemberInquiryConfirmComponent;
  },
  MemberInquiryEndComponent: () =>
    import('@app/features/inquiry/member-inquiry/member-inquiry-end.page').then(
      (module) => module.MemberInquiryEndComponent,
    ),
  MemberDetailComponent: () =>
    import('@app/features/inquiry/member-detail/member-detail.page').then(
      (module) => module.MemberDetailComponent,
    ),
  InquiryListComponent: () =>
    import('@app/features/inquiry/inquiry-list/inquiry-list.page').then(
      (module) => module.InquiryListComponent,
    ),

  // Pairing and talk
  CouplingTopComponent: () =>
    import('@app/features/pairing-talk/pairing/coupling-top.page').then(
      (module) => module.CouplingTopComponent,
    ),
  CouplingSmsSendComponent: () =>
    import('@app/features/pairing-talk/pairing/coupling-sms-send.page').then(
      (module) => module.CouplingSmsSendComponent,
    ),
  CouplingTelSelectComponent: () =>
    import('@app/features/pairing-talk/pairing/coupling-tel-select.page').then(
      (module) => module.CouplingTelSelectComponent,
    ),
  CouplingPermitComponent: () =>
    import('@app/features/pairing-talk/pairing/coupling-permit.page').then(
      (module) => module.CouplingPermitComponent,
    ),
  TalkListComponent: () =>
    import('@app/features/pairing-talk/talk-list/talk-list.page').then(
      (module) => module.TalkListComponent,
    ),

  // Notices and settings
  CoupleInfoComponent: () =>
    import('@app/shell/notices/couple-info.page').then((module) => module.CoupleInfoComponent),
  CoupleDetailInfoComponent: () =>
    import('@app/shell/notices/couple-detail-info.page').then(
      (module) => module.CoupleDetailInfoComponent,
    ),
  MenuPushNotificationSettingComponent: () =>
    import('@app/shell/notices/push-notification-setting.page').then(
      (module) => module.MenuPushNotificationSettingComponent,
    ),
  MenuOtherSettingComponent: () =>
    import('@app/shell/settings/menu-other-setting.page').then(
      (module) => module.MenuOtherSettingComponent,
    ),
  LicenseInfoComponent: () =>
    import('@app/shell/licences/license-info.page').then((module) => module.LicenseInfoComponent),

  // Articles and help
  LifestyleSeriesComponent: () =>
    import('@app/features/lifestyle/series/series.page').then(
      (module) => module.LifestyleSeriesComponent,
    ),
  LifestyleSeriesSeniorComponent: () =>
    import('@app/features/lifestyle/senior/senior.page').then(
      (module) => module.LifestyleSeriesSeniorComponent,
    ),
  LifestyleSeriesScheduleComponent: () =>
    import('@app/features/lifestyle/schedule/schedule.page').then(
      (module) => module.LifestyleSeriesScheduleComponent,
    ),
  LifestyleSeriesSimulationComponent: () =>
    import('@app/features/lifestyle/simulator/simulation.page').then(
      (module) => module.LifestyleSeriesSimulationComponent,
    ),
  AppUsageComponent: () =>
    import('@app/features/help/usage/app-usage.page').then((module) => module.AppUsageComponent),
  FaqComponent: () =>
    import('@app/features/help/faq/faq.page').then((module) => module.FaqComponent),
};

export type PageName = keyof typeof pages;

export const editingPages = Object.keys(planPages) as PageName[];

/**
 * Pages without an id: the roots of the modes, since the user is on a page above them, and those that
 * lie above one another, each about something else. What takes a page for open already passes them over.
 */
const unmarkedPages: readonly PageName[] = [
  'StudentComponent',
  'SocietyComponent',
  'CoupleComponent',
  'SchoolDetailComponent',
  'CampusDetailComponent',
  'LicenseInfoComponent',
];

/** By what id a page is found on its stack, unless it gives itself a more exact one. */
export const pageIdOf = (name: PageName): string | undefined =>
  unmarkedPages.includes(name) ? undefined : name;

/** The data that a page takes, as its class declares it. */
export type PageData<Name extends PageName> =
  Awaited<ReturnType<(typeof pages)[Name]>> extends Type<infer Page>
    ? Page extends { params: PageParams<infer Data> }
      ? Data
      : NoData
    : never;

/** What follows the name of a page in a request for it. Without `pageId` the name is its id too. */
export type PageRequestArguments<Name extends PageName> =
  NoData extends PageData<Name>
    ? [options?: PageOptions<PageData<Name>>, pageId?: string]
    : [options: PageOptions<PageData<Name>> & { data: PageData<Name> }, pageId?: string];

export function loadPage(name: PageName): Promise<Type<unknown>> {
  return (pages[name] as PageLoader)();
}

/** How navigators come by a page's code. Tests put small pages of their own here. */
export const PAGE_LOADER = new InjectionToken('page loader', {
  providedIn: 'root',
  factory: () => loadPage,
});

/** Where most users go from their first page. */
const likelyPages: readonly PageName[] = ['BukkenListComponent', 'BukkenDetailCommonComponent'];

/** Loads every page's code while the app has nothing else to do, so that no tap waits for it. */
export async function warmPages(load: typeof loadPage): Promise<void> {
  for (const name of new Set([...likelyPages, ...(Object.keys(pages) as PageName[])])) {
    // A quick user taps before the phone has been idle once.
    if (name !== likelyPages[0]) await whenIdle();
    try {
      await load(name);
    } catch {
      return; // Without a connection the rest would fail as well. Taps ask again for their page.
    }
  }
}
