import { Injectable } from '@angular/core';
import { findPrefecture, prefectureOfAddress } from '@app/core/constants/prefectures';
import type { PlaceRecord } from '@app/core/model/search-plan';

/** Completes places with what their position or address tells. */
@Injectable({ providedIn: 'root' })
export class PlaceService {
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
