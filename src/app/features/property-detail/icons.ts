import '@app/features/rooms/icons';
import { addIcons } from 'ionicons';
import {
  airplaneOutline,
  archiveOutline,
  arrowDown,
  arrowForward,
  arrowBack,
  bicycleOutline,
  busOutline,
  businessOutline,
  callOutline,
  carOutline,
  cartOutline,
  constructOutline,
  cubeOutline,
  expandOutline,
  flameOutline,
  gridOutline,
  handLeftOutline,
  layersOutline,
  refreshOutline,
  calendarOutline,
  lockClosedOutline,
  mailOutline,
  mapOutline,
  musicalNoteOutline,
  pawOutline,
  snowOutline,
  storefrontOutline,
  sunnyOutline,
  trainOutline,
  trashOutline,
  warningOutline,
  waterOutline,
  wifiOutline,
} from 'ionicons/icons';

/** An outline in the manner of the icon set, for equipment that it doesn't know. */
const outline = (path: string): string =>
  "data:image/svg+xml;utf8,<svg xmlns='http://www.w3.org/2000/svg' class='ionicon' viewBox='0 0 512 512'>" +
  `<path d='${path}' stroke-linecap='round' stroke-linejoin='round' class='ionicon-fill-none ionicon-stroke-width'/></svg>`;

/** The icons of the pages about one property. */
addIcons({
  'arrow-down': arrowDown,
  'arrow-back': arrowBack,
  'arrow-forward': arrowForward,
  airplane: airplaneOutline,
  area: expandOutline,
  bus: busOutline,
  layers: layersOutline,
  layout: gridOutline,
  mail: mailOutline,
  refresh: refreshOutline,
  route: mapOutline,
  structure: constructOutline,
  tel: callOutline,
  train: trainOutline,
  warning: warningOutline,
  hand: handLeftOutline,
  years: calendarOutline,
  // Preferences
  bath: outline(
    'M64 272h384v40a88 88 0 0 1-88 88H152a88 88 0 0 1-88-88zM112 272V136a48 48 0 0 1 96 0M152 400v40M360 400v40',
  ),
  bicycle: bicycleOutline,
  bin: trashOutline,
  boards: outline(
    'M64 96h384v320H64zM64 176h384M64 256h384M64 336h384M208 96v80M320 176v80M176 256v80M304 336v80',
  ),
  building: businessOutline,
  car: carOutline,
  cart: cartOutline,
  faucet: outline(
    'M64 208h216a104 104 0 0 1 104 104v24h-80v-24a24 24 0 0 0-24-24H64zM168 208v-72M104 136h128M344 384v48',
  ),
  flame: flameOutline,
  intercom: outline(
    'M160 64h192a32 32 0 0 1 32 32v320a32 32 0 0 1-32 32H160a32 32 0 0 1-32-32V96a32 32 0 0 1 32-32zM184 128h144v112H184zM256 312a32 32 0 1 0 .1 0',
  ),
  lock: lockClosedOutline,
  motorcycle: outline(
    'M128 280a64 64 0 1 0 .1 0M384 280a64 64 0 1 0 .1 0M128 344l72-104h128l56 104M200 240l-40-40h-48M288 160h48l32 112',
  ),
  note: musicalNoteOutline,
  parcel: cubeOutline,
  paw: pawOutline,
  snow: snowOutline,
  storage: archiveOutline,
  storefront: storefrontOutline,
  stove: outline(
    'M96 144h320a32 32 0 0 1 32 32v160a32 32 0 0 1-32 32H96a32 32 0 0 1-32-32V176a32 32 0 0 1 32-32zM176 208a48 48 0 1 0 .1 0M336 208a48 48 0 1 0 .1 0',
  ),
  sun: sunnyOutline,
  toilet: outline(
    'M144 64h104v176H144zM112 240h288c0 76-48 116-112 128l16 80H176l8-92c-44-20-72-62-72-116z',
  ),
  water: waterOutline,
  wifi: wifiOutline,
  wind: outline(
    'M64 208h248a56 56 0 1 0-56-56M64 272h312a56 56 0 1 1-56 56M64 336h136a48 48 0 1 1-48 48',
  ),
});
