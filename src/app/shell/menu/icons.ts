import '@app/shared/ui/icons';
import { addIcons } from 'ionicons';
import {
  addOutline,
  attach,
  bookOutline,
  buildOutline,
  documentTextOutline,
  helpCircleOutline,
  locationOutline,
  mailOutline,
  megaphoneOutline,
  paperPlaneOutline,
  phonePortraitOutline,
  refresh,
  shareSocialOutline,
  warning,
} from 'ionicons/icons';

/** The icons of the side menu, beside those that all screens share. */
addIcons({
  add: addOutline,
  book: bookOutline,
  document: documentTextOutline,
  'help-circle': helpCircleOutline,
  mail: mailOutline,
  location: locationOutline,
  megaphone: megaphoneOutline,
  paperclip: attach,
  'paper-plane': paperPlaneOutline,
  phone: phonePortraitOutline,
  refresh,
  share: shareSocialOutline,
  warning,
  wrench: buildOutline,
});
