import '@app/shared/ui/icons';
import { addIcons } from 'ionicons';
import {
  addOutline,
  checkmarkCircleOutline,
  chevronDown,
  copyOutline,
  createOutline,
  imageOutline,
  paperPlaneOutline,
  removeOutline,
} from 'ionicons/icons';

/** The icons of the inquiries, beside those that all screens share. */
addIcons({
  add: addOutline,
  'checkmark-circle-outline': checkmarkCircleOutline,
  'chevron-down': chevronDown,
  copy: copyOutline,
  image: imageOutline,
  'paper-plane': paperPlaneOutline,
  pen: createOutline,
  remove: removeOutline,
});
