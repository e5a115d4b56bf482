/*
 * Turns the raw payloads about one property into typed records, by putting the small readers
 * together into bigger ones. The exported readers are built once, when the module loads, and take
 * the payload that a selector has unwrapped. Fields that are missing come out as empty texts or
 * lists, or as `undefined` under `optional`. The call fails only where `required` or `answer`
 * finds nothing usable.
 */
import type {
  AggregatedProperty,
  BukkenKodawari,
  BusAccess,
  KaiinListEntry,
  PropertyDetailReply,
  PropertyImage,
} from '@app/core/model/properties';
import { detailFields } from '@app/core/model/property-detail';
import {
  alone,
  answer,
  byName,
  each,
  list,
  optional,
  placesOf,
  type Reader,
  record,
  required,
  text,
  texts,
  textUnlessZero,
} from './readers';

/**
 * The values in these groups are the field names of the reply, which is why `Object.values` is
 * taken below and not the keys.
 */
const { copied, filled, money, flags } = detailFields;

/**
 * Becomes `undefined` when both times are empty, where a bare `record` would give two empty texts.
 */
const bus = optional(record<BusAccess>(texts('BUS_RIDE_TIME', 'WALKING_TIME')));

/** Agents without any works to tell of write a text in the place of the list. */
const works: Reader<string[]> = (value) => (Array.isArray(value) ? list(text)(value) : []);

/**
 * Each place lies in a further record under its own name. An empty place still gives a record with
 * three empty texts, which keeps its position.
 */
const nearbyPlace = record({
  CIRCUMFERENCE_INSTITUTION: record(texts('INSTITUTION_NAME', 'DISTANCE', 'IMG_URL')),
});
const image = record<PropertyImage>(texts('URL', 'CATEGORY', 'CAPTION'));

/**
 * Later entries replace earlier ones of the same name, so a field with a reader of its own must
 * stay below the groups. `textUnlessZero` empties the number 0 only: the text "0" stays. Nothing
 * in here throws, so the caller has to wrap it in `required`.
 */
export const readPropertyDetail = record<PropertyDetailReply>({
  ...each([...Object.values(copied), ...Object.values(flags)], text),
  // Agents write 0 where there is nothing to pay.
  ...each([...Object.values(filled), ...Object.values(money)], textUnlessZero),
  ...texts('BUKKEN_COUNT', 'LAT', 'LON', 'MAP_PIN_FLG', 'HOUI', 'KIVORA_BIKOU'),
  ACCESS_USE_BUS_INFO: bus,
  ACCESS2_USE_BUS_INFO: bus,
  ACCESS3_USE_BUS_INFO: bus,
  BIKO_LIST: record({ BIKO: list(text) }),
  IMG: byName(text),
  // Their pictures follow the same order, so that neither list may lose what is empty.
  CIRCUMFERENCE_INSTITUTION_LIST: (value) => placesOf(value).map(nearbyPlace),
  APPEAL: record(texts('VIEW_FLG', 'STAFF_NAME', 'MESSAGE', 'STAFF_IMG_URL')),
  PANORAMA: record(texts('NEW_PANO_TYPE', 'NEW_PANO_URL', 'VR_PANO_URL')),
  PET_LIST: record({ PET: optional(list(text)) }),
  REFORM_RECORD_LIST: record({ REFORM_RECORD: works }),
  RENOVATION_RECORD_LIST: record({ RENOVATION_RECORD: works }),
  TENPO: record({
    ...texts('TENPO_CODE', 'TENPO_KAI_NO', 'TENPO_NAME', 'TENPO_TEL', 'TENPO_MENKYO'),
    ...texts('TENPO_SHOZAI', 'TENPO_KOUTUU', 'TEMPO_KOUKAI', 'RYUTSU_TOIAWASE_URL'),
    ...texts('TORIHIKITAIYOU', 'SYOZK_NM', 'FREEDIAL_FLG', 'EIGYO_TIME', 'EIGYO_TIME2'),
    ...texts('TEIKYUBI', 'TEIKYUBI2'),
  }),
});

/**
 * One URL is enough to keep all places, also those without a picture: three entries with an empty
 * second one stay three. When no entry has a URL the list becomes empty, and `answer` then fails
 * if entries had come. A missing or empty list is a valid answer.
 */
export const readImages = answer((value) => {
  const images = placesOf(value).map(image);
  return images.some(({ URL }) => URL) ? images : [];
});

export const readPreferences = record<BukkenKodawari>({
  BUKKEN: required(
    alone(record({ KODAWARI: list(record(texts('CODE', 'VALUE')), ({ CODE }) => CODE) })),
  ),
});

export const readCompanies = record({
  aggregatedPropertyList: answer(
    list(
      record<AggregatedProperty>({
        ...texts('propertyId', 'kaiLinkNo', 'tenpoId', 'tenpoName', 'torihikitaiyou'),
        ...texts('ryutsuToiawaseUrl'),
        appeal: record(texts('viewFlg', 'staffName', 'message', 'staffImgUrl')),
      }),
      ({ propertyId }) => propertyId,
    ),
  ),
});

export const readShops = record({
  kaiinList: list(
    record<KaiinListEntry>({
      ...texts('tenpoCode', 'tempoKoukai', 'freedialFlg', 'tenpoKoutuu', 'tenpoShozai'),
      ...texts('tenpoMenkyo', 'syozkNm', 'eigyoTime', 'eigyoTime2', 'teikyubi', 'teikyubi2'),
    }),
    ({ tenpoCode }) => tenpoCode,
  ),
});
