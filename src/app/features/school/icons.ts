import '@app/shared/ui/icons';
import { addIcons } from 'ionicons';
import { location, search } from 'ionicons/icons';

/** The icons of the school pages, beside the shared ones. */
addIcons({ 'map-marker': location, search });
