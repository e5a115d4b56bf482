import { makeEnvironmentProviders, type Type } from '@angular/core';
import { EFFECTS_ERROR_HANDLER, provideEffects, type EffectsErrorHandler } from '@ngrx/effects';
import { provideStore, type ActionReducer } from '@ngrx/store';
import { catchError } from 'rxjs';
import { CoupleEkiRosenEffects } from '@app/features/area/eki-rosen/eki-rosen.effects';
import { CoupleEkiRosenReducer } from '@app/features/area/eki-rosen/eki-rosen.reducer';
import { CoupleEkiRosenMapEffects } from '@app/features/area/eki-rosen-map/eki-rosen-map.effects';
import { CoupleEkiRosenMapReducer } from '@app/features/area/eki-rosen-map/eki-rosen-map.reducer';
import { CoupleShikuEffects } from '@app/features/area/shiku/shiku.effects';
import { CoupleShikuReducer } from '@app/features/area/shiku/shiku.reducer';
import { CoupleFreeWordEffects } from '@app/features/commute/free-word/free-word.effects';
import { CoupleFreeWordReducer } from '@app/features/commute/free-word/free-word.reducer';
import { CoupleRepeatPlaceEffects } from '@app/features/commute/repeat-place/repeat-place.effects';
import { CoupleRepeatPlaceReducer } from '@app/features/commute/repeat-place/repeat-place.reducer';
import { CommonFavEffects } from '@app/features/rooms/favourites/common-fav/common-fav.effects';
import { CommonFavReducer } from '@app/features/rooms/favourites/common-fav/common-fav.reducer';
import { CoupleConsiderBoxEffects } from '@app/features/consider-box/consider-box.effects';
import { CoupleConsiderBoxReducer } from '@app/features/consider-box/consider-box.reducer';
import { BukkenInquiryEffects } from '@app/features/inquiry/bukken-inquiry/bukken-inquiry.effects';
import { BukkenInquiryReducer } from '@app/features/inquiry/bukken-inquiry/bukken-inquiry.reducer';
import { CallCrayonReducer } from '@app/features/inquiry/call-crayon/call-crayon.reducer';
import { CallCrayonEffects } from '@app/features/inquiry/call-crayon/call-crayon.effects';
import { InquiryListEffects } from '@app/features/inquiry/inquiry-list/inquiry-list.effects';
import { InquiryListReducer } from '@app/features/inquiry/inquiry-list/inquiry-list.reducer';
import { MemberDetailReducer } from '@app/features/inquiry/member-detail/member-detail.reducer';
import { MemberDetailEffects } from '@app/features/inquiry/member-detail/member-detail.effects';
import { MemberInquiryEffects } from '@app/features/inquiry/member-inquiry/member-inquiry.effects';
import { MemberInquiryReducer } from '@app/features/inquiry/member-inquiry/member-inquiry.reducer';
import { LifeSimulationEffects } from '@app/features/lifestyle/life-simulation/life-simulation.effects';
import { LifeSimulationReducer } from '@app/features/lifestyle/life-simulation/life-simulation.reducer';
import { TalkConnectionEffects } from '@app/features/pairing-talk/talk/talk-connection.effects';
import { TalkRoomsEffects } from '@app/features/pairing-talk/talk/talk-rooms.effects';
import { TalkEffects } from '@app/features/pairing-talk/talk/talk.effects';
import { TalkReducer } from '@app/features/pairing-talk/talk/talk.reducer';
import { PlanCheckReducer } from '@app/features/plan/plan-check/plan-check.reducer';
import { BukkenDetailEffects } from '@app/features/property-detail/bukken-detail/bukken-detail.effects';
import { BukkenDetailReducer } from '@app/features/property-detail/bukken-detail/bukken-detail.reducer';
import { DetailMapEffects } from '@app/features/property-detail/detail-map/detail-map.effects';
import { DetailMapReducer } from '@app/features/property-detail/detail-map/detail-map.reducer';
import { RouteMapEffects } from '@app/features/property-detail/route-map/route-map.effects';
import { RouteMapReducer } from '@app/features/property-detail/route-map/route-map.reducer';
import { CoupleBuildListEffects } from '@app/features/property-list/build-list/build-list.effects';
import { CoupleBuildListReducer } from '@app/features/property-list/build-list/build-list.reducer';
import { AppMapListEffects } from '@app/features/property-list/map-list/app-map-list.effects';
import { AppMapListReducer } from '@app/features/property-list/map-list/app-map-list.reducer';
import { CoupleRoomListEffects } from '@app/features/property-list/room-list/room-list.effects';
import { CoupleRoomListReducer } from '@app/features/property-list/room-list/room-list.reducer';
import { SchoolInfoEffects } from '@app/features/school/info/school-info.effects';
import { SchoolInfoReducer } from '@app/features/school/info/school-info.reducer';
import { SchoolEffects } from '@app/features/school/search/school.effects';
import { SchoolReducer } from '@app/features/school/search/school.reducer';
import { PairingNoticesService } from '@app/shared/pairing/pairing-notices.service';
import { AppActionTypes } from '@app/state/app/app.actions';
import { AppEffects } from '@app/state/app/app.effects';
import { AppReducer } from '@app/state/app/app.reducer';
import { UserDataEffects } from '@app/state/app/user-data.effects';
import { AppSearchEffects } from '@app/state/app-search/app-search.effects';
import { AppSearchReducer } from '@app/state/app-search/app-search.reducer';
import { CoupleIdEffects } from '@app/state/coupling/couple-id.effects';
import { CouplingChangeEffects } from '@app/state/coupling/coupling-change.effects';
import { CouplingStateEffects } from '@app/state/coupling/coupling-state.effects';
import { CouplingReducer } from '@app/state/coupling/coupling.reducer';
import { PairingNotices } from '@app/state/coupling/pairing-notices';
import { KivoraInfoEffects } from '@app/state/notices/notices.effects';
import { InfoReducer } from '@app/state/notices/notices.reducer';

