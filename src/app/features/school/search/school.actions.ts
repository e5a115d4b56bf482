/*
 * Defines the messages between the search page, its effects and its reducer. The page sends
 * LoadSchool, ClearSchoolList and ChangeSchoolStatus, and the effects answer with the others. A
 * search ends in LoadedSchool, in SelectedFreeword after a detour through SelectFreeword, or in
 * one of the two failures.
 */
import { createAction, props } from '@ngrx/store';
import type { PlaceCondition } from '@app/core/api/areas.service';
import type { PlaceSearchResult } from '@app/core/model/areas';
import type { SchoolSearchReply } from '@app/core/model/schools';
import type { SchoolStatus } from './school.reducer';

export enum SchoolActionTypes {
  LoadSchool = '[School] Load School',
  LoadedSchool = '[School] Loaded School',
  LoadedFailedSchool = '[School] Loaded Failed School',
  // Ends in a blank.
  SelectFreeword = '[School] Select Freeword ',
  SelectedFreeword = '[School] Selected Freeword',
  SelectedFailedFreeword = '[School] Selected Failed Freeword',
  ClearSchoolList = '[School] Clear School List',
  ChangeSchoolStatus = '[School] Change School Status',
}

/** A page of schools. The token is for places, which are searched when no school has the name. */
export const LoadSchool = createAction(
  SchoolActionTypes.LoadSchool,
  props<{
    payload: {
      /**
       * pageNo starts at 1 and rises after a page has arrived, be it of schools or of places.
       */
      requestParam: { inputValue: string; pageNo: number; count: number };
      pagetoken: string | null;
    };
  }>(),
);
export const LoadedSchool = createAction(
  SchoolActionTypes.LoadedSchool,
  props<{ payload: { returnData: SchoolSearchReply } }>(),
);
export const LoadedFailedSchool = createAction(SchoolActionTypes.LoadedFailedSchool);

/**
 * Comes from the effect that found no school, with the same keyword and token.
 */
export const SelectFreeword = createAction(
  SchoolActionTypes.SelectFreeword,
  props<{ payload: { cnd: PlaceCondition } }>(),
);
export const SelectedFreeword = createAction(
  SchoolActionTypes.SelectedFreeword,
  props<{ payload: { places: PlaceSearchResult } }>(),
);
export const SelectedFailedFreeword = createAction(SchoolActionTypes.SelectedFailedFreeword);

/** Gives up what was found and what is still being asked. */
export const ClearSchoolList = createAction(SchoolActionTypes.ClearSchoolList);
/**
 * Sets the status back before a request, so that the next different one is known to be its
 * outcome.
 */
export const ChangeSchoolStatus = createAction(
  SchoolActionTypes.ChangeSchoolStatus,
  props<{ payload: { schoolStatus: SchoolStatus } }>(),
);
