/*
 * Registers the larger set of icons under the app's own names, and derives from both sets the type
 * of the names that may be used. Most entries point at drawings that Ionicons ships; the others
 * are drawn here, by the outline helper from a single path or written out as a whole SVG. Loading
 * the module is what registers the table, while an import of the type alone doesn't. The first set
 * is known here only by its type, so neither module loads the other. To add an icon, add an entry;
 * the type follows.
 */
import { addIcons } from 'ionicons';
import {
  airplaneOutline,
  alertCircleOutline,
  archiveOutline,
  arrowBack,
  arrowDown,
  arrowForward,
  arrowUp,
  attachOutline,
  bicycleOutline,
  bookOutline,
  buildOutline,
  businessOutline,
  busOutline,
  calendarOutline,
  caretDown,
  caretForward,
  carOutline,
  cartOutline,
  chatboxEllipsesOutline,
  checkmark,
  checkmarkCircleOutline,
  chevronDown,
  chevronUp,
  close,
  constructOutline,
  copyOutline,
  createOutline,
  cubeOutline,
  ellipseOutline,
  expandOutline,
  eyeOutline,
  flameOutline,
  flashOutline,
  gitBranchOutline,
  gridOutline,
  handLeftOutline,
  heartOutline,
  helpCircleOutline,
  imageOutline,
  imagesOutline,
  layersOutline,
  listOutline,
  locate,
  location,
  lockClosedOutline,
  mapOutline,
  megaphoneOutline,
  mic,
  musicalNoteOutline,
  navigateOutline,
  notificationsOffOutline,
  paperPlane,
  paperPlaneOutline,
  pawOutline,
  phonePortraitOutline,
  playCircle,
  refresh,
  ribbonOutline,
  sadOutline,
  saveOutline,
  shareSocialOutline,
  snowOutline,
  storefrontOutline,
  sunnyOutline,
  swapHorizontalOutline,
  swapVerticalOutline,
  timeOutline,
  trainOutline,
  trashOutline,
  walkOutline,
  waterOutline,
  wifiOutline,
} from 'ionicons/icons';
import type { firstIcons } from './first-icons';

/** An outline in the manner of the icon set, for equipment that it doesn't know. */
const outline = (path: string): string =>
  "data:image/svg+xml;utf8,<svg xmlns='http://www.w3.org/2000/svg' class='ionicon' viewBox='0 0 512 512'>" +
  `<path d='${path}' stroke-linecap='round' stroke-linejoin='round' class='ionicon-fill-none ionicon-stroke-width'/></svg>`;

/**
 * Carries fill, stroke and line width as attributes, where outline leaves them to the classes of
 * the icon set. With currentColor the lines take the text colour that applies to the icon. The
 * path draws the back between 64 and 256, the seat as a box of 288 by 64 from there to 320, and
 * two legs at 144 and 368 that end at 448.
 */
const chair =
  "data:image/svg+xml;utf8,<svg xmlns='http://www.w3.org/2000/svg' class='ionicon' viewBox='0 0 512 512'>" +
  "<path fill='none' stroke='currentColor' stroke-width='32' stroke-linecap='round' stroke-linejoin='round' d='M144 256V96a32 32 0 0 1 32-32h160a32 32 0 0 1 32 32v160M112 256h288v64H112zM144 320v128M368 320v128'/></svg>";

/** A finger with the line that it draws. */
const trace =
  "data:image/svg+xml;utf8,<svg xmlns='http://www.w3.org/2000/svg' class='ionicon' viewBox='0 0 512 512'>" +
  "<path fill='none' stroke='currentColor' stroke-linecap='round' stroke-linejoin='round' stroke-width='30' d='M204 322V168a30 30 0 0 1 60 0v98a28 28 0 0 1 56 0v18a26 26 0 0 1 52 0v16a24 24 0 0 1 48 0v58c0 66-46 112-110 112h-30c-38 0-66-16-86-46l-66-102c-10-16-6-32 8-40s30-4 42 10l26 30M144 206c-38-10-62-28-62-50 0-40 70-72 156-72s156 32 156 72c0 14-8 26-24 38'/></svg>";

/** A scooter in the manner of the icon set, which has none. */
const moped =
  "data:image/svg+xml;utf8,<svg xmlns='http://www.w3.org/2000/svg' class='ionicon' viewBox='0 0 512 512'>" +
  "<g fill='none' stroke='currentColor' stroke-width='32' stroke-linecap='round' stroke-linejoin='round'>" +
  "<circle cx='120' cy='368' r='56'/><circle cx='400' cy='368' r='56'/>" +
  "<path d='M176 368h112c0-72 40-112 72-120L328 112h-56M64 312c0-56 40-88 96-88h88l40 144M112 176h112'/></g></svg>";

