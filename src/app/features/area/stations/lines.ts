import type {
  EnsenReplyGroup,
  EnsenReplyItem,
  StationListEki,
  StationListReply,
} from '@app/core/model/areas';
import type { SelectedEki, SelectedEnsen } from '@app/core/model/search-plan';
import type { LineRow } from '@app/features/commute/station-lines/station-lines.component';

/** A station of a line, with the rooms that match the plan's conditions. */
export type EkiItem = Record<'CODE' | 'NAME' | 'ROOM_COUNT', string> &
  Partial<Record<'VALKEN_CD' | 'LAT' | 'LON', string>>;

/** A line of a prefecture; without stations until the user opens it. */
export interface EnsenItem extends EnsenReplyItem {
  EKI: EkiItem[] | null;
  /** Whether its stations could not be loaded. */
  hasFailed?: boolean;
}

/** A station in view, with the line under which it is chosen. */
export interface MapStation extends EkiItem {
  line: Pick<EnsenItem, 'CD' | 'NAME'>;
}

/** How far the lines of a prefecture are. */
export type LineListState = 'none' | 'ensen' | 'done' | 'failed';

/** The lines of all groups, each once. */
export const arrangeEnsenList = (groups: readonly EnsenReplyGroup[]): EnsenItem[] => {
  const lines = new Map(
    groups.flatMap(({ ENSEN }) => ENSEN).map((line) => [line.CD, { ...line, EKI: null }] as const),
  );
  return [...lines.values()];
};

const stationOf = (station: StationListEki): EkiItem => ({
  CODE: station.CODE[0],
  NAME: station.NAME[0],
  ROOM_COUNT: station.ROOM_COUNT[0],
  VALKEN_CD: station.VALKEN_CD[0] || undefined,
  LAT: station.LAT[0] || undefined,
  LON: station.LON[0] || undefined,
});

/** The lines of a reply with their stations. */
export const readStations = (reply: readonly StationListReply[]) =>
  reply
    .slice(0, 1)
    .flatMap(({ ENSEN_LIST }) => ENSEN_LIST)
    .flatMap(({ ENSEN }) => ENSEN)
    .map(({ CODE, NAME, EKI_LIST }) => ({
      CD: CODE[0],
      NAME: NAME[0],
      EKI: EKI_LIST.flatMap(({ EKI }) => EKI).map(stationOf),
    }));

/** Gives a line the stations that a reply holds for it. */
export const addEkiData = (
  lines: readonly EnsenItem[],
  ensenCd: string,
  reply: readonly StationListReply[],
): EnsenItem[] => {
  const EKI = readStations(reply)
    .filter(({ CD }) => CD === ensenCd)
    .flatMap((line) => line.EKI);
  return lines.map((line) => (line.CD === ensenCd ? { ...line, EKI } : line));
};

/** Notes on a line that its stations could not be loaded, or that they are asked for again. */
export const noteFailure = (
  lines: readonly EnsenItem[],
  ensenCd: string,
  hasFailed: boolean,
): EnsenItem[] => lines.map((line) => (line.CD === ensenCd ? { ...line, hasFailed } : line));

/** The code of a station as a place: it has one of its own for each line that stops there. */
export const placeOf = ({ VALKEN_CD, CODE }: Pick<EkiItem, 'VALKEN_CD' | 'CODE'>): string =>
  VALKEN_CD || CODE;
export const selectedPlaceOf = ({ valkenCd, ekiCd }: SelectedEki): string => valkenCd || ekiCd;

/** The chosen places, each once. */
export const selectedPlaces = (selection: readonly SelectedEnsen[]): Set<string> =>
  new Set(selection.flatMap(({ selectEki }) => selectEki).map(selectedPlaceOf));

const toSelected = ({ CODE, NAME }: EkiItem): SelectedEki => ({ ekiCd: CODE, ekiNm: NAME });

/** In the list a choice has one entry for each line, which goes with its last station. */
export const tickInLine = (
  selection: readonly SelectedEnsen[],
  line: Pick<EnsenItem, 'CD' | 'NAME'>,
  stations: readonly EkiItem[],
  checked: boolean,
): SelectedEnsen[] => {
  const codes = stations.map(({ CODE }) => CODE);
  const entry = selection.find(({ ensenCd }) => ensenCd === line.CD);
  const others = (entry?.selectEki ?? []).filter(({ ekiCd }) => !codes.includes(ekiCd));
  const known = (entry?.selectEki ?? []).map(({ ekiCd }) => ekiCd);
  const added = stations.filter(({ CODE }) => !known.includes(CODE)).map(toSelected);
  const selectEki = checked ? [...(entry?.selectEki ?? []), ...added] : others;
  const changed = { ensenCd: line.CD, ensenNm: line.NAME, selectEki };
  const list = entry
    ? selection.map((each) => (each === entry ? changed : each))
    : [...selection, changed];
  return list.filter((each) => each.selectEki.length);
};

/**
 * On the map a choice has one entry for each station. A line ticked as a whole brings its own codes for
 * places that are there through another line: rooms are found by them.
 */
export const tickOnMap = (
  selection: readonly SelectedEnsen[],
  stations: readonly MapStation[],
): SelectedEnsen[] => {
  const known = new Set(selection.flatMap(({ selectEki }) => selectEki).map(({ ekiCd }) => ekiCd));
  const added = stations.filter(({ CODE }) => !known.has(CODE));
  return [
    ...selection,
    ...added.map(({ line, ...station }) => ({
      ensenCd: line.CD,
      ensenNm: line.NAME,
      selectEki: [
        {
          ekiCd: station.CODE,
          valkenCd: station.VALKEN_CD,
          ekiNm: station.NAME,
          lat: station.LAT,
          lon: station.LON,
        },
      ],
    })),
  ];
};

/** Takes places away, whatever the lines that they were chosen under. */
export const untickOnMap = (
  selection: readonly SelectedEnsen[],
  places: readonly string[],
): SelectedEnsen[] =>
  selection
    .map((entry) => ({
      ...entry,
      selectEki: entry.selectEki.filter((station) => !places.includes(selectedPlaceOf(station))),
    }))
    .filter(({ selectEki }) => selectEki.length);

/** The lines as the list shows them. The marks always come from the choice itself. */
export const toLineRows = (
  lines: readonly EnsenItem[],
  isTicked: (station: EkiItem, line: EnsenItem) => boolean,
  isSelected: (line: EnsenItem) => boolean,
): LineRow[] =>
  lines.map((line) => ({
    code: line.CD,
    name: line.NAME,
    color: line.COLOR_CD,
    isSelected: isSelected(line),
    isChecked: !!line.EKI?.length && line.EKI.every((station) => isTicked(station, line)),
    hasFailed: line.hasFailed,
    stations: line.EKI?.map((station) => ({
      code: station.CODE,
      name: station.NAME,
      roomCount: station.ROOM_COUNT,
      isChecked: isTicked(station, line),
    })),
  }));
