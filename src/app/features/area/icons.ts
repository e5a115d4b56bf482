import '@app/shared/ui/icons';
import { addIcons } from 'ionicons';
import {
  attach,
  caretForward,
  locate,
  location,
  mapOutline,
  refresh,
  search,
  train,
} from 'ionicons/icons';

/** A finger with the line that it draws. */
const trace =
  "data:image/svg+xml;utf8,<svg xmlns='http://www.w3.org/2000/svg' class='ionicon' viewBox='0 0 512 512'>" +
  "<path fill='none' stroke='currentColor' stroke-linecap='round' stroke-linejoin='round' stroke-width='30' d='M204 322V168a30 30 0 0 1 60 0v98a28 28 0 0 1 56 0v18a26 26 0 0 1 52 0v16a24 24 0 0 1 48 0v58c0 66-46 112-110 112h-30c-38 0-66-16-86-46l-66-102c-10-16-6-32 8-40s30-4 42 10l26 30M144 206c-38-10-62-28-62-50 0-40 70-72 156-72s156 32 156 72c0 14-8 26-24 38'/></svg>";

/** The icons of the area screens, beside the shared ones. */
addIcons({
  'caret-forward': caretForward,
  locate,
  map: mapOutline,
  'map-marker': location,
  paperclip: attach,
  refresh,
  search,
  trace,
  train,
});