/** Every slice of the app. All of them exist in every mode, whatever their keys say. */
export const reducers = {
  app: AppReducer,
  school: SchoolReducer,
  appMapList: AppMapListReducer,
  bukkenInquiry: BukkenInquiryReducer,
  memberInquiry: MemberInquiryReducer,
  memberDetail: MemberDetailReducer,
  callCrayon: CallCrayonReducer,
  bukkenDetail: BukkenDetailReducer,
  detailMap: DetailMapReducer,
  talk: TalkReducer,
  coupling: CouplingReducer,
  routeMap: RouteMapReducer,
  CommonFav: CommonFavReducer,
  inquiryList: InquiryListReducer,
  coupleFreeWord: CoupleFreeWordReducer,
  appSearch: AppSearchReducer,
  coupleRoomList: CoupleRoomListReducer,
  coupleRepeatPlace: CoupleRepeatPlaceReducer,
  coupleConsiderBox: CoupleConsiderBoxReducer,
  coupleBuildList: CoupleBuildListReducer,
  coupleEkiRosen: CoupleEkiRosenReducer,
  lifeSimulation: LifeSimulationReducer,
  coupleShiku: CoupleShikuReducer,
  kivoraInfo: InfoReducer,
  planCheck: PlanCheckReducer,
  coupleEkiRosenMap: CoupleEkiRosenMapReducer,
  schoolInfo: SchoolInfoReducer,
};

/** The classes that answer the slices' actions with calls and further actions. */
const effects: Type<unknown>[] = [
  AppEffects,
  UserDataEffects,
  AppSearchEffects,
  AppMapListEffects,
  CouplingStateEffects,
  CouplingChangeEffects,
  CoupleIdEffects,
  KivoraInfoEffects,
  BukkenDetailEffects,
  BukkenInquiryEffects,
  CallCrayonEffects,
  InquiryListEffects,
  MemberDetailEffects,
  MemberInquiryEffects,
  LifeSimulationEffects,
  CommonFavEffects,
  CoupleBuildListEffects,
  CoupleConsiderBoxEffects,
  CoupleFreeWordEffects,
  CoupleEkiRosenEffects,
  CoupleEkiRosenMapEffects,
  CoupleRepeatPlaceEffects,
  CoupleRoomListEffects,
  CoupleShikuEffects,
  DetailMapEffects,
  RouteMapEffects,
  SchoolEffects,
  SchoolInfoEffects,
  TalkRoomsEffects,
  TalkEffects,
  TalkConnectionEffects,
];

/** An exception is reported, and the effect goes on with the next action, however many there were. */
const keepListening: EffectsErrorHandler = (effect$, errorHandler) =>
  effect$.pipe(
    catchError((error, again) => {
      errorHandler.handleError(error);
      return again;
    }),
  );

/** A mode always starts from the initial states: nothing of the last one shines through. */
export const ResetStateMetaReducer =
  <State>(reducer: ActionReducer<State>): ActionReducer<State> =>
  (state, action) =>
    reducer(action.type === AppActionTypes.ResetStoreAction ? undefined : state, action);

export const provideAppStore = () =>
  makeEnvironmentProviders([
    provideStore(reducers, {
      metaReducers: [ResetStateMetaReducer],
      // Plan records are edited in place, which frozen ones would answer with an exception.
      runtimeChecks: { strictStateImmutability: false, strictActionImmutability: false },
    }),
    { provide: EFFECTS_ERROR_HANDLER, useValue: keepListening },
    provideEffects(effects),
    { provide: PairingNotices, useExisting: PairingNoticesService },
  ]);
