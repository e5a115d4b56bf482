/*
 * Checks how createFavouriteCard turns a stored favourite into card values: notices of changes,
 * the blanking of ended listings, and the difference between an unknown and an absent match
 * degree.
 */
import { readFavourite } from '@app/core/api/favourite-records';
import type { FavoriteBukkenItem } from '@app/core/model/favourites';
import { createFavouriteCard } from './favourite-card';

/**
 * The changes are laid over the converted record, so they must already have the types of
 * FavoriteBukkenItem.
 */
const item = (changes: Partial<FavoriteBukkenItem>): FavoriteBukkenItem => ({
  ...readFavourite({
    ...{ cd: '1', price: '5万円', kanrihi: 'なし', appeal: 'いい部屋' },
    ...{ newmark: '1', update_flg: '1', chinryo_kakaku_flag: '1', mdr_flag: '1' },
  }),
  ...changes,
});

it('names what has changed, and keeps the offer of an ended listing to itself', () => {
  expect(createFavouriteCard(item({}))).toMatchObject({
    price: '5万円',
    isNew: true,
    notices: ['賃料、間取りが更新されました。'],
  });
  // The record is still flagged as new and updated and has a degree of '90'; drop_flg overrides
  // all of that.
  expect(createFavouriteCard(item({ drop_flg: true, concordanceRate: '90' }))).toMatchObject({
    price: '-----',
    kanrihi: '-',
    rate: null,
    isNew: false,
    appeals: [],
    notices: [],
    isUnrated: true,
  });
});

// Undefined means not known yet and '0' is a real degree; only null counts as none.
it.each([
  [undefined, false],
  ['0', false],
  [null, true],
])('with the match degree %s it says that there is none: %s', (concordanceRate, isUnrated) => {
  expect(createFavouriteCard(item({ concordanceRate })).isUnrated).toBe(isUnrated);
});
