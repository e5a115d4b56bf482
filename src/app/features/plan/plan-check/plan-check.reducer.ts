import { createReducer } from '@ngrx/store';
import type { SearchPlan } from '@app/core/model/search-plan';

/** The questionnaire's answers: the number of a choice, or one mark for each choice. */
export interface PlanningCheck {
  lifeStyle: boolean[];
  buget: number | null;
  pet: number | null;
  imaSize: number | null;
  useSales: number | null;
  wash: number | null;
  security: number | null;
  chikunen: number | null;
  bike: boolean[];
  madori: boolean[];
  other: boolean[];
  cookType: number | null;
  securityType: number | null;
  roomSizeType: number | null;
  soundproofType: number | null;
  unitBusType: number | null;
  roomWashingType: boolean;
  spaceType: boolean;
  deliveryBoxType: boolean;
  washRoomType: boolean;
  convenienceStoreType: boolean;
  internetType: boolean;
}

/** The preference questionnaire. */
export interface PlanCheckState {
  planningCheck: PlanningCheck;
  /** The plan whose conditions the answers become. */
  appSearch: SearchPlan | null;
}

export const PlanCheckInitialState: PlanCheckState = {
  planningCheck: {
    lifeStyle: [false, false, false, false],
    buget: null,
    pet: null,
    imaSize: null,
    useSales: null,
    wash: null,
    security: null,
    chikunen: null,
    bike: [false, false, false],
    madori: [false, false],
    other: [false, false, false, false],
    cookType: null,
    securityType: null,
    roomSizeType: null,
    soundproofType: null,
    unitBusType: null,
    roomWashingType: false,
    spaceType: false,
    deliveryBoxType: false,
    washRoomType: false,
    convenienceStoreType: false,
    internetType: false,
  },
  appSearch: null,
};

export const PlanCheckReducer = createReducer(PlanCheckInitialState);
