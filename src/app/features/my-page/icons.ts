import '@app/shared/ui/icons';
import { addIcons } from 'ionicons';
import {
  attach,
  documentTextOutline,
  locationOutline,
  mailOutline,
  pencil,
  search,
  sparklesOutline,
  swapHorizontal,
} from 'ionicons/icons';

/** The icons of My page, beside those that all screens share. */
addIcons({
  document: documentTextOutline,
  location: locationOutline,
  mail: mailOutline,
  paperclip: attach,
  pencil,
  search,
  sparkles: sparklesOutline,
  swap: swapHorizontal,
});
