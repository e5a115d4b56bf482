import type { Services } from './service';
import { mapRoomServices } from './services/map-rooms';
import { roomServices } from './services/rooms';
import { tokenServices } from './services/tokens';

/** All services of the remote side under the ids that the app sends. */
export const services: Services = {
  ...tokenServices,
  ...roomServices,
  ...mapRoomServices,
};
