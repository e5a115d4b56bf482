import { Injectable } from '@angular/core';
import { CommonConstants } from '@app/core/constants/common';
import type { ShikuAreaEntry, ShikuCityEntry, ShikuKenEntry } from '@app/core/model/areas';
import type { SelectedShiku } from '@app/core/model/search-plan';

/** Fills the list of cities and applies the user's ticks. Whatever it is given stays as it was. */
@Injectable({ providedIn: 'root' })
export class ProcessingShikuListService {
  /** Puts the cities of a prefecture into the list; those of the confirmed choice are ticked. */
  addShikuData(
    shikuList: ShikuKenEntry[],
    areas: ShikuAreaEntry[],
    kenCd: string,
    selectShiku: SelectedShiku[],
  ): ShikuKenEntry[] {
    const confirmed = new Set(selectShiku.map(({ shikuCd }) => shikuCd));
    const AREA_LIST = mapCities(areas, (city) =>
      confirmed.has(city.CD) ? { ...city, checked: true } : city,
    );
    return shikuList.map((ken) => (ken.CD === kenCd ? { ...ken, AREA_LIST } : ken));
  }

  /**
   * Ticks a city or takes its tick away, in the list and in the choice. A full choice takes no
   * further city, yet the list shows the tick until the screen takes it back.
   */
  checkShikuData(
    shikuList: ShikuKenEntry[],
    selectingShiku: SelectedShiku[],
    shikuCd: string,
    checked: boolean,
  ): { shikuList: ShikuKenEntry[]; selectingShiku: SelectedShiku[] } {
    for (const ken of shikuList) {
      const city = citiesOf(ken).find(({ CD }) => CD === shikuCd);
      if (city) {
        const AREA_LIST = mapCities(ken.AREA_LIST, (each) =>
          each.CD === shikuCd ? { ...each, checked } : each,
        );
        return {
          shikuList: shikuList.map((each) => (each === ken ? { ...ken, AREA_LIST } : each)),
          selectingShiku: this.addDeleteShikuSelect(selectingShiku, city, ken.CD, checked),
        };
      }
    }
    return { shikuList, selectingShiku };
  }

  addDeleteShikuSelect(
    selection: SelectedShiku[],
    city: ShikuCityEntry,
    kenCd: string,
    checked: boolean,
  ): SelectedShiku[] {
    return checked
      ? this.addShikuSelect(selection, city, kenCd)
      : this.deleteShikuSelect(selection, city);
  }

  addShikuSelect(selection: SelectedShiku[], city: ShikuCityEntry, kenCd: string): SelectedShiku[] {
    const known = selection.some(({ shikuCd }) => shikuCd === city.CD);
    if (known || selection.length >= CommonConstants.shikuMax) return selection;
    const { CD: shikuCd, NAME: shikuNm, LAT: lat, LON: lon } = city;
    return [...selection, { kenCd, shikuCd, shikuNm, lat, lon, selectTown: [] }];
  }

  deleteShikuSelect(selection: SelectedShiku[], city: ShikuCityEntry): SelectedShiku[] {
    return selection.filter(({ shikuCd }) => shikuCd !== city.CD);
  }
}

/** All cities of a prefecture. One that lies in two of its areas comes twice. */
export const citiesOf = (ken: ShikuKenEntry): ShikuCityEntry[] =>
  ken.AREA_LIST.flatMap(({ SHIKU_LIST }) => SHIKU_LIST.SHIKU);

const mapCities = (
  areas: ShikuAreaEntry[],
  change: (city: ShikuCityEntry) => ShikuCityEntry,
): ShikuAreaEntry[] =>
  areas.map((area) => ({ ...area, SHIKU_LIST: { SHIKU: area.SHIKU_LIST.SHIKU.map(change) } }));
