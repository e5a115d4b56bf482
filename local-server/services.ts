import type { Services } from './service';
import { agentServices } from './services/agents';
import { inquiryServices } from './services/inquiries';
import { mapRoomServices } from './services/map-rooms';
import { noticeServices } from './services/notices';
import { pairingServices } from './services/pairing';
import { roomServices } from './services/rooms';
import { talkServices } from './services/talk';
import { tokenServices } from './services/tokens';

/** All services of the remote side under the ids that the app sends. */
export const services: Services = {
  ...agentServices,
  ...inquiryServices,
  ...mapRoomServices,
  ...noticeServices,
  ...pairingServices,
  ...roomServices,
  ...talkServices,
  ...tokenServices,
};
