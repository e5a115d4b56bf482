import '@app/shared/ui/icons';
import { addIcons } from 'ionicons';
import {
  addOutline,
  checkmark,
  checkmarkCircle,
  chevronDown,
  chevronForward,
  helpCircleOutline,
  trashOutline,
} from 'ionicons/icons';

/** The icons of the plan screens, beside those that all screens share. */
addIcons({
  add: addOutline,
  checkmark,
  'checkmark-circle': checkmarkCircle,
  'chevron-down': chevronDown,
  'chevron-forward': chevronForward,
  'help-circle': helpCircleOutline,
  trash: trashOutline,
});
