import '@app/shared/ui/icons';
import { addIcons } from 'ionicons';
import {
  add,
  arrowForward,
  bicycle,
  bus,
  car,
  close,
  footsteps,
  gitBranchOutline,
  helpCircleOutline,
  location,
  refresh,
  search,
  timeOutline,
  train,
  warning,
} from 'ionicons/icons';

/** A scooter in the manner of the icon set, which has none. */
const moped =
  "data:image/svg+xml;utf8,<svg xmlns='http://www.w3.org/2000/svg' class='ionicon' viewBox='0 0 512 512'>" +
  "<path d='M112 296a64 64 0 1 0 .1 0M400 296a64 64 0 1 0 .1 0M176 360h128l64-88-24-144h-56M128 240h96a56 56 0 0 1 56 56v64' " +
  "stroke-linecap='round' stroke-linejoin='round' class='ionicon-fill-none ionicon-stroke-width'/></svg>";

/** The icons of the ways and the places to reach, beside the shared ones. */
addIcons({
  add,
  'arrow-forward': arrowForward,
  bicycle,
  bus,
  car,
  cross: close,
  help: helpCircleOutline,
  lines: gitBranchOutline,
  'map-marker': location,
  moped,
  refresh,
  search,
  time: timeOutline,
  train,
  walk: footsteps,
  warning,
});
