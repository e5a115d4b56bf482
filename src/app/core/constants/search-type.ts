/** Kinds of area and of transport, as plans, favourites and requests name them. */
export const SearchTypeConstants = {
  type: {
    walk: 'walk',
    car: 'car',
    moped: 'moped',
    bicycle: 'bicycle',
    eki: 'eki',
    town: 'town',
    keyword: 'keyword',
    repeat: 'repeat',
  },
} as const;
