import '@app/features/rooms/icons';
import { addIcons } from 'ionicons';
import {
  alertCircleOutline,
  arrowBack,
  arrowForward,
  callOutline,
  chevronDown,
  chevronUp,
  eyeOutline,
  mailOutline,
  paperPlaneOutline,
  saveOutline,
  swapHorizontalOutline,
  warningOutline,
} from 'ionicons/icons';

/** The icons of the favourites side by side. */
addIcons({
  alert: alertCircleOutline,
  'arrow-back': arrowBack,
  'arrow-forward': arrowForward,
  'chevron-down': chevronDown,
  'chevron-up': chevronUp,
  mail: mailOutline,
  'paper-plane': paperPlaneOutline,
  save: saveOutline,
  show: eyeOutline,
  'swap-horizontal': swapHorizontalOutline,
  tel: callOutline,
  warning: warningOutline,
});
