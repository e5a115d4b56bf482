import { addIcons } from 'ionicons';
import {
  addOutline,
  checkmarkCircle,
  chevronDown,
  helpCircleOutline,
  trashOutline,
} from 'ionicons/icons';

/** The icons of the plan screens, beside those that all screens share. */
addIcons({
  add: addOutline,
  'checkmark-circle': checkmarkCircle,
  'chevron-down': chevronDown,
  'help-circle': helpCircleOutline,
  trash: trashOutline,
});
