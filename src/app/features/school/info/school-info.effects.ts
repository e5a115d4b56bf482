/*
 * Answers a request for the school list with a call to the service, and passes the outcome on to
 * the reducer as a success or error action.
 */
import { inject, Injectable } from '@angular/core';
import { map } from 'rxjs';
import { GetSchoolInfoListService } from '@app/core/api/schools.service';
import { injectEffectOf } from '@app/state/effects';
import * as SchoolInfo from './school-info.actions';

@Injectable()
export class SchoolInfoEffects {
  private readonly schoolList = inject(GetSchoolInfoListService);
  private readonly effectOf = injectEffectOf();

  /**
   * The reply names its list schoolList, the payload schoolInfoList, hence the renaming.
   */
  readonly getSchoolInfoList$ = this.effectOf(
    SchoolInfo.GetSchoolInfoList,
    () =>
      this.schoolList
        .getSchoolInfoList()
        .pipe(
          map(({ schoolList: schoolInfoList }) =>
            SchoolInfo.GetSchoolInfoListSuccess({ payload: { schoolInfoList } }),
          ),
        ),
    () => SchoolInfo.GetSchoolInfoListError(),
  );
}
