import type { SearchPlan } from '@app/core/model/search-plan';

/** The school that a plan starts from, directly followed by its campus; without one, the place. */
export const formatSchoolName = (plan: Pick<SearchPlan, 'schoolInfo'>): string | undefined => {
  const { schoolNm, campusNm, place } = plan.schoolInfo ?? {};
  return schoolNm ? `${schoolNm}${campusNm ?? ''}` : place?.NAME || undefined;
};
