import '@app/shared/ui/icons';
import { addIcons } from 'ionicons';
import {
  addOutline,
  calendarOutline,
  cartOutline,
  checkmark,
  checkmarkCircle,
  chevronDown,
  expandOutline,
  helpCircleOutline,
  storefrontOutline,
  trashOutline,
  walkOutline,
} from 'ionicons/icons';

/** The icons of the plan screens, beside those that all screens share. */
addIcons({
  add: addOutline,
  calendar: calendarOutline,
  cart: cartOutline,
  checkmark,
  'checkmark-circle': checkmarkCircle,
  'chevron-down': chevronDown,
  expand: expandOutline,
  'help-circle': helpCircleOutline,
  storefront: storefrontOutline,
  trash: trashOutline,
  walk: walkOutline,
});
