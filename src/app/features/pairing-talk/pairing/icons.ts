import '@app/shared/ui/icons';
import { addIcons } from 'ionicons';
import { arrowDown, bookOutline, caretDown, pencil } from 'ionicons/icons';

/** The icons of the pairing pages, beside those that all screens share. */
addIcons({
  'address-book': bookOutline,
  'arrow-down': arrowDown,
  'caret-down': caretDown,
  pencil,
});
