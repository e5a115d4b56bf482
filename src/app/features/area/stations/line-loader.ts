import { inject, Injectable } from '@angular/core';
import { EMPTY, map, type Observable } from 'rxjs';
import { SearchEnsenService, StationListService } from '@app/core/api/areas.service';
import type { StationCondition } from '@app/core/model/areas';
import { addEkiData, arrangeEnsenList, type EnsenItem } from './lines';

/** Asks for the stations of a line, with the rooms that match the conditions. */
export interface LineQuestion {
  kenCd: string;
  EnsenCd: string;
  model: StationCondition;
  /** Also when the line has its stations: they were counted under other conditions. */
  isRecount?: boolean;
}

/** Fetches the lines of a prefecture, and the stations of those that are opened. */
@Injectable({ providedIn: 'root' })
export class LineLoader {
  private readonly lines = inject(SearchEnsenService);
  private readonly stations = inject(StationListService);

  loadLines(kenCd: string): Observable<EnsenItem[]> {
    return this.lines.getEnsen(kenCd).pipe(map(arrangeEnsenList));
  }

  /** Answers with all lines, of which one has its stations now; with nothing if it had them. */
  loadStations(
    lines: () => EnsenItem[],
    { kenCd, EnsenCd, model, isRecount }: LineQuestion,
  ): Observable<EnsenItem[]> {
    if (!isRecount && lines().find(({ CD }) => CD === EnsenCd)?.EKI) return EMPTY;
    return this.stations
      .getEki({ ken_cd: kenCd, ensen_cd: EnsenCd, model })
      .pipe(map((reply) => addEkiData(lines(), EnsenCd, reply)));
  }
}
