import { addIcons } from 'ionicons';
import {
  addOutline,
  attach,
  businessOutline,
  callOutline,
  chatbubbleEllipsesOutline,
  checkmarkCircle,
  chevronBack,
  chevronForward,
  closeCircle,
  closeOutline,
  documentTextOutline,
  happy,
  happyOutline,
  heart,
  homeOutline,
  locationOutline,
  logoYen,
  mailOutline,
  menuOutline,
  pencil,
  personOutline,
  radioOutline,
  schoolOutline,
  search,
  sparklesOutline,
  swapHorizontal,
  trashOutline,
  warningOutline,
} from 'ionicons/icons';

/** The mark of the favourites, "ルミナ！": a heart that lights up. */
const lumina =
  "data:image/svg+xml;utf8,<svg xmlns='http://www.w3.org/2000/svg' class='ionicon' viewBox='0 0 512 512'>" +
  "<path fill-rule='evenodd' d='M256 452c-8 0-15-2-21-7C134 374 42 290 42 193 42 121 97 66 165 66c36 0 69 16 91 42 22-26 55-42 91-42 68 0 123 55 123 127 0 97-92 181-193 252-6 5-13 7-21 7Zm86-326c-6 50-20 64-70 70 50 6 64 20 70 70 6-50 20-64 70-70-50-6-64-20-70-70Z'/></svg>";

/** What the first pages show. It lies in the main file; all other icons come with the page after them. */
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

addIcons(firstIcons);
