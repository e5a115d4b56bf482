import type { RequestInput, TraceInput } from '@app/core/model/request-inputs';
import { type RequestParameters, whenSet } from './parameters';

/** What the app looks for: flats to let. */
export const rental = { ITEM: 'kr', ART: '01' } as const;
export const AREA = '30';
export const KEIYAKU = 'ki002';
/** The order by property number, for plans that ask for none. */
export const defaultSort = 95;

/** The preferences, as most services name them. Some have their own use for these names. */
export const preferences = ({ KODAWARI }: Pick<RequestInput, 'KODAWARI'>) => ({
  KODAWARI: KODAWARI.KODAWARI_MUST,
  KODAWARI_POSSIBLE: KODAWARI.KODAWARI_POSSIBLE,
});

/**
 * The box that goes with a place: "world" opens it around drawn areas, which then decide alone,
 * "own" keeps what the plan's map showed, and "none" leaves it to the service.
 */
type Box = 'world' | 'own' | 'none';

const world = { LATMAX: 90, LONMAX: 180, LATMIN: -90, LONMIN: -180 };

const place = (input: TraceInput, box: Box): RequestParameters => {
  const drawn = whenSet({ TRACE_RANGE: input.TRACE_RANGE });
  if (box === 'none') return drawn;
  const { LATMAX, LONMAX, LATMIN, LONMIN, ZOOM } = input;
  const own = { LATMAX, LONMAX, LATMIN, LONMIN };
  return { ...drawn, ...(box === 'world' && input.TRACE_RANGE ? world : own), SCALE: ZOOM };
};

/** How a plan names its area: the kind, and the parameters of that kind. */
export const areaOf = (
  input: RequestInput,
  box: Box = 'world',
): { DOWN: number; area: RequestParameters } => {
  if ('SHIKU' in input) return { DOWN: 1, area: { SHIKU: input.SHIKU } };
  if ('STATION_SEARCH' in input) {
    return { DOWN: 2, area: { STATION_SEARCH: input.STATION_SEARCH } };
  }
  if ('SHOYOU_EKI_NM1' in input) {
    const { SHOYOU_EKI_NM1, SHOYOU_JIKAN1, SHOYOU_KAISUU1, SHOYOU_KITEN, SHOYOU_KEN_CD } = input;
    return {
      DOWN: 3,
      area: {
        SHOYOU_EKI_NM1,
        SHOYOU_JIKAN1,
        SHOYOU_KAISUU1,
        ...whenSet({ SHOYOU_KITEN, SHOYOU_KEN_CD }),
      },
    };
  }
  if ('REQUIRED_TIME_TO_DESTINATION' in input) {
    const { REQUIRED_TIME_TO_DESTINATION } = input;
    return { DOWN: 18, area: { REQUIRED_TIME_TO_DESTINATION } };
  }
  return { DOWN: 6, area: place(input, box) };
};

/** The question that lists and counts ask about a plan. With a page it also has an order. */
export const roomsOfPlan = (
  input: RequestInput,
  PAGENO?: number,
  more: RequestParameters = {},
): RequestParameters => {
  const { KEN, SORT, KIHON } = input;
  const { DOWN, area } = areaOf(input);
  return {
    ...rental,
    DOWN,
    ...(PAGENO === undefined ? { KEN } : { PAGENO, KEN, SORT: SORT || defaultSort }),
    ...more,
    ...KIHON,
    KEIYAKU,
    ...preferences(input),
    ...area,
  };
};
