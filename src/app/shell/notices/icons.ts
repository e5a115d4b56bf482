import '@app/shared/ui/icons';
import { addIcons } from 'ionicons';
import {
  chatbubbleEllipsesOutline,
  heartOutline,
  helpCircleOutline,
  mailOutline,
  notificationsOffOutline,
  phonePortraitOutline,
  playCircle,
} from 'ionicons/icons';

/** The icons of the notices and their settings, beside those that all screens share. */
addIcons({
  'chatbubble-ellipses-outline': chatbubbleEllipsesOutline,
  'heart-outline': heartOutline,
  'help-circle': helpCircleOutline,
  'mail-outline': mailOutline,
  'notifications-off': notificationsOffOutline,
  phone: phonePortraitOutline,
  play: playCircle,
});
