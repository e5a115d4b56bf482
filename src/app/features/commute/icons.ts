import '@app/shared/ui/icons';
import { addIcons } from 'ionicons';
import { bus, location, refresh, search, train } from 'ionicons/icons';

/** The icons of the places to reach, beside the shared ones. */
addIcons({ bus, 'map-marker': location, refresh, search, train });
