/*
 * Collects the questionnaire's answers and, on request, has PlanCheckJokenService write them into
 * the plan. Each answer action replaces one field in a fresh copy of the state, through a handler
 * made by `keep` or `turnOver`. The plan enters with SetAppSearch, and the two condition actions
 * then pass the whole state to the service. Nothing here resets the plan, so earlier conditions
 * remain unless that was done before.
 */
import { createReducer, on } from '@ngrx/store';
import type { SearchPlan } from '@app/core/model/search-plan';
import * as PlanCheck from './plan-check.actions';
import { PlanCheckJokenService } from './plan-check-joken.service';
import type { BoxField, ChecksField, ChoiceField, PlanningCheck } from './planning-check';

/** The preference questionnaire. */
export interface PlanCheckState {
  planningCheck: PlanningCheck;
  /** A copy of the plan, whose conditions the answers become. */
  appSearch: SearchPlan | null;
}

/**
 * Null means unanswered, which differs from the valid answer 0. The lengths of the mark lists are
 * fixed here, as turning a mark over keeps the length. InitAction returns this same object, so it
 * also drops the plan.
 */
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

/**
 * Made without the injector, which works because the class has no constructor dependencies. It
 * holds no state, so a second instance elsewhere makes no difference.
 */
const joken = new PlanCheckJokenService();

/**
 * Copies the state and the answers but not the plan, which stays the same object.
 */
const setAnswer = <Field extends keyof PlanningCheck>(
  state: PlanCheckState,
  field: Field,
  answer: PlanningCheck[Field],
): PlanCheckState => ({ ...state, planningCheck: { ...state.planningCheck, [field]: answer } });

/** Keeps the given answer: the number of a choice, or whether a box is ticked. */
const keep =
  <Field extends ChoiceField | BoxField>(field: Field) =>
  (state: PlanCheckState, { payload }: { payload: { type: NonNullable<PlanningCheck[Field]> } }) =>
    setAnswer(state, field, payload.type);

/** Turns one of a question's marks over. */
const turnOver =
  (field: ChecksField) =>
  (state: PlanCheckState, { payload }: { payload: { type: number } }) =>
    setAnswer(
      state,
      field,
      state.planningCheck[field].map((mark, index) => mark !== (index === payload.type)),
    );

/**
 * `turnOver` flips by inequality: for position 2, the mark at index 2 is compared with true and
 * changes, while the others are compared with false and stay.
 */
export const PlanCheckReducer = createReducer(
  PlanCheckInitialState,
  on(PlanCheck.InitAction, () => PlanCheckInitialState),
  on(PlanCheck.SetAppSearch, (state, { payload }) => ({ ...state, appSearch: payload.type })),

  on(PlanCheck.UpdateLifeStyle, turnOver('lifeStyle')),
  on(PlanCheck.UpdateBuget, keep('buget')),
  on(PlanCheck.UpdatePet, keep('pet')),
  on(PlanCheck.UpdateImaSize, keep('imaSize')),
  on(PlanCheck.UpdateUseSales, keep('useSales')),
  on(PlanCheck.UpdateWash, keep('wash')),
  on(PlanCheck.UpdateSequrity, keep('security')),
  on(PlanCheck.UpdateChikunen, keep('chikunen')),
  on(PlanCheck.UpdateBike, turnOver('bike')),
  on(PlanCheck.UpdateMadori, turnOver('madori')),
  on(PlanCheck.UpdateOther, turnOver('other')),

  on(PlanCheck.UpdateCookType, keep('cookType')),
  on(PlanCheck.UpdateSecurityType, keep('securityType')),
  on(PlanCheck.UpdateRoomSizeType, keep('roomSizeType')),
  on(PlanCheck.UpdateSoundproofType, keep('soundproofType')),
  on(PlanCheck.UpdateUnitBusType, keep('unitBusType')),
  on(PlanCheck.UpdateRoomWashingType, keep('roomWashingType')),
  on(PlanCheck.UpdateSpaceType, keep('spaceType')),
  on(PlanCheck.UpdateWashRoomType, keep('washRoomType')),
  on(PlanCheck.UpdateConvenienceStoreType, keep('convenienceStoreType')),
  on(PlanCheck.UpdateInternetType, keep('internetType')),
  on(PlanCheck.UpdateDeliveryBoxType, keep('deliveryBoxType')),

  // Both edit the plan in place. The conditions page, which opens next, takes them over.
  on(PlanCheck.UpdateSocietyJoken, (state) => {
    // Does nothing if no plan is set or the plan has no `joken`.
    joken.updateSocistyJoken(state);
    // A new outer object signals a change, but `appSearch` keeps its reference, so a selector that
    // returns only the plan does not emit again.
    return { ...state };
  }),
  on(PlanCheck.UpdateStudentJoken, (state) => {
    // Writes even when nothing was answered, because the rules for unticked boxes and for
    // `soundproofType` match the initial answers.
    joken.updateStudentJoken(state);
    return { ...state };
  }),
);
