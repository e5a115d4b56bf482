/*
 * Turns the request for a shop into two calls, one after the other, and their answers into actions
 * for the reducer. GetMemberDetail fetches the shop, its success asks for the pictures with the
 * shop's CODE, and GetEstateImages fetches those. The shop has to come first because its CODE is
 * the key for the pictures.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { EMPTY, map, of, switchMap } from 'rxjs';
import { GetEstateImageInfoAllService, MemberDetailService } from '@app/core/api/agents.service';
import { ENVIRONMENT } from '@app/core/environment';
import type { EstateImageInfo } from '@app/core/model/agents';
import { injectEffectOf, injectGuarded } from '@app/state/effects';
import * as MemberDetail from './member-detail.actions';
import { EstateImageSerialNo } from './member-detail.selectors';

/** Loads a shop and then its pictures. Whoever asks for another one wants neither any more. */
@Injectable()
export class MemberDetailEffects {
  private readonly actions$ = inject(Actions);
  private readonly shops = inject(MemberDetailService);
  private readonly images = inject(GetEstateImageInfoAllService);
  private readonly pictureHost = inject(ENVIRONMENT).marvoApiHost;
  private readonly effectOf = injectEffectOf();
  private readonly guarded = injectGuarded();

  readonly getMemberDetail$ = this.effectOf(
    MemberDetail.GetMemberDetail,
    ({ payload: { kailinkNo } }) =>
      this.shops
        .searchMemberDetail({ KAILINKNO: kailinkNo })
        .pipe(
          map((memberDetailInfo) =>
            MemberDetail.SucceedGetMemberDetail({ payload: { memberDetailInfo } }),
          ),
        ),
    () => MemberDetail.FailedGetMemberDetail(),
    switchMap,
  );

  readonly succeedGetMemberDetail$ = this.effectOf(
    MemberDetail.SucceedGetMemberDetail,
    ({ payload }) =>
      of(
        MemberDetail.GetEstateImages({ payload: { sixDigitsCode: payload.memberDetailInfo.CODE } }),
      ),
  );

  /**
   * GetMemberDetail is heard here too, though it loads no pictures: switching to EMPTY drops a
   * picture request still under way. Otherwise pictures of the shop before could arrive after a
   * new shop was asked for.
   */
  readonly getEstateImageInfo$ = createEffect(() =>
    this.actions$.pipe(
      ofType(MemberDetail.GetEstateImages, MemberDetail.GetMemberDetail),
      switchMap((action) =>
        action.type === MemberDetail.GetMemberDetail.type
          ? EMPTY
          : this.loadPictures(action.payload.sixDigitsCode),
      ),
    ),
  );

  /**
   * Assigned after the effect that uses it, which works because that effect reads it when an
   * action arrives, not while the fields are set up.
   */
  private readonly loadPictures = this.guarded(
    (kaiLinkNo: string | undefined) =>
      this.images.getEstateImageInfoAll({ kaiLinkNo }).pipe(
        map(({ img_list }) => img_list.img.map((picture) => this.withHost(picture))),
        map((estateImageInfo) =>
          MemberDetail.SucceedGetEstateImages({ payload: { estateImageInfo } }),
        ),
      ),
    () => MemberDetail.FailedGetEstateImages(),
  );

  /** Panoramas come with a whole address, the others with a path. */
  private withHost(picture: EstateImageInfo): EstateImageInfo {
    // The host is put in front as it is, with no slash added: "/a.jpg" becomes the host followed
    // by "/a.jpg". The result is a copy, so the picture in the answer stays unchanged.
    return picture.serial_no === EstateImageSerialNo.panorama
      ? picture
      : { ...picture, url: this.pictureHost + picture.url };
  }
}
