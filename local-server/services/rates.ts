/*
 * Measures rooms against the user's own wishes and those of a partner. One service gives a single
 * degree of match for a room, the other a table with a row for each condition. Both read the
 * user's side from the call and the partner's from a stored plan through `partnerSearch`; without
 * a partner, the partner's part of the reply is empty and the rest is answered as usual.
 */
import { kodawariList } from '../../src/app/core/constants/condition-codes';
import type { ComparisonRow, ConcordanceRateEntry } from '../../src/app/core/model/rooms';
import { dataReply } from '../replies';
import type { Call, Context, Services } from '../service';
import { splitCodes } from '../world/area';
import { conditionNames } from '../world/conditions';
import {
  isListed,
  matchDegree,
  readSearch,
  readWishes,
  type Search,
  type Wishes,
} from '../world/search';
import { partnerPlan, storedSearch } from '../world/stored-plan';
import type { Property } from '../world/world';

/**
 * Gives undefined when no partner plan is found; both services test for that before they use it.
 */
const partnerSearch = (call: Call, context: Context): Search | undefined => {
  const partner = partnerPlan(context, call.mode, call.get('UID'), call.get('COUPLE_ID'));
  return partner && storedSearch(partner.plan, context.world, call.mode);
};

const text = (holds: boolean): ComparisonRow['comparisonResult'] => (holds ? 'true' : 'false');

/** The same 32 rows for every room: seven conditions, then the 25 preferences. */
const comparison = (property: Property, { conditions }: Wishes): ComparisonRow[] => [
  ...conditionNames.map((name) => ({
    jokenCode: '',
    jokenTagName: name,
    comparisonResult: text(conditions[name](property)),
  })),
  ...kodawariList.map(({ code }) => ({
    jokenCode: code,
    jokenTagName: 'KODAWARI',
    comparisonResult: text(property.room.preferences.has(code)),
  })),
];

export const rateServices: Services = {
  getConcordanceRateService: (call, context) => {
    const own = readSearch(call, context, 'KODAWARI_MUST');
    const partner = partnerSearch(call, context);
    const entry = (bukkenNo: string): ConcordanceRateEntry => {
      const property = context.world.byNumber.get(bukkenNo);
      // Unknown numbers, ended listings and rooms with a special rate skip the calculation and get
      // an entry with empty values.
      const isRated = property && isListed(context, property) && !property.room.special.rate;
      const rate = isRated && matchDegree(property, own);
      // A degree of 0 also ends here, as it is falsy.
      if (!rate) return { bukkenNo, exists: '', concordanceRate: '', partnerConcordanceRate: '' };
      // For the partner, `??` replaces just a missing degree, so a 0 is kept as text.
      return {
        bukkenNo,
        exists: '1',
        concordanceRate: String(rate),
        partnerConcordanceRate: String((partner && matchDegree(property, partner)) ?? ''),
      };
    };
    // Rooms marked `missing` get no entry at all, unlike other special rates, whose entry stays
    // but is empty. An unknown number passes this filter and gets an empty entry too.
    const numbers = splitCodes(call.get('BUKKEN_NO')).filter(
      (no) => context.world.byNumber.get(no)?.room.special.rate !== 'missing',
    );
    return dataReply({ concordanceRateList: numbers.map(entry) });
  },

  getConditionComparisonListService: (call, context) => {
    const own = readWishes(call, 'KODAWARI_MUST');
    const partner = partnerSearch(call, context);
    // An empty array makes `flatMap` drop an unknown number. Listing status is not tested here, so
    // an ended property that is still in the world is compared.
    const comparisonList = splitCodes(call.get('BUKKEN_NO')).flatMap((bukkenNo) => {
      const property = context.world.byNumber.get(bukkenNo);
      if (!property) return [];
      return {
        bukkenNo,
        comparisonTable: comparison(property, own),
        partnerComparisonTable: partner ? comparison(property, partner) : [],
      };
    });
    return dataReply({ comparisonList });
  },
};
