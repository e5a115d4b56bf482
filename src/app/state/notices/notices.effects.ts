import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { EMPTY, map, mergeMap, switchMap, take } from 'rxjs';
import { GetAppInfoService, SetAlreadyReadInfoService } from '@app/core/api/notices.service';
import { UpdatedInitAppType } from '../app/app.actions';
import { AppSelectors } from '../app/app.selectors';
import { injectEffectOf } from '../effects';
import * as InfoActions from './notices.actions';
import { KivoraInfoSelectors } from './notices.selectors';

/** Fetches the operator's notices, and tells the server which of them were read. */
@Injectable()
export class KivoraInfoEffects {
  private readonly store = inject(Store);
  private readonly effectOf = injectEffectOf();
  private readonly appInfo = inject(GetAppInfoService);
  private readonly readMarks = inject(SetAlreadyReadInfoService);
  private readonly appType = this.store.selectSignal(AppSelectors.getAppType);

  /** Comes at every start and mode change, so the notices are always those of the user in use. */
  readonly updatedInitAppType$ = this.effectOf(UpdatedInitAppType, ({ payload }) => [
    InfoActions.GetAppInfos({ payload: { uuid: payload.user.UUID } }),
  ]);

  // Only the latest answer counts: an older one may belong to another user.
  readonly getAppInfos$ = this.effectOf(
    InfoActions.GetAppInfos,
    ({ payload }) =>
      // A mode fetches them before its page has made it the one that calls go to.
      this.appInfo.getAppInfo({ UID: payload.uuid }, this.appType()).pipe(
        map(({ infoPrivate, infoPublic, unreadCount }) =>
          InfoActions.GetAppInfosSucceed({
            payload: {
              infoPrivateList: infoPrivate,
              infoPublicList: infoPublic,
              appInfoCnt: unreadCount,
            },
          }),
        ),
      ),
    () => InfoActions.GetAppInfosError(),
    switchMap,
  );

  readonly setKivoraInfoRead$ = this.effectOf(
    InfoActions.SetKivoraInfoRead,
    ({ payload: { uuid, infoId } }) =>
      this.store.select(KivoraInfoSelectors.getInfo({ infoId })).pipe(
        take(1),
        map((notices) => notices.filter(({ infoRead }) => !infoRead)),
        mergeMap((unread) =>
          unread.length
            ? this.readMarks.setAlreadyReadInfo({
                UID: uuid,
                INFO_ID: unread.map((notice) => notice.infoId).join(),
              })
            : EMPTY,
        ),
        map((response) => InfoActions.SetKivoraInfoReadSucceed({ payload: { response } })),
      ),
    () => InfoActions.SetKivoraInfoReadError(),
  );
}
