import type { Type } from '@angular/core';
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
import { CoupleConsiderBoxEffects } from '@app/features/consider-box/consider-box.effects';
import { CoupleConsiderBoxReducer } from '@app/features/consider-box/consider-box.reducer';
import { BukkenInquiryEffects } from '@app/features/inquiry/bukken-inquiry/bukken-inquiry.effects';
import { BukkenInquiryReducer } from '@app/features/inquiry/bukken-inquiry/bukken-inquiry.reducer';
import { CallCrayonEffects } from '@app/features/inquiry/call-crayon/call-crayon.effects';
import { CallCrayonReducer } from '@app/features/inquiry/call-crayon/call-crayon.reducer';
import { InquiryListEffects } from '@app/features/inquiry/inquiry-list/inquiry-list.effects';
import { InquiryListReducer } from '@app/features/inquiry/inquiry-list/inquiry-list.reducer';
import { MemberDetailEffects } from '@app/features/inquiry/member-detail/member-detail.effects';
import { MemberDetailReducer } from '@app/features/inquiry/member-detail/member-detail.reducer';
import { MemberInquiryEffects } from '@app/features/inquiry/member-inquiry/member-inquiry.effects';
import { MemberInquiryReducer } from '@app/features/inquiry/member-inquiry/member-inquiry.reducer';
import { LifeSimulationEffects } from '@app/features/lifestyle/life-simulation/life-simulation.effects';
import { LifeSimulationReducer } from '@app/features/lifestyle/life-simulation/life-simulation.reducer';
import { PlanCheckReducer } from '@app/features/plan/plan-check/plan-check.reducer';
import { BukkenDetailEffects } from '@app/features/property-detail/bukken-detail/bukken-detail.effects';
import { BukkenDetailReducer } from '@app/features/property-detail/bukken-detail/bukken-detail.reducer';
import { CoupleBuildListEffects } from '@app/features/property-list/build-list/build-list.effects';
import { CoupleBuildListReducer } from '@app/features/property-list/build-list/build-list.reducer';
import { AppMapListEffects } from '@app/features/property-list/map-list/app-map-list.effects';
import { AppMapListReducer } from '@app/features/property-list/map-list/app-map-list.reducer';
import { CoupleRoomListEffects } from '@app/features/property-list/room-list/room-list.effects';
import { CoupleRoomListReducer } from '@app/features/property-list/room-list/room-list.reducer';
import { SchoolEffects } from '@app/features/school/search/school.effects';
import { SchoolReducer } from '@app/features/school/search/school.reducer';

/** The slices that no first page needs. All of them exist in every mode, whatever their keys say. */
export const reducers = {
  school: SchoolReducer,
  appMapList: AppMapListReducer,
  bukkenInquiry: BukkenInquiryReducer,
  memberInquiry: MemberInquiryReducer,
  memberDetail: MemberDetailReducer,
  callCrayon: CallCrayonReducer,
  bukkenDetail: BukkenDetailReducer,
  inquiryList: InquiryListReducer,
  coupleFreeWord: CoupleFreeWordReducer,
  coupleRoomList: CoupleRoomListReducer,
  coupleRepeatPlace: CoupleRepeatPlaceReducer,
  coupleConsiderBox: CoupleConsiderBoxReducer,
  coupleBuildList: CoupleBuildListReducer,
  coupleEkiRosen: CoupleEkiRosenReducer,
  lifeSimulation: LifeSimulationReducer,
  coupleShiku: CoupleShikuReducer,
  planCheck: PlanCheckReducer,
  coupleEkiRosenMap: CoupleEkiRosenMapReducer,
};

/** The classes that answer the slices' actions with calls and further actions. */
export const effects: Type<unknown>[] = [
  AppMapListEffects,
  BukkenDetailEffects,
  BukkenInquiryEffects,
  CallCrayonEffects,
  InquiryListEffects,
  MemberDetailEffects,
  MemberInquiryEffects,
  LifeSimulationEffects,
  CoupleBuildListEffects,
  CoupleConsiderBoxEffects,
  CoupleFreeWordEffects,
  CoupleEkiRosenEffects,
  CoupleEkiRosenMapEffects,
  CoupleRepeatPlaceEffects,
  CoupleRoomListEffects,
  CoupleShikuEffects,
  SchoolEffects,
];
