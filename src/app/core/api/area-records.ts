/*
 * Turns raw replies about lines, stations, cities and places into the typed models. Small readers
 * for one entry are nested into readers for whole replies, and the exported ones are what the area
 * services give to their selectors. Where `list` has a second argument, that condition decides
 * which entries stay.
 */
import type {
  EnsenReplyGroup,
  EnsenReplyItem,
  PlaceSearchResult,
  ShikuAreaEntry,
  ShikuCityEntry,
  StationListEki,
  StationListEnsen,
  StationListReply,
} from '@app/core/model/areas';
import type { PlaceRecord } from '@app/core/model/search-plan';
import { positionOf } from '../position';
import {
  alone,
  aloneTexts,
  answer,
  digits,
  list,
  number,
  type Reader,
  record,
  text,
  texts,
} from './readers';

// What has no name can't be chosen by anybody.

const lineOfGroup = record<EnsenReplyItem>(texts('CD', 'NAME', 'COLOR_CD'));

/**
 * Filters twice, from the inside out: first lines without a code or name go, then groups left with
 * no line. A group whose only line has no name ends with length 0 and disappears.
 */
export const readLineGroups = answer(
  list(
    record<EnsenReplyGroup>({ ENSEN: list(lineOfGroup, ({ CD, NAME }) => CD && NAME) }),
    ({ ENSEN }) => ENSEN.length,
  ),
);

/**
 * Here each value sits in a list of its own, as the model wants it, so the code is read as
 * `CODE[0]`.
 */
const station = record<StationListEki>({
  ...aloneTexts('CODE', 'NAME', 'VALKEN_CD', 'LAT', 'LON'),
  ROOM_COUNT: alone(digits),
});

/**
 * The conditions look at `[0]` because a list is truthy even when empty. A station needs code and
 * name; a line, in `readStationList`, only its code.
 */
const line = record<StationListEnsen>({
  ...aloneTexts('CODE', 'NAME'),
  EKI_LIST: alone(record({ EKI: list(station, ({ CODE, NAME }) => CODE[0] && NAME[0]) })),
});

export const readStationList: Reader<StationListReply[]> = list(
  record({ ENSEN_LIST: alone(record({ ENSEN: answer(list(line, ({ CODE }) => CODE[0])) })) }),
);

/**
 * Unlike a station's, these values are plain, and position and room count are numbers.
 */
const city = record<ShikuCityEntry>({
  ...texts('CD', 'NAME'),
  LAT: number,
  LON: number,
  ROOM_COUNT: number,
});

/**
 * Only cities are filtered. An area stays even when none of its cities does, so `SHIKU` may be
 * empty.
 */
export const readCities: Reader<ShikuAreaEntry[]> = list(
  record({
    ...texts('CD', 'NAME'),
    SHIKU_LIST: record({ SHIKU: list(city, ({ CD, NAME }) => CD && NAME) }),
  }),
);

/** Nor can anything be searched around a place without a position. */
const places = answer(
  list(
    record<PlaceRecord>(texts('NAME', 'ICON_TYPE', 'ADDRESS', 'KEN', 'KEN_NM', 'LAT', 'LON')),
    ({ NAME, LAT, LON }) => NAME && positionOf(LAT, LON),
  ),
);

/**
 * The token stands beside the places, so it survives even if all of them are dropped.
 */
export const readPlaces: Reader<PlaceSearchResult> = record<PlaceSearchResult>({
  NEXT_PAGE_TOKEN: text,
  PLACE_LIST: places,
});
