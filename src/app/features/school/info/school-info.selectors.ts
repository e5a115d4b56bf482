import { createFeatureSelector, createSelector } from '@ngrx/store';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import type { SchoolInfoState } from './school-info.reducer';

const getSchoolInfoState = createFeatureSelector<SchoolInfoState>('schoolInfo');
const getSchoolInfoList = createSelector(getSchoolInfoState, (state) => state.schoolInfoList);

export const SchoolInfoSelectors = {
  getSchoolInfoList,
  /** Whether the list could not be loaded so far. */
  isListMissing: createSelector(
    getSchoolInfoState,
    ({ loading, schoolInfoList }) => !loading && !schoolInfoList.length,
  ),
  /** Whether the campus of the selected plan has a page. */
  showSelectedCampus: createSelector(
    AppSearchSelectors.getSchool,
    getSchoolInfoList,
    (school, list) =>
      !!list
        .find(({ code }) => code === school?.schoolId)
        ?.campusList.some(({ code }) => code === school?.campusId),
  ),
};
