import type { DetailImage, PropertyImage } from '@app/core/model/properties';
import type { NearbyPlace } from '@app/core/model/property-detail';

const label = ({ CATEGORY }: PropertyImage, text: string): string =>
  [CATEGORY, text].filter(Boolean).join(':');

/**
 * The pictures of the nearby places come last, and take these places' names. One without an address has
 * a place among them all the same.
 */
export const mergeImages = (
  images: readonly PropertyImage[],
  places: readonly NearbyPlace[],
  host: string,
): DetailImage[] => {
  const firstPlace = Math.max(0, images.length - places.length);
  return images.flatMap((image, index) => {
    const place = places[index - firstPlace]?.circumferenceInstitution;
    const imgCaption = label(image, place?.institutionName || image.CAPTION);
    return image.URL
      ? [{ imgUrl: host + image.URL, imgDescription: image.CATEGORY, imgCaption }]
      : [];
  });
};
