/*
 * Checks the notice reducer and the lookup by id as pure functions, without a store. All tests
 * start from the same loaded state, which the reducer itself builds from a successful fetch and
 * which no test changes in place.
 */
import type { PrivateInfo, PublicInfo } from '@app/core/model/notice';
import * as InfoActions from './notices.actions';
import { InfoReducer, KivoraInfoInitialState } from './notices.reducer';
import { KivoraInfoSelectors } from './notices.selectors';

const notice = <T extends PrivateInfo | PublicInfo>(infoId: string, infoRead = false) =>
  ({ infoId, infoRead }) as T;

describe('InfoReducer', () => {
  const loaded = InfoReducer(
    KivoraInfoInitialState,
    InfoActions.GetAppInfosSucceed({
      payload: {
        infoPrivateList: [notice('3'), notice('9', true)],
        infoPublicList: [notice('7'), notice('8')],
        appInfoCnt: 3,
      },
    }),
  );

  it('marks as read what the server confirms, and leaves the count to the server', () => {
    // Covers three outcomes: 3 is confirmed and becomes read, 7 is refused and stays unread, and 9
    // is refused but was read before, so it must not fall back. Notice 8 isn't mentioned and stays
    // as it was.
    const MAIN = [
      { INFO_ID: '3', ISSUCCESS: '1' },
      { INFO_ID: '7', ISSUCCESS: '0' },
      { INFO_ID: '9', ISSUCCESS: '0' },
    ];
    const state = InfoReducer(
      loaded,
      InfoActions.SetKivoraInfoReadSucceed({ payload: { response: { MAIN } } }),
    );
    expect(state.infoPrivateList).toEqual([notice('3', true), notice('9', true)]);
    expect(state.infoPublicList).toEqual([notice('7'), notice('8')]);
    expect(state.appInfoCnt).toBe(3);
  });

  it('finds notices by id, public ones first', () => {
    // The ids are given as 3, 7 and come back as 7, 3: the order of the lists decides, not that of
    // the request.
    const infos = KivoraInfoSelectors.getInfo({ infoId: ['3', '7'] })({ kivoraInfo: loaded });
    expect(infos.map(({ infoId }) => infoId)).toEqual(['7', '3']);
  });

  it('shows nothing after a failed fetch', () => {
    expect(InfoReducer(loaded, InfoActions.GetAppInfosError())).toEqual({
      ...KivoraInfoInitialState,
      failedApp: true,
    });
  });
});
