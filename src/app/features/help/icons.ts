import '@app/shared/ui/icons';
import { addIcons } from 'ionicons';
import { checkmarkCircle } from 'ionicons/icons';

/** The icons of the help pages, beside those that all screens share. */
addIcons({ 'checkmark-circle': checkmarkCircle });
