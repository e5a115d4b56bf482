import '@app/shared/ui/icons';
import { addIcons } from 'ionicons';
import {
  attachOutline,
  expandOutline,
  heartOutline,
  helpCircleOutline,
  imageOutline,
  imagesOutline,
  listOutline,
  locationOutline,
  mapOutline,
  sadOutline,
  search,
  swapVerticalOutline,
} from 'ionicons/icons';

/** The icons of screens that show rooms, beside those that all screens share. */
addIcons({
  clip: attachOutline,
  expand: expandOutline,
  'heart-outline': heartOutline,
  'help-circle': helpCircleOutline,
  image: imageOutline,
  images: imagesOutline,
  list: listOutline,
  location: locationOutline,
  map: mapOutline,
  sad: sadOutline,
  search,
  'swap-vertical': swapVerticalOutline,
});
