import type { SearchPlan } from '@app/core/model/search-plan';
import { formatSchoolName } from '@app/state/plan/format-school-name';
import { escapeMarkup } from '../dialog/escape-markup';

/** Where a long name may go on in the next line: around the kind of the school, before the campus. */
const breaks = /(?=大学|キャンパス)|(?<=大学院?|学校|学院|学園)(?!院|$)/g;

/** The name of a plan's school as markup that breaks as names do, for narrow places. */
export const schoolNameMarkup = (plan: Pick<SearchPlan, 'schoolInfo'>): string =>
  (formatSchoolName(plan) ?? '').split(breaks).map(escapeMarkup).join('<wbr>');