/** `<ion-icon name="…">` finds these on every page but the first ones. No name may stand in both tables. */
const icons = {
  'address-book': bookOutline,
  airplane: airplaneOutline,
  alert: alertCircleOutline,
  area: expandOutline,
  'arrow-back': arrowBack,
  'arrow-down': arrowDown,
  'arrow-forward': arrowForward,
  'arrow-up': arrowUp,
  bath: outline(
    'M64 272h384v40a88 88 0 0 1-88 88H152a88 88 0 0 1-88-88zM112 272V136a48 48 0 0 1 96 0M152 400v40M360 400v40',
  ),
  bicycle: bicycleOutline,
  bin: trashOutline,
  boards: outline(
    'M64 96h384v320H64zM64 176h384M64 256h384M64 336h384M208 96v80M320 176v80M176 256v80M304 336v80',
  ),
  book: bookOutline,
  building: businessOutline,
  bus: busOutline,
  calendar: calendarOutline,
  car: carOutline,
  'caret-down': caretDown,
  'caret-forward': caretForward,
  cart: cartOutline,
  chair,
  checkmark,
  'checkmark-circle-outline': checkmarkCircleOutline,
  'chevron-down': chevronDown,
  'chevron-up': chevronUp,
  clip: attachOutline,
  copy: copyOutline,
  cross: close,
  ellipse: ellipseOutline,
  expand: expandOutline,
  faucet: outline(
    'M64 208h216a104 104 0 0 1 104 104v24h-80v-24a24 24 0 0 0-24-24H64zM168 208v-72M104 136h128M344 384v48',
  ),
  flame: flameOutline,
  flash: flashOutline,
  hand: handLeftOutline,
  'heart-outline': heartOutline,
  help: helpCircleOutline,
  'help-circle': helpCircleOutline,
  image: imageOutline,
  images: imagesOutline,
  intercom: outline(
    'M160 64h192a32 32 0 0 1 32 32v320a32 32 0 0 1-32 32H160a32 32 0 0 1-32-32V96a32 32 0 0 1 32-32zM184 128h144v112H184zM256 312a32 32 0 1 0 .1 0',
  ),
  layers: layersOutline,
  layout: gridOutline,
  lines: gitBranchOutline,
  list: listOutline,
  locate,
  lock: lockClosedOutline,
  map: mapOutline,
  'map-marker': location,
  medal: ribbonOutline,
  megaphone: megaphoneOutline,
  mic,
  moped,
  motorcycle: outline(
    'M128 280a64 64 0 1 0 .1 0M384 280a64 64 0 1 0 .1 0M128 344l72-104h128l56 104M200 240l-40-40h-48M288 160h48l32 112',
  ),
  navigate: navigateOutline,
  note: musicalNoteOutline,
  'notifications-off': notificationsOffOutline,
  'paper-plane': paperPlaneOutline,
  parcel: cubeOutline,
  paw: pawOutline,
  pen: createOutline,
  phone: phonePortraitOutline,
  play: playCircle,
  question: chatboxEllipsesOutline,
  refresh,
  route: mapOutline,
  sad: sadOutline,
  save: saveOutline,
  send: paperPlane,
  share: shareSocialOutline,
  show: eyeOutline,
  snow: snowOutline,
  storage: archiveOutline,
  storefront: storefrontOutline,
  stove: outline(
    'M96 144h320a32 32 0 0 1 32 32v160a32 32 0 0 1-32 32H96a32 32 0 0 1-32-32V176a32 32 0 0 1 32-32zM176 208a48 48 0 1 0 .1 0M336 208a48 48 0 1 0 .1 0',
  ),
  structure: constructOutline,
  sun: sunnyOutline,
  'swap-horizontal': swapHorizontalOutline,
  'swap-vertical': swapVerticalOutline,
  time: timeOutline,
  toilet: outline(
    'M144 64h104v176H144zM112 240h288c0 76-48 116-112 128l16 80H176l8-92c-44-20-72-62-72-116z',
  ),
  trace,
  train: trainOutline,
  walk: walkOutline,
  water: waterOutline,
  wifi: wifiOutline,
  wind: outline(
    'M64 208h248a56 56 0 1 0-56-56M64 272h312a56 56 0 1 1-56 56M64 336h136a48 48 0 1 1-48 48',
  ),
  wrench: buildOutline,
  years: calendarOutline,
} satisfies Record<string, string> & Partial<Record<keyof typeof firstIcons, never>>;

// The table above is checked at compile time: its satisfies clause gives each name of the first
// set the type never, so an entry called heart would be an error, while heart-outline is fine. The
// clause also leaves the keys as they are written, which IconName relies on; an annotation as a
// record of strings would widen them to string. The values are addresses already, so the table
// goes in without the conversion that first-icons.ts makes.
addIcons(icons);

/**
 * Grows and shrinks with the two tables, so that a misspelt or removed name fails to compile where
 * this type is asked for. The steps of the first setting, for instance, take yen and paperclip
 * from the first set and map-marker from this one. Two names may share a drawing, as help and
 * help-circle do, or map and route; each can then be given another drawing without touching its
 * twin.
 */
export type IconName = keyof typeof firstIcons | keyof typeof icons;
