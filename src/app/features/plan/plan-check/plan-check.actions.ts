/*
 * Declares the NgRx actions that drive the questionnaire's state in PlanCheckReducer. Answers
 * travel one at a time under `payload.type`, as a number or a boolean depending on the helper that
 * builds the action. The two actions that write conditions carry nothing: they work on the answers
 * and the plan already in the state, so SetAppSearch has to come before them.
 */
import { createAction, props } from '@ngrx/store';
import type { SearchPlan } from '@app/core/model/search-plan';

/**
 * The reducer finds its handlers by these strings, so they must differ: two equal values would
 * make either action run both handlers.
 */
export enum PlanCheckActionTypes {
  InitAction = '[PlanCheck] Init',
  SetAppSearch = '[PlanCheck] Set App Search',
  UpdateLifeStyle = '[PlanCheck] Update Life Style',
  UpdateBuget = '[PlanCheck] Update Buget',
  UpdatePet = '[PlanCheck] Update Pet',
  UpdateImaSize = '[PlanCheck] Update Ima Size',
  UpdateUseSales = '[PlanCheck] Update Use Sales',
  UpdateWash = '[PlanCheck] Update Wash',
  /**
   * Sets `security`, an answer of the adults' table; the students' `securityType` is a separate
   * field with its own action.
   */
  UpdateSequrity = '[PlanCheck] Update Sequrity',
  UpdateChikunen = '[PlanCheck] Update Chikunen',
  UpdateBike = '[PlanCheck] Update Bike',
  UpdateMadori = '[PlanCheck] Update Madori',
  UpdateOther = '[PlanCheck] Update Other',
  UpdateSocietyJoken = '[PlanCheck] UpdateSocietyJoken',
  UpdateCookType = '[PlanCheck] Update CookType',
  UpdateSecurityType = '[PlanCheck] Update SecurityType',
  UpdateRoomSizeType = '[PlanCheck] Update RoomSizeType',
  UpdateSoundproofType = '[PlanCheck] Update SoundproofType',
  UpdateUnitBusType = '[PlanCheck] Update UnitBusType',
  UpdateRoomWashingType = '[PlanCheck] Update RoomWashingType',
  UpdateSpaceType = '[PlanCheck] Update SpaceType',
  UpdateWashRoomType = '[PlanCheck] Update WashRoomType',
  UpdateConvenienceStoreType = '[PlanCheck] Update ConvenienceStoreType',
  UpdateInternetType = '[PlanCheck] Update InternetType',
  UpdateStudentJoken = '[PlanCheck] UpdateStudentJoken',
  UpdateDeliveryBoxType = '[PlanCheck] Update DeliveryBoxType',
}

/** The number of the choice, or the position of the box whose mark turns over. */
const choice = <Type extends PlanCheckActionTypes>(type: Type) =>
  createAction(type, props<{ payload: { type: number } }>());
/** Whether the box is ticked now. */
const box = <Type extends PlanCheckActionTypes>(type: Type) =>
  createAction(type, props<{ payload: { type: boolean } }>());

/** Takes all answers back. */
export const InitAction = createAction(PlanCheckActionTypes.InitAction);
/** Names the plan whose conditions the answers become: the selected plan's record itself. */
export const SetAppSearch = createAction(
  PlanCheckActionTypes.SetAppSearch,
  props<{ payload: { type: SearchPlan } }>(),
);

// Working adults

export const UpdateLifeStyle = choice(PlanCheckActionTypes.UpdateLifeStyle);
/**
 * Only 0 has a rule. Another number is kept as the answer but changes no condition.
 */
export const UpdateBuget = choice(PlanCheckActionTypes.UpdateBuget);
export const UpdatePet = choice(PlanCheckActionTypes.UpdatePet);
/**
 * 0 and 1 each set a size range, which `madori[1]` can replace.
 */
export const UpdateImaSize = choice(PlanCheckActionTypes.UpdateImaSize);
export const UpdateUseSales = choice(PlanCheckActionTypes.UpdateUseSales);
export const UpdateWash = choice(PlanCheckActionTypes.UpdateWash);
export const UpdateSequrity = choice(PlanCheckActionTypes.UpdateSequrity);
export const UpdateChikunen = choice(PlanCheckActionTypes.UpdateChikunen);
/**
 * The payload is a position from 0 to 2, not a new value. Sending the same action twice takes the
 * mark back, and a position outside the list changes no mark.
 */
export const UpdateBike = choice(PlanCheckActionTypes.UpdateBike);
export const UpdateMadori = choice(PlanCheckActionTypes.UpdateMadori);
/**
 * Positions 0 to 3, each of which makes one preference a need.
 */
export const UpdateOther = choice(PlanCheckActionTypes.UpdateOther);
/** Writes the answers into the plan's conditions. */
export const UpdateSocietyJoken = createAction(PlanCheckActionTypes.UpdateSocietyJoken);

// Students

export const UpdateCookType = choice(PlanCheckActionTypes.UpdateCookType);
/**
 * Student choices are numbered from 1; a 0 would match none of the rules for this field.
 */
export const UpdateSecurityType = choice(PlanCheckActionTypes.UpdateSecurityType);
export const UpdateRoomSizeType = choice(PlanCheckActionTypes.UpdateRoomSizeType);
/**
 * Only 1 is told apart from the rest: 2 or no answer lead to the same building codes.
 */
export const UpdateSoundproofType = choice(PlanCheckActionTypes.UpdateSoundproofType);
export const UpdateUnitBusType = choice(PlanCheckActionTypes.UpdateUnitBusType);
/**
 * Carries the new state of the box, so sending it twice gives the same result, unlike the actions
 * that turn a mark over.
 */
export const UpdateRoomWashingType = box(PlanCheckActionTypes.UpdateRoomWashingType);
export const UpdateSpaceType = box(PlanCheckActionTypes.UpdateSpaceType);
export const UpdateWashRoomType = box(PlanCheckActionTypes.UpdateWashRoomType);
export const UpdateConvenienceStoreType = box(PlanCheckActionTypes.UpdateConvenienceStoreType);
export const UpdateInternetType = box(PlanCheckActionTypes.UpdateInternetType);
export const UpdateDeliveryBoxType = box(PlanCheckActionTypes.UpdateDeliveryBoxType);
/** Writes the answers into the plan's conditions. */
export const UpdateStudentJoken = createAction(PlanCheckActionTypes.UpdateStudentJoken);
