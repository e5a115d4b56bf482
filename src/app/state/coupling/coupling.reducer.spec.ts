/*
 * Checks the reducer and two selectors as plain functions, with no store or test module. A list of
 * actions is folded into a state, which the reducer cases compare with the expected one, so that
 * parts which should have stayed alone are checked too. The selector cases build their state
 * through the same fold.
 */
import { AppType } from '@app/core/model/app-type';
import { CouplingStatus } from '@app/core/model/coupling';
import * as CouplingActions from './coupling.actions';
import { CouplingInitialState, CouplingReducer, type CouplingStoreState } from './coupling.reducer';
import { CouplingSelectors } from './coupling.selectors';

const appType = AppType.Couple;
const failure = { code: 'AP_0001E', msg: '' };
/**
 * Each action gets the state that the one before it left, beginning with the initial state.
 */
const reduce = (
  actions: Parameters<typeof CouplingReducer>[1][],
  state: CouplingStoreState = CouplingInitialState,
) => actions.reduce(CouplingReducer, state);

describe('CouplingReducer', () => {
  it('starts a new invitation from a clean slate, but keeps the other modes', () => {
    const state = reduce([
      CouplingActions.GetCouplingStateSuccessAction({
        payload: { appType: AppType.Student, id: 'student', status: CouplingStatus.PAIRED },
      }),
      CouplingActions.GetTemporaryCouplingStateSuccessAction({ payload: { appType } }),
      CouplingActions.UpdateCouplingErrorAction({ payload: failure }),
      CouplingActions.SetMaintenanceModeAction({ payload: { maintenanceMode: true } }),
      CouplingActions.RequestCouplingSuccessAction({ payload: { appType, id: 'couple' } }),
    ]);
    // The couple record is PENDING ('0') though its payload names no status. The maintenance flag
    // set just before is back to false, and the student's record survives.
    expect(state).toEqual({
      couplings: {
        student: { appType: 'student', id: 'student', status: '1', loaded: true },
        society: { status: '9' },
        couple: { appType: 'couple', id: 'couple', status: '0' },
      },
      errors: {},
      maintenanceMode: false,
    });
  });

  it('forgets a dissolved pairing and keeps the error of an earlier attempt', () => {
    const state = reduce([
      CouplingActions.GetCouplingStateSuccessAction({
        payload: { appType, id: 'couple', status: CouplingStatus.PAIRED },
      }),
      CouplingActions.DeleteCouplingErrorAction({ payload: failure }),
      CouplingActions.DeleteCouplingSuccessAction({ payload: { appType } }),
    ]);
    // Success puts back the unpaired record without touching `errors`; starting a deletion is what
    // clears them.
    expect(state).toEqual({ ...CouplingInitialState, errors: { delete: failure } });
  });

  it('marks a lost pairing until it is dealt with', () => {
    const found = CouplingActions.GetUnknownCouplingSuccessAction({
      payload: { appType, couplingId: 'lost' },
    });
    const cleared = CouplingActions.GetUnknownCouplingSuccessAction({ payload: { appType } });
    expect(reduce([found]).couplings.couple).toEqual({ status: '9', unknownCouplingId: 'lost' });
    // The second action sets `unknownCouplingId` to undefined, which `toEqual` treats like an
    // absent field.
    expect(reduce([found, cleared]).couplings.couple).toEqual({ status: '9' });
  });
});

describe('CouplingSelectors', () => {
  it.each([
    [CouplingStatus.UNPAIRED, false, undefined],
    [CouplingStatus.PENDING, true, 5],
    [CouplingStatus.PAIRED, true, undefined],
  ])('with status %s tells of partners: %s, of a limit: %s', (status, partners, limitDate) => {
    const coupling = { appType, status, limitDate: 5, partner: { name: 'ゆき' } };
    // A state with this one feature is enough, as neither selector reads the user. The limit 5 is
    // stored in every row but comes out for PENDING only.
    const store = {
      coupling: reduce([CouplingActions.GetCouplingStateSuccessAction({ payload: coupling })]),
    };
    expect(!!CouplingSelectors.getCouplingPartners({ appType })(store)).toBe(partners);
    expect(CouplingSelectors.getCouplingRequestLimitDate({ appType })(store)).toBe(limitDate);
  });
});
