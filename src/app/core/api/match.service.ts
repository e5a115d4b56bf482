/*
 * Asks how well properties fit a plan, as rates for one or more properties or as a table of
 * conditions met and missed. The rates take a whole search input, from which the area is derived;
 * the comparisons take ready conditions, either as blocks or field by field. Both comparison
 * methods end in execute, which sends the request and reads the reply. The number asked for is
 * also given to the readers, which fall back on it when an entry doesn't name its property.
 */
import { inject, Injectable } from '@angular/core';
import { type Observable, of } from 'rxjs';
import type { PropertyIds } from '@app/core/model/properties';
import type {
  CommutingInput,
  EkiInput,
  KihonBlock,
  KodawariBlock,
  RepeatInput,
  RequestInput,
  ShikuInput,
  TraceInput,
} from '@app/core/model/request-inputs';
import type {
  ComparisonListEntry,
  ComparisonRow,
  ConcordanceRateEntry,
} from '@app/core/model/rooms';
import { ApiServiceId } from './api-service-id';
import { type RequestParameters, silently, whenSet } from './parameters';
import { flag, list, type Reader, record, text, texts, textUnlessZero } from './readers';
import { areaOf, KEIYAKU, rental } from './search-parameters';
import { dataMain, type DataReply, unchecked } from './selectors';
import { StudentApiFacadeService } from './student-api-facade.service';

/** The plan's conditions, as the comparisons take them. */
export interface ComparisonCondition {
  /**
   * Every entry of kihon is sent, whereas only KODAWARI_MUST and KODAWARI_POSSIBLE are taken from
   * kodawari.
   */
  kihon: KihonBlock;
  kodawari: KodawariBlock;
}

/** An entry without its number can only be about the property that was asked for alone. */
const numberOf =
  (asked: string): Reader<string> =>
  (value) =>
    text(value) || asked;

/** Per cent as text; some replies write that there is none. */
const percent: Reader<string> = (value) => textUnlessZero(value).replace('null', '');

/**
 * Built anew for each request, since the reader has to know the number that was asked for. If
 * "123" was asked and an entry has no bukkenNo, the entry gets "123".
 */
const ratesOf = (asked: string) =>
  list(
    record<ConcordanceRateEntry>({
      bukkenNo: numberOf(asked),
      exists: textUnlessZero,
      concordanceRate: percent,
      partnerConcordanceRate: percent,
    }),
  );

/**
 * Serves the user's table and the partner's alike. A condition without a code is keyed by its tag
 * name, so conditions that lack one don't share an empty key.
 */
const comparedConditions = list(
  record<ComparisonRow>({
    ...texts('jokenCode', 'jokenTagName'),
    // The model wants text here, so the flag is written out as "true" or "false". Both are truthy:
    // compare with the text instead of testing the value.
    comparisonResult: (value) => (flag(value) ? 'true' : 'false'),
  }),
  ({ jokenCode, jokenTagName }) => jokenCode || jokenTagName,
);
const comparisonsOf = (asked: string) =>
  record<ComparisonList>({
    comparisonList: list(
      record<ComparisonListEntry>({
        bukkenNo: numberOf(asked),
        comparisonTable: comparedConditions,
        partnerComparisonTable: comparedConditions,
      }),
    ),
  });

/** How well properties match a plan. Lists do without the rates when they can't be had. */
@Injectable({ providedIn: 'root' })
export class GetConcordanceRateService {
  private readonly api = inject(StudentApiFacadeService);

  callGetConcordanceRateService(
    shiku: ShikuInput | null,
    eki: EkiInput | null,
    trace: TraceInput | null,
    repeat: RepeatInput | null,
    commuting: CommutingInput | null,
    ids: PropertyIds,
  ): Observable<ConcordanceRateEntry[]> {
    // The first input that isn't null wins, and the order differs from that of the arguments: with
    // both trace and eki given, trace is used. When all are null, an empty list is emitted without
    // a request.
    const input = shiku ?? trace ?? eki ?? repeat ?? commuting;
    return input ? this.getConcordanceRate(input, ids) : of([]);
  }

