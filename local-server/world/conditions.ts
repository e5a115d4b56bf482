import {
  chikunensuCodes,
  ekitohoCodes,
  feeIncludedCode,
  mensekiCodes,
  priceCodes,
} from '../../src/app/core/constants/condition-codes';
import type { Property } from './world';

export type Test = (property: Property) => boolean;

export const conditionNames = [
  'MADORI',
  'EKITOHO',
  'CHIKUNENSU',
  'MENSEKIFROM',
  'MENSEKITO',
  'SHUMOKU',
  'TATEKOUZOU',
] as const;

/** One test for each basic condition, and one for the rent. */
export type Conditions = Record<(typeof conditionNames)[number] | 'PRICE', Test>;

/** The codes that a plan names for a group; none means no restriction. */
export type CodesOf = (group: string) => string[];

const meaning = <T>(table: readonly T[], matches: (entry: T) => boolean, code: string): T => {
  const entry = table.find(matches);
  if (!entry) throw new Error(`There is no condition code "${code}".`);
  return entry;
};

/** Several codes of one group widen the search, so the loosest limit holds. */
const highest = (limits: number[]) => (limits.length ? Math.max(...limits) : Infinity);
const lowest = (limits: number[]) => (limits.length ? Math.min(...limits) : 0);

const bounds = (table: typeof mensekiCodes, from: string[], to: string[]) => ({
  from: lowest(from.map((code) => meaning(table, (entry) => entry.from === code, code).value)),
  to: highest(to.map((code) => meaning(table, (entry) => entry.to === code, code).value)),
});

const among = (codes: string[], value: string) => !codes.length || codes.includes(value);

/** The highest rent that can be asked for stands for no limit at all. */
const noUpperRent = priceCodes.at(-1)!.value;

export const rentTest =
  (from: number, to: number, withFee: boolean): Test =>
  ({ room }) => {
    const rent = room.rent + (withFee ? room.fee : 0);
    return rent >= from && (to >= noUpperRent || rent <= to);
  };

export const readConditions = (codes: CodesOf): Conditions => {
  const limit = (table: typeof ekitohoCodes, group: string) =>
    highest(codes(group).map((code) => meaning(table, (entry) => entry.code === code, code).limit));
  const walk = limit(ekitohoCodes, 'EKITOHO');
  const years = limit(chikunensuCodes, 'CHIKUNENSU');
  const area = bounds(mensekiCodes, codes('MENSEKIFROM'), codes('MENSEKITO'));
  const rent = bounds(priceCodes, codes('PRICEFROM'), codes('PRICETO'));
  const [layouts, kinds, structures] = ['MADORI', 'SHUMOKU', 'TATEKOUZOU'].map(codes);
  return {
    MADORI: ({ room }) => among(layouts, room.layout),
    // No walk is short enough where the station is reached by bus.
    EKITOHO: ({ byBus, building }) => (byBus ? Infinity : building.walk) <= walk,
    CHIKUNENSU: ({ building }) => building.years <= years,
    MENSEKIFROM: ({ room }) => room.area >= area.from,
    MENSEKITO: ({ room }) => room.area <= area.to,
    SHUMOKU: ({ building }) => among(kinds, building.kind),
    TATEKOUZOU: ({ building }) => among(structures, building.structure),
    PRICE: rentTest(rent.from, rent.to, codes('PRICEOPT').includes(feeIncludedCode)),
  };
};
