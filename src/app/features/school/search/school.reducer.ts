import { createReducer, on } from '@ngrx/store';
import type { SchoolHit } from '@app/core/model/schools';
import type { PlaceRecord } from '@app/core/model/search-plan';
import * as School from './school.actions';

/** How the last request of the school search ended. */
export const SchoolStatus = { FAILED: 0, SCHOOLS: 1, PLACES: 2, NOTHING_SEARCHED: 3 } as const;
export type SchoolStatus = (typeof SchoolStatus)[keyof typeof SchoolStatus];

/** A student's search for their school, or for a place in its stead. */
export interface SchoolState {
  /** Found so far; later pages are appended. */
  schoollist: SchoolHit[];
  schoolListLoading: boolean;
  schoolStatus: SchoolStatus;
  /** Whether the list is shorter than the number found. */
  nextPageFlg: boolean;
  /** Leads to the next page of places. */
  nextPageToken: string | null;
  placeList: PlaceRecord[];
}

export const SchoolInitialState: SchoolState = {
  schoollist: [],
  schoolListLoading: false,
  schoolStatus: SchoolStatus.NOTHING_SEARCHED,
  nextPageFlg: false,
  nextPageToken: null,
  placeList: [],
};

export const SchoolReducer = createReducer(
  SchoolInitialState,

  on(School.LoadSchool, School.SelectFreeword, (state) => ({
    ...state,
    schoolListLoading: true,
    nextPageFlg: false,
  })),
  on(School.LoadedSchool, (state, { payload: { returnData } }) => {
    const [page] = returnData.SCHOOL_LIST;
    const schoollist = [...state.schoollist, ...page.SCHOOL];
    return {
      ...state,
      schoollist,
      schoolListLoading: false,
      schoolStatus: SchoolStatus.SCHOOLS,
      // A page may have lost a school on its way, but the last one is followed by an empty one.
      nextPageFlg: !!page.SCHOOL.length && schoollist.length < Number(returnData.SCHOOL_COUNT[0]),
      placeList: [],
    };
  }),
  on(School.SelectedFreeword, (state, { payload: { places } }) => ({
    ...state,
    schoollist: [],
    schoolListLoading: false,
    schoolStatus: SchoolStatus.PLACES,
    nextPageToken: places.NEXT_PAGE_TOKEN,
    placeList: [...state.placeList, ...places.PLACE_LIST],
  })),
  on(School.LoadedFailedSchool, School.SelectedFailedFreeword, (state) => ({
    ...state,
    schoolListLoading: false,
    schoolStatus: SchoolStatus.FAILED,
  })),
  on(School.ClearSchoolList, () => ({ ...SchoolInitialState })),
  on(School.ChangeSchoolStatus, (state, { payload }) => ({ ...state, ...payload })),
);