  readonly getConcordanceRate = (
    input: RequestInput,
    { bukkenId, uuid, coupleId }: PropertyIds,
  ): Observable<ConcordanceRateEntry[]> => {
    const { DOWN, area } = areaOf(input, 'own');
    // KEIYAKU comes after KIHON and so replaces a value of that name in it. COUPLE_ID is left out
    // for a user without a partner, while UID is always among the parameters.
    return this.api.postTextContent(
      {
        SERVICE: ApiServiceId.GetConcordanceRateService,
        ...rental,
        DOWN,
        KEN: input.KEN,
        BUKKEN_NO: bukkenId,
        UID: uuid,
        ...whenSet({ COUPLE_ID: coupleId }),
        ...input.KIHON,
        KEIYAKU,
        ...input.KODAWARI,
        ...area,
      },
      {
        // A reply without data or main hands undefined to the list reader instead of breaking on
        // the property access.
        successSelector: ({ data }: Partial<DataReply<{ concordanceRateList?: unknown } | null>>) =>
          ratesOf(bukkenId)(data?.main?.concordanceRateList),
      },
      true,
    );
  };
}

/** What the detail page compares one property with. */
export interface ConditionComparisonPrm {
  /**
   * This field and those down to tatekouzou are always sent, even when empty.
   */
  item: string;
  art: string;
  bukkenNo: string;
  madori: string;
  ekitoho: string;
  chikunensu: string;
  mensekiFrom: string;
  mensekiTo: string;
  shumoku: string;
  tatekouzou: string;
  /**
   * From here on, null, undefined and empty text mean the same: the parameter is left out.
   */
  kenEnsenekiCd?: string | null;
  kodawariMust?: string | null;
  kodawariPossible?: string | null;
  coupleId?: string | null;
  uid?: string | null;
}

export interface ComparisonList {
  comparisonList: ComparisonListEntry[];
}

/** Which conditions of the user's plan, and of the partner's, a property meets. */
@Injectable({ providedIn: 'root' })
export class GetConditionComparisonListService {
  private readonly api = inject(StudentApiFacadeService);

  getComparison(
    { kihon, kodawari, ekiCode }: ComparisonCondition & { ekiCode?: string | null },
    { bukkenId, uuid, coupleId }: PropertyIds,
  ): Observable<ComparisonList> {
    // The silent note has to stay outside whenSet, which rebuilds its object from string keys and
    // would lose the symbol. The two KODAWARI values are sent even when empty, unlike in the
    // method below.
    return this.execute({
      ...rental,
      BUKKEN_NO: bukkenId,
      ...whenSet({ KEN_ENSENEKI_CD: ekiCode, COUPLE_ID: coupleId, UID: uuid }),
      ...kihon,
      KODAWARI_MUST: kodawari.KODAWARI_MUST,
      KODAWARI_POSSIBLE: kodawari.KODAWARI_POSSIBLE,
      ...silently,
    });
  }

  callConditionComparisonListService(request: ConditionComparisonPrm): Observable<ComparisonList> {
    // Carries no silent note of its own, so a failure here isn't hidden from the user as it is in
    // getComparison.
    return this.execute({
      ITEM: request.item,
      ART: request.art,
      BUKKEN_NO: request.bukkenNo,
      MADORI: request.madori,
      EKITOHO: request.ekitoho,
      CHIKUNENSU: request.chikunensu,
      MENSEKIFROM: request.mensekiFrom,
      MENSEKITO: request.mensekiTo,
      SHUMOKU: request.shumoku,
      TATEKOUZOU: request.tatekouzou,
      ...whenSet({
        KEN_ENSENEKI_CD: request.kenEnsenekiCd,
        KODAWARI_MUST: request.kodawariMust,
        KODAWARI_POSSIBLE: request.kodawariPossible,
        COUPLE_ID: request.coupleId,
        UID: request.uid,
      }),
    });
  }

  /**
   * Callers must set BUKKEN_NO: String() would turn a missing one into the text "undefined", and
   * entries without a number would then carry it.
   */
  private execute(parameters: RequestParameters): Observable<ComparisonList> {
    return this.api.getJSONContent(
      { SERVICE: ApiServiceId.GetConditionComparisonListService, ...parameters },
      {
        errorSelector: unchecked,
        successSelector: dataMain(comparisonsOf(String(parameters['BUKKEN_NO']))),
      },
    );
  }
}
