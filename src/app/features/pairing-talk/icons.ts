import '@app/shared/ui/icons';
import { addIcons } from 'ionicons';
import {
  arrowUp,
  callOutline,
  checkmark,
  checkmarkCircle,
  ellipseOutline,
  imageOutline,
  mailOutline,
  paperPlane,
} from 'ionicons/icons';

/** The icons of the talk, beside those that all screens share. */
addIcons({
  'arrow-up': arrowUp,
  checkmark,
  'checkmark-circle': checkmarkCircle,
  ellipse: ellipseOutline,
  image: imageOutline,
  mail: mailOutline,
  'paper-plane': paperPlane,
  tel: callOutline,
});
