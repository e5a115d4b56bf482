import { Injectable } from '@angular/core';
import { findPrefecture, prefectureOfAddress } from '@app/core/constants/prefectures';
import type { PlaceRecord } from '@app/core/model/search-plan';

/** Completes places with what their position or address tells. */
@Injectable({ providedIn: 'root' })
export class PlaceService {
  /** Tells whether the position has an address; if not, the place keeps the one it had. */
  async setAddressFromLatLon(place: PlaceRecord): Promise<boolean> {
    if (!place.LAT || !place.LON) return false;
    const location = { lat: Number(place.LAT), lng: Number(place.LON) };
    try {
      const { results } = await new google.maps.Geocoder().geocode({ location });
      const named = results.find((result) => !result.formatted_address.includes('Unnamed Road'));
      if (named) place.ADDRESS = named.formatted_address;
      return !!named;
    } catch {
      return false;
    }
  }

  /** An address in no known prefecture leaves the place as it is. */
  setPrefectureFromAddress(place: PlaceRecord): void {
    const prefecture = prefectureOfAddress(place.ADDRESS);
    if (prefecture) {
      place.KEN = prefecture.ken_cd;
      place.KEN_NM = prefecture.ken_nm;
    }
  }

  getKenNmByKenCd(kenCd: string): string | undefined {
    return findPrefecture(kenCd)?.ken_nm;
  }
}
