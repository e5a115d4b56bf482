import { AppType } from '@app/core/model/app-type';
import type { EndScreenInfo, FlagRecord, ModeFlags } from '@app/core/model/flag';
import * as AppActions from './app.actions';
import { AppInitialState, AppReducer, type AppState } from './app.reducer';
import { AppSelectors } from './app.selectors';

const endScreen = (name: string) => ({ name }) as EndScreenInfo;
const mode = (name: string) => ({ endScreen: endScreen(name) }) as ModeFlags;
const flag = { society: mode('a'), student: mode('b'), couple: mode('c') } as FlagRecord;
const stateOf = (changes: Partial<AppState>): AppState => ({ ...AppInitialState, ...changes });

describe('AppReducer', () => {
  it("keeps the end screen in the block of the user's mode", () => {
    // The user's mode and the state's appType differ here, which shows that the reducer goes by
    // the user's.
    const user = { ...AppInitialState.user, APP_TYPE: AppType.Couple };
    const state = AppReducer(
      stateOf({ user, flag, appType: AppType.Student }),
      AppActions.UpdateEndScreen({ payload: { endScreen: endScreen('new') } }),
    );
    expect(state.flag).toEqual({ ...flag, couple: mode('new') });
    // The projector runs the last step of the selector on the given block alone. The student block
    // must have kept its screen 'b'.
    expect(AppSelectors.getEndScreen.projector(state.flag!.student)).toEqual(endScreen('b'));
  });

  it("changes only its own part of the user's settings", () => {
    const state = AppReducer(
      AppInitialState,
      AppActions.EndGetPushNotificationState({ payload: { isEnabled: false } }),
    );
    const { user } = AppInitialState;
    expect(state.user).toEqual({
      ...user,
      Settings: { ...user.Settings, pushNotification: false },
    });
    // The reducer must copy the nested settings: an edit in place would change the shared initial
    // state for later tests too.
    expect(user.Settings.pushNotification).toBe(true);
  });
});

describe('AppSelectors', () => {
  const store = { app: stateOf({ appType: AppType.Student }) };

  it.each([
    [undefined, '相手', true],
    [AppType.Couple, 'パートナー', true],
    [AppType.Society, 'パートナー', false],
    ['' as const, '相手', true],
  ])('knows how the partner is called in mode "%s"', (appType, title, enabled) => {
    // Couple and society share a title but not the pairing, so the title doesn't tell whether
    // pairing is enabled.
    expect(AppSelectors.getCouplingPartnerTitle({ appType })(store)).toBe(title);
    expect(AppSelectors.isCouplingEnabled({ appType })(store)).toBe(enabled);
  });
});
