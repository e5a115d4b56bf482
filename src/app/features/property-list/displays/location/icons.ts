/*
 * Registers the icons of the location display with ionicons under short names; importing it for
 * its side effect is enough.
 */
import '@app/features/rooms/icons';
import { addIcons } from 'ionicons';
import {
  bicycleOutline,
  busOutline,
  carOutline,
  cartOutline,
  navigateOutline,
  storefrontOutline,
  walkOutline,
  warningOutline,
} from 'ionicons/icons';

/**
 * A data URL of the kind that ionicons exports, so addIcons takes it like the others. The stroke
 * in currentColor follows the text colour.
 */
const moped =
  "data:image/svg+xml;utf8,<svg xmlns='http://www.w3.org/2000/svg' class='ionicon' viewBox='0 0 512 512'>" +
  "<g fill='none' stroke='currentColor' stroke-width='32' stroke-linecap='round' stroke-linejoin='round'>" +
  "<circle cx='120' cy='368' r='56'/><circle cx='400' cy='368' r='56'/>" +
  "<path d='M176 368h112c0-72 40-112 72-120L328 112h-56M64 312c0-56 40-88 96-88h88l40 144M112 176h112'/></g></svg>";

addIcons({
  bicycle: bicycleOutline,
  bus: busOutline,
  car: carOutline,
  cart: cartOutline,
  moped,
  navigate: navigateOutline,
  storefront: storefrontOutline,
  walk: walkOutline,
  warning: warningOutline,
});
