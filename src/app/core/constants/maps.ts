/** Zoom levels at which the map screens open and change what they draw. */
export const MapConstants = {
  zoom: { DEFAULT: 16, MIN: 6, MIN_INC: 7, DEFAULT_DEC: 17 },
  /** Around the rooms that a map fits itself to; times the device's pixel ratio. */
  polygonMargin: 12,
  /** The button of the detail's map walks through these in turn. */
  typeName: { satellite: '航空写真', hybrid: '地図＋写真', roadmap: '地図' },
  shikuSelect: {
    initZoom: { lv1: 8, lv2: 7 },
    selectedZoom: 12,
    /** Farther out, only the ticked markers stay. */
    displayCheckBoxZoom: 12,
  },
  ekiSelect: {
    initZoom: 14,
    initSuburbsZoom: 10,
    displayCheckBoxZoom: 13,
  },
  considrSelect: { initZoom: 16 },
  /** Prefectures whose stations lie so close that their map opens nearer. */
  metropolisList: ['13', '23', '27'] as readonly string[],
} as const;
