import { createReducer } from '@ngrx/store';

/** What the result area of the school search shows. */
export const SchoolStatus = { FAILED: 0, SCHOOLS: 1, PLACES: 2, NOTHING_SEARCHED: 3 } as const;
export type SchoolStatus = (typeof SchoolStatus)[keyof typeof SchoolStatus];

/** A student's search for their school, or for a place in its stead. */
export interface SchoolState {
  returnSearchSchool: unknown;
  /** Found so far; later pages are appended. */
  schoollist: unknown[];
  schoolListLoading: boolean;
  schoolName: { searchSchoolName: string | null; selectSchoolName: string | null };
  schoolStatus: SchoolStatus;
  /** Whether the list is shorter than the number found. */
  nextPageFlg: boolean;
  nextPageToken: string | null;
  placeList: unknown[];
}

export const SchoolInitialState: SchoolState = {
  returnSearchSchool: null,
  schoollist: [],
  schoolListLoading: false,
  schoolName: { searchSchoolName: null, selectSchoolName: null },
  schoolStatus: SchoolStatus.NOTHING_SEARCHED,
  nextPageFlg: false,
  nextPageToken: null,
  placeList: [],
};

export const SchoolReducer = createReducer(SchoolInitialState);
