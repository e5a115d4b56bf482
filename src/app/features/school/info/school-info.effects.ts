import { inject, Injectable } from '@angular/core';
import {
  GetCampusInfoService,
  GetSchoolInfoListService,
  GetSchoolInfoService,
} from '@app/core/api/schools.service';
import { injectEffectOf } from '@app/state/effects';
import { map } from 'rxjs';
import * as SchoolInfo from './school-info.actions';

@Injectable()
export class SchoolInfoEffects {
  private readonly schoolList = inject(GetSchoolInfoListService);
  private readonly school = inject(GetSchoolInfoService);
  private readonly campus = inject(GetCampusInfoService);
  private readonly effectOf = injectEffectOf();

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

  readonly getSchoolInfo$ = this.effectOf(
    SchoolInfo.GetSchoolInfo,
    ({ payload }) =>
      this.school
        .getSchoolInfo(payload.academicId)
        .pipe(
          map((schoolInfo) =>
            SchoolInfo.GetSchoolInfoSuccess({ payload: { ...payload, schoolInfo } }),
          ),
        ),
    (_, { payload }) => SchoolInfo.GetSchoolInfoError(payload),
  );

  readonly getCampusInfo$ = this.effectOf(
    SchoolInfo.GetCampusInfo,
    ({ payload }) =>
      this.campus
        .getCampusInfo(payload.academicId, payload.campusId)
        .pipe(
          map((campusInfo) =>
            SchoolInfo.GetCampusInfoSuccess({ payload: { ...payload, campusInfo } }),
          ),
        ),
    (_, { payload }) => SchoolInfo.GetCampusInfoError(payload),
  );
}
