import '@app/shared/ui/icons';
import { addIcons } from 'ionicons';
import {
  addOutline,
  checkmark,
  checkmarkCircle,
  chevronDown,
  helpCircleOutline,
  trashOutline,
} from 'ionicons/icons';

/** The icons of the plan screens, beside those that all screens share. */
addIcons({
  add: addOutline,
  checkmark,
  'checkmark-circle': checkmarkCircle,
  'chevron-down': chevronDown,
  'help-circle': helpCircleOutline,
  trash: trashOutline,
});
