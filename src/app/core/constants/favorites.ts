export const FavoriteLimitConstants = { favLimitCount: 50 } as const;

/** How a favourite is found again: by room and building first, or by property alone. */
export const FavoriteRegistType = { room: 'room', bukken: 'bukken' } as const;
export type FavoriteRegistType = (typeof FavoriteRegistType)[keyof typeof FavoriteRegistType];

/** The two views of the favourites; the name is what analytics calls them. */
export const FavoriteScreenConstants = {
  screen: {
    list: { name: 'お気に入り_リスト', key: 'list' },
    comparison: { name: 'お気に入り_比較表', key: 'comparison' },
  },
} as const;

/** The orders of the favourites list, as its picker offers them; `code` goes into the request. */
export const FavoriteSortConstants = {
  sort: [
    { key: 'time', code: '99', name: '登録順' },
    { key: 'gattidoAsc', code: '57', name: '合致度順' },
    { key: 'kakakuAsc', code: '7', name: '賃料が安い順' },
    { key: 'kakakuDesc', code: '8', name: '賃料が高い順' },
    { key: 'mensekiDesc', code: '12', name: '面積が広い順' },
    { key: 'chikunenAsc', code: '20', name: '築年月が浅い順' },
    { key: 'newDesc', code: '33', name: '新着順' },
  ],
} as const;
