import { ComparisonConstants, PlanConditionConstants } from '@app/core/constants/plan-condition';
import type { PropertyDetailModel } from '@app/core/model/property-detail';
import { type Preference, preferences } from '@app/features/rooms/preferences';

/** What a property says to a preference, in words. */
type Answer = (isMet: boolean, room: Pick<PropertyDetailModel, 'kaidate' | 'houi'>) => string;

const oneOf =
  (met: string, missed: string): Answer =>
  (isMet) =>
    isMet ? met : missed;

const { IS_AROUND_HERE, IS_NOT_AROUND_HERE, AVAILABLE, NOT_AVAILABLE, POSSIBILITY, IMPOSSIBILITY } =
  ComparisonConstants;

const answers: Readonly<Record<Preference['answer'], Answer>> = {
  near: oneOf(IS_AROUND_HERE, IS_NOT_AROUND_HERE),
  presence: oneOf(AVAILABLE, NOT_AVAILABLE),
  negotiable: oneOf(POSSIBILITY, IMPOSSIBILITY),
  /** Storeys and floor are parted by " / ". */
  floor: (_, { kaidate = '' }) => kaidate.split(' / ')[1] || kaidate,
  direction: (_, { houi }) => houi || 'ー',
};

/** The rows in which a property is compared with the plan's preferences. */
export const preferenceRows = preferences.map(({ code, answer, icon }) => {
  const { id, name } = PlanConditionConstants.requestKodawariList.find(({ cd }) => cd === code)!;
  return { id, cd: code, name, answer: answers[answer], icon };
});
