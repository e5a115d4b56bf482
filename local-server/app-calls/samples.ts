import type { RepeatInput, ShikuInput, TraceInput } from '../../src/app/core/model/request-inputs';
import type { GoalSetting, PlaceRecord } from '../../src/app/core/model/search-plan';

/** What the calls ask about: a plan over one city, its first room, the station beside it. */
export const me = 'me';
export const room = '1301000010';
export const ids = { bukkenId: room, uuid: me, coupleId: null };
export const rental = { item: 'kr', art: '01' };

const KIHON = {
  MADORI: '',
  EKITOHO: '',
  CHIKUNENSU: '',
  MENSEKIFROM: '',
  MENSEKITO: '',
  SHUMOKU: '',
  TATEKOUZOU: '',
  PRICEFROM: '',
  PRICETO: '',
  PRICEOPT: '',
};
// The room meets the first of these, but not the second.
const KODAWARI = { KODAWARI: 'O39,O40', KODAWARI_MUST: '', KODAWARI_POSSIBLE: 'O39,O40' };
export const conditions = { KIHON, KODAWARI };
export const comparison = { kihon: KIHON, kodawari: KODAWARI };

const common = { ...conditions, KEN: '13', SORT: null };
export const shiku: ShikuInput = { ...common, TYPE: 'town', SHIKU: '13101', CHOSON: null };
export const box = { LATMAX: 35.67, LATMIN: 35.65, LONMAX: 139.71, LONMIN: 139.69 };
export const trace: TraceInput = {
  ...common,
  ...box,
  TYPE: 'keyword',
  START: '',
  ZOOM: 16,
  TRACE_RANGE: null,
};
export const repeat: RepeatInput = {
  ...common,
  TYPE: 'repeat',
  REQUIRED_TIME_TO_DESTINATION: '{"DESTINATION_LIST":[]}',
};

export const place: PlaceRecord = {
  NAME: '青葉台駅',
  ICON_TYPE: 'station',
  ADDRESS: '',
  KEN: '13',
  KEN_NM: null,
  LAT: '35.66',
  LON: '139.7',
  TRACE_ID: null,
};
export const goal: GoalSetting = {
  place,
  term: 6,
  type: 'walk',
  time: '6',
  rideChangeCount: null,
  ekiList: [],
  scale: 16,
};

export const inquirer = { bkkenItemArt: 'kr01', nameSei: '見本', nameMei: '太郎', contents: '' };
export const shopInquirer = { sei: '見本', mei: '太郎', contents: '', naiyo: '' };
