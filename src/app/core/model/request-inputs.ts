/** What a plan asks the remote services for; as a rule at most one is set. */
export interface RequestInputs {
  traceInput: TraceInput | null;
  ekiInput: EkiInput | null;
  shikuInput: ShikuInput | null;
  repeatInput: RepeatInput | null;
  commutingInput: CommutingInput | null;
}

export type RequestInput = TraceInput | EkiInput | ShikuInput | RepeatInput | CommutingInput;

interface CommonInput {
  /** Prefecture of the area. */
  KEN: string | null;
  KIHON: KihonBlock;
  KODAWARI: KodawariBlock;
  /** Null leaves the order to each service. */
  SORT: string | null;
}

/** Each value is a list of codes joined by ","; empty text means no restriction. */
export interface KihonBlock {
  MADORI: string;
  EKITOHO: string;
  CHIKUNENSU: string;
  MENSEKIFROM: string;
  MENSEKITO: string;
  SHUMOKU: string;
  TATEKOUZOU: string;
  PRICEFROM: string;
  PRICETO: string;
  PRICEOPT: string;
}

export interface KodawariBlock {
  /** All 25 codes, chosen or not. */
  KODAWARI: string;
  KODAWARI_MUST: string;
  KODAWARI_POSSIBLE: string;
}

/** The conditions without an area. */
export interface JokenModel {
  KIHON: KihonBlock;
  KODAWARI: KodawariBlock;
}

export interface TraceInput extends CommonInput {
  TYPE: 'keyword';
  START: string;
  LATMAX: number;
  LATMIN: number;
  LONMAX: number;
  LONMIN: number;
  ZOOM: number;
  /** JSON text of the drawn areas. */
  TRACE_RANGE: string | null;
}

export interface EkiInput extends CommonInput {
  TYPE: 'eki';
  /** JSON text. */
  STATION_SEARCH: string;
}

export interface ShikuInput extends CommonInput {
  TYPE: 'town';
  SHIKU: string;
  CHOSON: string | null;
}

export interface RepeatInput extends CommonInput {
  TYPE: 'repeat';
  /** JSON text. */
  REQUIRED_TIME_TO_DESTINATION: string;
}

/** A student who goes to school by train. */
export interface CommutingInput extends CommonInput {
  TYPE: 'eki';
  SHOYOU_EKI_NM1: string;
  SHOYOU_JIKAN1: string | null;
  SHOYOU_KAISUU1: number;
  SHOYOU_KITEN: string;
  SHOYOU_KEN_CD: string;
}
