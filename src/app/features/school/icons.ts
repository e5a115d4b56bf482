import '@app/shared/ui/icons';
import { addIcons } from 'ionicons';
import { search } from 'ionicons/icons';

/** The icon of the school pages, beside the shared ones. */
addIcons({ search });
