import type { Call, Context } from '../service';
import { readArea, splitCodes } from './area';
import { type Conditions, readConditions, type Test } from './conditions';
import type { Property } from './world';

/** What a plan asks of a room, wherever it lies. */
export interface Wishes {
  conditions: Conditions;
  required: string[];
  wished: string[];
}

export interface Search extends Wishes {
  area: Test;
}

/** The required preferences travel under a name that differs by service. */
export const readWishes = (call: Call, required = 'KODAWARI'): Wishes => ({
  conditions: readConditions((group) => splitCodes(call.get(group))),
  required: splitCodes(call.get(required)),
  wished: splitCodes(call.get('KODAWARI_POSSIBLE')),
});

export const readSearch = (call: Call, { world }: Context, required?: string): Search => ({
  ...readWishes(call, required),
  area: readArea(call, world),
});

export const suits = (property: Property, { conditions, required }: Wishes): boolean =>
  Object.values(conditions).every((holds) => holds(property)) &&
  required.every((code) => property.room.preferences.has(code));

const missingWishes = ({ room }: Property, wished: string[]): number =>
  wished.filter((code) => !room.preferences.has(code)).length;

/** In per cent; a room that the search doesn't find has none. */
export const matchDegree = (property: Property, search: Search): number | undefined =>
  search.area(property) && suits(property, search)
    ? 100 - missingWishes(property, search.wished)
    : undefined;

export const isListed = ({ state }: Context, { no }: Property): boolean => !state.ended.has(no);

/** The one judgement behind lists, counts and pins. */
export const findRooms = (context: Context, search: Search): Property[] =>
  context.world.properties.filter(
    (property) => isListed(context, property) && search.area(property) && suits(property, search),
  );

/** The asked numbers that are still listed, in the asked order. */
export const askedProperties = (context: Context, numbers: string): Property[] =>
  splitCodes(numbers).flatMap((no) => {
    const property = context.world.byNumber.get(no);
    return property && isListed(context, property) ? [property] : [];
  });

type SortKey = (property: Property, search: Search) => number;

/** By the codes of the app's sort choices; the lowest value comes first. */
const sortKeys: Record<string, SortKey> = {
  7: ({ room }) => room.rent,
  8: ({ room }) => -room.rent,
  12: ({ room }) => -room.area,
  20: ({ building }) => building.years,
  33: ({ room }) => room.listedDaysAgo,
  57: (property, search) => -(matchDegree(property, search) ?? 0),
  95: () => 0,
};

/** Equal ones go by number, so that pages never overlap. A sort without a key keeps the order. */
export const sorted = (properties: Property[], sort: string, search: Search): Property[] => {
  const keyOf = sortKeys[sort];
  if (!keyOf) return properties;
  return properties
    .map((property) => ({ property, key: keyOf(property, search) }))
    .sort((one, other) => one.key - other.key || (one.property.no < other.property.no ? -1 : 1))
    .map(({ property }) => property);
};

export const pageOf = <T>(list: T[], page: number, size: number): T[] =>
  list.slice((page - 1) * size, page * size);
