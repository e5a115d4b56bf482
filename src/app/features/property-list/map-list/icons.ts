/*
 * Registers four icons under the names by which ion-icon finds them.
 */
import { addIcons } from 'ionicons';
import { chevronDown, chevronUp, refreshOutline, warningOutline } from 'ionicons/icons';

addIcons({
  'chevron-down': chevronDown,
  'chevron-up': chevronUp,
  refresh: refreshOutline,
  warning: warningOutline,
});
