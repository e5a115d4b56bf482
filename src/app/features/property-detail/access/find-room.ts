import type { PropertyDetailModel } from '@app/core/model/property-detail';
import { positionOf } from '@app/core/position';
import { loadMaps } from '@app/shared/map/map-api';
import { environment } from '@environments/environment';

/** Where a property lies. Some have an address only, which the map service has to look up. */
export const findRoom = async ({
  lat,
  lon,
  shozai: address,
}: PropertyDetailModel): Promise<google.maps.LatLngLiteral | undefined> => {
  const position = positionOf(lat, lon);
  if (position) return position;
  try {
    await loadMaps(environment);
    const request = { address, language: 'ja', region: 'jp' };
    const { results } = await new google.maps.Geocoder().geocode(request);
    return results[0]?.geometry.location.toJSON();
  } catch {
    return undefined;
  }
};
