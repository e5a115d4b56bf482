import '@app/shared/ui/icons';
import { addIcons } from 'ionicons';
import { attach, caretForward, location, mapOutline, refresh, search, train } from 'ionicons/icons';

/** The icons of the area screens, beside the shared ones. */
addIcons({
  'caret-forward': caretForward,
  map: mapOutline,
  'map-marker': location,
  paperclip: attach,
  refresh,
  search,
  train,
});
