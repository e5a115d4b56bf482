/*
 * Registers a set of drawings with Ionicons as soon as the module is loaded, so that ion-icon
 * finds them by the app's own names. The loader option brings each SVG in as its text; the table
 * gives it a name, and at the end the whole table is turned into data addresses and handed over.
 * The table's type serves a second purpose: icons.ts reads its keys to refuse the same name twice
 * and to build IconName, without loading this module. A new icon from Ionicons needs both an
 * import and an entry.
 */
import addOutline from '@ionicons/add-outline.svg' with { loader: 'text' };
import attach from '@ionicons/attach.svg' with { loader: 'text' };
import businessOutline from '@ionicons/business-outline.svg' with { loader: 'text' };
import callOutline from '@ionicons/call-outline.svg' with { loader: 'text' };
import chatbubbleEllipsesOutline from '@ionicons/chatbubble-ellipses-outline.svg' with {
  loader: 'text',
};
import checkmarkCircle from '@ionicons/checkmark-circle.svg' with { loader: 'text' };
import chevronBack from '@ionicons/chevron-back.svg' with { loader: 'text' };
import chevronForward from '@ionicons/chevron-forward.svg' with { loader: 'text' };
import closeCircle from '@ionicons/close-circle.svg' with { loader: 'text' };
import closeOutline from '@ionicons/close-outline.svg' with { loader: 'text' };
import documentTextOutline from '@ionicons/document-text-outline.svg' with { loader: 'text' };
import happy from '@ionicons/happy.svg' with { loader: 'text' };
import happyOutline from '@ionicons/happy-outline.svg' with { loader: 'text' };
import heart from '@ionicons/heart.svg' with { loader: 'text' };
import homeOutline from '@ionicons/home-outline.svg' with { loader: 'text' };
import locationOutline from '@ionicons/location-outline.svg' with { loader: 'text' };
import logoYen from '@ionicons/logo-yen.svg' with { loader: 'text' };
import mailOutline from '@ionicons/mail-outline.svg' with { loader: 'text' };
import menuOutline from '@ionicons/menu-outline.svg' with { loader: 'text' };
import pencil from '@ionicons/pencil.svg' with { loader: 'text' };
import personOutline from '@ionicons/person-outline.svg' with { loader: 'text' };
import radioOutline from '@ionicons/radio-outline.svg' with { loader: 'text' };
import schoolOutline from '@ionicons/school-outline.svg' with { loader: 'text' };
import search from '@ionicons/search.svg' with { loader: 'text' };
import sparklesOutline from '@ionicons/sparkles-outline.svg' with { loader: 'text' };
import swapHorizontal from '@ionicons/swap-horizontal.svg' with { loader: 'text' };
import trashOutline from '@ionicons/trash-outline.svg' with { loader: 'text' };
import warningOutline from '@ionicons/warning-outline.svg' with { loader: 'text' };
import { addIcons } from 'ionicons';

/** The mark of the favourites, "ルミナ！": a heart that lights up. */
const lumina =
  "<svg xmlns='http://www.w3.org/2000/svg' class='ionicon' viewBox='0 0 512 512'>" +
  "<path fill-rule='evenodd' d='M256 452c-8 0-15-2-21-7C134 374 42 290 42 193 42 121 97 66 165 66c36 0 69 16 91 42 22-26 55-42 91-42 68 0 123 55 123 127 0 97-92 181-193 252-6 5-13 7-21 7Zm86-326c-6 50-20 64-70 70 50 6 64 20 70 70 6-50 20-64 70-70-50-6-64-20-70-70Z'/></svg>";

/**
 * What the first pages show. These lie in the main file, each taken from a file of its own: the module
 * of the set would come along with all icons that any page uses.
 */
export const firstIcons = {
  add: addOutline,
  'broadcast-tower': radioOutline,
  'checkmark-circle': checkmarkCircle,
  'chevron-back': chevronBack,
  'chevron-forward': chevronForward,
  city: businessOutline,
  'close-circle': closeCircle,
  close: closeOutline,
  document: documentTextOutline,
  heart,
  home: homeOutline,
  location: locationOutline,
  lumina,
  mail: mailOutline,
  menu: menuOutline,
  paperclip: attach,
  pencil,
  person: personOutline,
  school: schoolOutline,
  search,
  'smile-outline': happyOutline,
  smile: happy,
  sparkles: sparklesOutline,
  swap: swapHorizontal,
  talk: chatbubbleEllipsesOutline,
  tel: callOutline,
  trash: trashOutline,
  warning: warningOutline,
  yen: logoYen,
};

/**
 * Makes an entry of the table one that addIcons can take: 'add' keeps its name, and its text gets
 * the prefix of an SVG data address, the same form in which icons.ts writes its own drawings. The
 * markup follows as it is, without any encoding.
 */
const toAddress = ([name, svg]: [string, string]) => [name, `data:image/svg+xml;utf8,${svg}`];
// Runs on import, so the module has to be loaded for these names to be registered. They are the
// table's keys, not the names of the SVG files: logo-yen.svg is found as yen, attach.svg as
// paperclip.
addIcons(Object.fromEntries(Object.entries(firstIcons).map(toAddress)));
