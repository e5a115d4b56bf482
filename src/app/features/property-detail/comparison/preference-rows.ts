import {
  ComparisonConstants,
  KodawariCodes as code,
  PlanConditionConstants,
} from '@app/core/constants/plan-condition';
import type { PropertyDetailModel } from '@app/core/model/property-detail';
import type { IconName } from '@app/shared/ui/icons/icons';

/** What a property says to a preference, in words. */
type Answer = (isMet: boolean, room: Pick<PropertyDetailModel, 'kaidate' | 'houi'>) => string;

const oneOf =
  (met: string, missed: string): Answer =>
  (isMet) =>
    isMet ? met : missed;

const { IS_AROUND_HERE, IS_NOT_AROUND_HERE, AVAILABLE, NOT_AVAILABLE, POSSIBILITY, IMPOSSIBILITY } =
  ComparisonConstants;
const near = oneOf(IS_AROUND_HERE, IS_NOT_AROUND_HERE);
const presence = oneOf(AVAILABLE, NOT_AVAILABLE);
const negotiable = oneOf(POSSIBILITY, IMPOSSIBILITY);
/** Storeys and floor are parted by " / ". */
const floor: Answer = (_, { kaidate = '' }) => kaidate.split(' / ')[1] || kaidate;
const direction: Answer = (_, { houi }) => houi || 'ー';

/** Each preference with its answer and its icon. */
const answers: Readonly<Record<string, readonly [answer: Answer, icon: IconName]>> = {
  [code.SUPERMARK_400]: [near, 'cart'],
  [code.CONVENIENCE_STORE_400]: [near, 'storefront'],
  [code.BATHROOM_AND_TOILET]: [presence, 'bath'],
  [code.BIDET_TOILET]: [presence, 'toilet'],
  [code.WASHSTAND]: [presence, 'faucet'],
  [code.WASHING_MACHINE_AREA]: [presence, 'water'],
  [code.BATHROOM_DRYER]: [presence, 'wind'],
  [code.TWO_GAS_STOVE]: [presence, 'stove'],
  [code.ABOVE_SECOND_FLOOR]: [floor, 'building'],
  [code.AUTOMATIC_LOCK]: [presence, 'lock'],
  [code.MONITOR_INTERCOM]: [presence, 'intercom'],
  [code.CITY_GAS]: [presence, 'flame'],
  [code.WOODEN_FLOOR]: [presence, 'boards'],
  [code.AIR_CONDITIONING]: [presence, 'snow'],
  [code.STORAGE_SPACE_ALL]: [presence, 'storage'],
  [code.INTERNET]: [presence, 'wifi'],
  [code.DELIVERY_BOX]: [presence, 'parcel'],
  [code.HOUSE_FACING_SOUTH]: [direction, 'sun'],
  [code.PET_NEGOTIABLE]: [negotiable, 'paw'],
  [code.MUSICAL_INSTRUMENT_NEGOTIABLE]: [negotiable, 'note'],
  [code.THROW_GARBAGES_ANYTIME]: [negotiable, 'bin'],
  [code.BICYCLE_PARKING]: [presence, 'bicycle'],
  [code.MOTORCYCLE_PARKING]: [presence, 'motorcycle'],
  [code.PARKING_LOT]: [presence, 'car'],
};

/**
 * The 24 rows in which a property is compared with the plan's preferences. The two distances to a
 * supermarket share the first.
 */
export const preferenceRows = PlanConditionConstants.requestKodawariList.flatMap(
  ({ id, cd, name }) => {
    const row = answers[cd];
    return row ? [{ id, cd, name, answer: row[0], icon: row[1] }] : [];
  },
);
