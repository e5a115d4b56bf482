/*
 * Keeps the favourites through loading, editing and removal, and joins match degrees to them when
 * these arrive in an action of their own. Comparison rows wait in yetComparisonList until
 * GetedConcordanceRate copies them with their degrees into tempComparisonList; the same action
 * also updates comparisonFavList and the cards in favList. The rows therefore have to be stored
 * before the degrees come.
 */
import { createReducer, on } from '@ngrx/store';
import type { FavoriteBukkenItem, FavoriteComparisonRow } from '@app/core/model/favourites';
import type { ConcordanceRateEntry } from '@app/core/model/rooms';
import * as ConsiderBox from './consider-box.actions';

/** The favourites of the selected plan and their comparison. */
export interface CoupleConsiderBoxState {
  favLoading: boolean;
  /**
   * Keeps the previous cards while a load runs and after it fails; only count and favLoading
   * change then.
   */
  favList: FavoriteBukkenItem[];
  comparisonFavList: FavoriteComparisonRow[];
  /** Number of favourites that are still listed; -1 after a failed load. */
  count: number;
  /** Comparison records with their match degrees. */
  tempComparisonList: FavoriteComparisonRow[];
  /** Comparison records whose match degrees have not arrived yet. */
  yetComparisonList: FavoriteComparisonRow[];
}

/**
 * A count of 0 stands here before the first load and again during each load, so it doesn't prove
 * by itself that there are no favourites.
 */
export const CoupleConsiderBoxInitialState: CoupleConsiderBoxState = {
  favLoading: false,
  favList: [],
  comparisonFavList: [],
  count: 0,
  tempComparisonList: [],
  yetComparisonList: [],
};

export const CoupleConsiderBoxReducer = createReducer(
  CoupleConsiderBoxInitialState,
  on(ConsiderBox.GetConsiderBox, (state) => ({ ...state, favLoading: true, count: 0 })),
  on(ConsiderBox.GetedConsiderBox, (state, { payload: { favList } }) => ({
    ...state,
    favLoading: false,
    favList: favList.bukken_list.bukken,
    count: Number(favList.bukken_count),
  })),
  on(ConsiderBox.GetedFailedConsiderBox, (state) => ({ ...state, favLoading: false, count: -1 })),
  on(ConsiderBox.UpdateConsiderBox, (state, { payload: { favList } }) => ({ ...state, favList })),
  on(ConsiderBox.DelConsiderBoxAction, (state, { payload: { bukkenId } }) => ({
    ...state,
    favList: state.favList.filter(({ cd }) => cd !== bukkenId),
  })),

  on(ConsiderBox.GetedConsiderBoxComparison, (state, { payload: { favList } }) => ({
    ...state,
    yetComparisonList: favList,
  })),
  on(
    ConsiderBox.UpdateConsiderBoxComparison,
    (state, { payload: { favComparsionList: comparisonFavList } }) => ({
      ...state,
      comparisonFavList,
    }),
  ),
  on(ConsiderBox.TempComparisonClear, (state) => ({
    ...state,
    tempComparisonList: [],
    yetComparisonList: [],
  })),

  on(ConsiderBox.GetedConcordanceRate, (state, { payload: { concordanceRates } }) => {
    // A property that occurs twice in the reply gets its last entry. readRates is declared further
    // down, which works because this runs only once an action arrives.
    const rates = new Map(concordanceRates.map((rate) => [rate.bukkenNo, readRates(rate)]));
    const withRates = (row: FavoriteComparisonRow): FavoriteComparisonRow => {
      const found = rates.get(row.BUKKEN_NO);
      return found ? { ...row, match_rate: found.own, match_rate_partner: found.partner } : row;
    };
    // yetComparisonList stays filled, so a second reply builds tempComparisonList anew from the
    // same rows.
    return {
      ...state,
      tempComparisonList: state.yetComparisonList.map(withRates),
      // The table may be there before the degrees.
      comparisonFavList: state.comparisonFavList.map(withRates),
      favList: state.favList.map((card) => {
        const { own = null, partner = null } = rates.get(card.cd) ?? {};
        // A card without an entry keeps a degree it already has, say '80'. If its degree was still
        // undefined it becomes null, which createFavouriteCard reads as unrated.
        return rates.has(card.cd) || card.concordanceRate === undefined
          ? { ...card, concordanceRate: own, partnerConcordanceRate: partner }
          : card;
      }),
    };
  }),
);

/** The server writes numbers, texts and null. A partner's 0 means that there is no degree. */
const readRates = (rate: ConcordanceRateEntry) => {
  const { concordanceRate: own, partnerConcordanceRate: partner } = rate as {
    [Name in keyof ConcordanceRateEntry]: unknown;
  };
  // An own degree of 0 becomes '0' and stays a degree, while the number 0 for the partner is falsy
  // and becomes null.
  return {
    own: own == null || own === 'null' || own === '' ? null : String(own),
    partner: partner && partner !== 'null' ? String(partner) : null,
  };
};
