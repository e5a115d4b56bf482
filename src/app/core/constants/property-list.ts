/** Orders and displays of the property list, in the order in which users pick them. */
export const BukkenListConstants = {
  /** Rooms that one search shows at most. */
  bukkenMax: 10_000,
  zoom: { DEFAULT: 15 },
  sort: {
    kakakuAsc: { key: 'kakakuAsc', code: '7', name: '賃料が安い順' },
    kakakuDesc: { key: 'kakakuDesc', code: '8', name: '賃料が高い順' },
    mensekiDesc: { key: 'mensekiDesc', code: '12', name: '面積が広い順' },
    chikunenAsc: { key: 'chikunenAsc', code: '20', name: '築年月が浅い順' },
    newDesc: { key: 'newDesc', code: '33', name: '新着順' },
    gattidoAsc: { key: 'gattidoAsc', code: '57', name: '合致度順' },
  },
  listType: {
    madori: { key: 'madori', name: '間取り図表示' },
    gattido: { key: 'gattido', name: '合致度表示' },
    syozaiti: { key: 'syozaiti', name: '所在地表示' },
    gazou: { key: 'gazou', name: '画像表示' },
    tatemono: { key: 'tatemono', name: '旧物件一覧表示' },
    map: { key: 'map', name: '旧物件地図表示' },
  },
} as const;

/** The flag record keeps these keys. */
export type BukkenListSortKey = keyof typeof BukkenListConstants.sort;
export type BukkenListTypeKey = keyof typeof BukkenListConstants.listType;
