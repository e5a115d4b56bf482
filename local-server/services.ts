import type { Services } from './service';
import { agentServices } from './services/agents';
import { areaServices } from './services/areas';
import { aroundServices } from './services/around';
import { favouriteServices } from './services/favourites';
import { goalServices } from './services/goals';
import { inquiryServices } from './services/inquiries';
import { mapRoomServices } from './services/map-rooms';
import { noticeServices } from './services/notices';
import { pairingServices } from './services/pairing';
import { placeServices } from './services/places';
import { planServices } from './services/plans';
import { propertyServices } from './services/property';
import { propertyListServices } from './services/property-list';
import { rateServices } from './services/rates';
import { roomServices } from './services/rooms';
import { schoolServices } from './services/schools';
import { talkServices } from './services/talk';
import { tokenServices } from './services/tokens';

/** All services of the remote side under the ids that the app sends. */
export const services: Services = {
  ...agentServices,
  ...areaServices,
  ...aroundServices,
  ...favouriteServices,
  ...goalServices,
  ...inquiryServices,
  ...mapRoomServices,
  ...noticeServices,
  ...pairingServices,
  ...placeServices,
  ...planServices,
  ...propertyServices,
  ...propertyListServices,
  ...rateServices,
  ...roomServices,
  ...schoolServices,
  ...talkServices,
  ...tokenServices,
};
