/*
 * Handles inquiries about properties and about shops: it reads the listed properties, has a form
 * checked, fetches a request number, sends the inquiry and notifies the partner. Each service
 * builds a flat parameter object headed by a SERVICE id and gives the facade a successSelector
 * that turns the reply into a typed result. Checks are read from ROOT.MAIN, request numbers and
 * sends from ROOT.RESULT, and the other replies from data. The services keep no results between
 * calls, so the caller carries the values of getToiNo over to the send that follows.
 */
import { inject, Injectable } from '@angular/core';
import { type Observable, switchMap } from 'rxjs';
import type { AppType } from '@app/core/model/app-type';
import type {
  BukkenApiToiItem,
  BukkenApiToiParam,
  BukkenApiToiResult,
  BukkenToiValidateParam,
  InquiryPropertyItem,
  InquiryPropertyList,
  MemberApiToiResult,
  MemberInquiryRequestParam,
  MemberInquiryValidateParam,
  ToiNoResult,
  ToiValidationResult,
} from '@app/core/model/inquiry';
import { ApiServiceId } from './api-service-id';
import { GetCsrfTokenService } from './pairing.service';
import { type RequestParameters, silently, whenSet } from './parameters';
import {
  answer,
  countOf,
  list,
  number,
  type Reader,
  record,
  required,
  text,
  texts,
  within,
} from './readers';
import { rental } from './search-parameters';
import { dataMain, type DataReply, failure } from './selectors';
import { StudentApiFacadeService } from './student-api-facade.service';

/** Of several messages the first one counts. */
const validation = {
  successSelector: within(
    ['ROOT', 'MAIN'],
    record<ToiValidationResult>({ CODE: required(text), VALIDATE_MESSAGE: text }),
  ),
};

/** An empty number says that a listing has ended, so a reply without its result must not pass for it. */
const resultOf =
  <Result>(read: Reader<Result>) =>
  ({ ROOT }: { ROOT?: { RESULT?: unknown } }): Result => {
    // The optional chaining brings a reply without ROOT to this same failure instead of a
    // TypeError. A RESULT of null or empty text fails too, while an empty object passes and is
    // left to the reader.
    if (!ROOT?.RESULT) throw failure('', 'The reply has no result.');
    return read(ROOT.RESULT);
  };

/** Also for what the phone remembers of one. */
export const readInquiryProperty = record<InquiryPropertyItem>({
  ...texts('cd', 'name', 'madori', 'tate_ms', 'kai', 'price', 'kanrihi', 'shikikin', 'reikin'),
  ...texts('kaiin_name', 'addr', 'access', 'chikunen', 'storey', 'tatemono_id', 'room_id'),
  ...texts('ken_cd', 'shiku_cd', 'tenpoCode', 'tenpoKaiNo', 'freedial_flg', 'layout_type'),
  ...texts('tempoKoukai', 'tenpoShozai', 'eigyoTime', 'eigyoTime2', 'teikyubi', 'teikyubi2'),
  img: record(texts('shashin', 'mdr')),
  domain_list: record(texts('domain_name')),
});
const properties = record<InquiryPropertyList>({
  bukken_count: number,
  bukken_list: record({ bukken: answer(list(readInquiryProperty, ({ cd }) => cd)) }),
});
/**
 * countOf takes the count as text, so the number is turned into text for it and its answer back
 * into a number. Callers get that answer and not the count first read, because bukken_count stands
 * after the spread.
 */
const readProperties: Reader<InquiryPropertyList> = (value) => {
  const found = properties(value);
  const count = countOf(String(found.bukken_count), found.bukken_list.bukken);
  return { ...found, bukken_count: Number(count) };
};

/**
 * A telephone number goes out whole or not at all: "03", "1234" and "" give {}, so no TEL key is
 * sent. bukkenApiToi also looks for TEL1 in the result to learn whether there is a number, so
 * empty texts in place of {} would make it list the telephone as a way of contact.
 */
const telephone = ({ tel1, tel2, tel3 }: Pick<BukkenToiValidateParam, 'tel1' | 'tel2' | 'tel3'>) =>
  tel1 && tel2 && tel3 ? { TEL1: tel1, TEL2: tel2, TEL3: tel3 } : {};

/** The properties of an inquiry, as far as they are still listed. */
@Injectable({ providedIn: 'root' })
export class GetPropertyListService {
  private readonly api = inject(StudentApiFacadeService);

  getPropertyList(
    numbers: string[],
    further: RequestParameters = {},
  ): Observable<InquiryPropertyList> {
    // join() puts commas between the numbers, so ["a", "b"] asks for "a,b". As further is spread
    // last, it can replace the parameters above it as well as add new ones, and the note that
    // keeps a request silent travels with it.
    return this.api.postJSONContent(
      {
        SERVICE: ApiServiceId.GetPropertyListService,
        ...rental,
        bukken_no: numbers.join(),
        ...further,
      },
      { successSelector: dataMain(readProperties) },
    );
  }
}

@Injectable({ providedIn: 'root' })
export class BukkenToiValidateService {
  private readonly api = inject(StudentApiFacadeService);

  bukkenToiValidate(form: BukkenToiValidateParam): Observable<ToiValidationResult> {
    // Form fields are mapped one by one, so a new field of the form stays unsent until it gets a
    // line here. Apart from the telephone number, values are passed on even when they are empty.
    return this.api.postJSONContent(
      {
        SERVICE: ApiServiceId.BukkenToiValidateService,
        BKKEN_ITEM_ART: form.bkkenItemArt,
        NAME_SEI: form.nameSei,
        NAME_MEI: form.nameMei,
        CONTENTS: form.contents,
        POST1: form.post1,
        POST2: form.post2,
        ...telephone(form),
        HOPE_TELTIME: form.hopeTeltime,
        EMAIL: form.email,
        RENRAKU_OT: form.renrakuOt,
        AGE: form.age,
        INQUIRY_REASON: form.inquiryReason,
        REASON_TEXT: form.reasonText,
        COMPANY_NAME: form.companyName,
      },
      validation,
    );
  }
}

/** A number for one send, of either kind of inquiry. */
@Injectable({ providedIn: 'root' })
export class GetToiNoService {
  private readonly api = inject(StudentApiFacadeService);

  getToiNo(): Observable<ToiNoResult> {
    // The three texts belong together: bukkenApiToi sends REQUEST_NO, TRANSACTION_TOKEN and
    // TIMESTAMP back side by side, so they should come from one reply and not be mixed.
    return this.api.postJSONContent(
      { SERVICE: ApiServiceId.GetToiNoService },
      {
        successSelector: resultOf(
          record<ToiNoResult>(texts('REQUEST_NO', 'TRANSACTION_TOKEN', 'TIMESTAMP')),
        ),
      },
    );
  }
}

/**
 * TOTAL_RESULT_CODE stands for the send as a whole and is the one field marked as required. The
 * entries of ITEM_LIST carry codes of their own, one record for each CP_BUKKEN_NO.
 */
const sent = record<BukkenApiToiResult>({
  TOTAL_RESULT_CODE: required(text),
  ...texts('REQUEST_NO', 'VALIDATE_MESSAGE'),
  ITEM_LIST: record({
    ITEM: list(
      record<BukkenApiToiItem>(texts('CP_BUKKEN_NO', 'RESULT_CODE', 'ERROR_CODE')),
      ({ CP_BUKKEN_NO }) => CP_BUKKEN_NO,
    ),
  }),
});

@Injectable({ providedIn: 'root' })
export class BukkenApiToiService {
  private readonly api = inject(StudentApiFacadeService);

  /**
   * Needs the reply of getToiNo as toiNoResult; this method doesn't fetch one itself.
   */
  bukkenApiToi({
    inquiryParam,
    toiNoResult,
    num,
    bukkenNo,
  }: BukkenApiToiParam): Observable<BukkenApiToiResult> {
    const { email, hopeInto, quick, uid } = inquiryParam;
    const phone = telephone(inquiryParam);
    // Names the ways to reach the user. With a full telephone number and an email, CONTACT_CHK
    // becomes "電話,メール"; with the email alone, filter(Boolean) drops the empty first entry, so the
    // text is "メール" without a leading comma.
    const contact = ['TEL1' in phone ? '電話' : '', email ? 'メール' : ''];
    // RECOMMEND and MAIL_TO_USER stay outside whenSet because it would drop their 0. EMAIL, QUICK,
    // HOPE_INTO and UID are inside, so their keys are absent when there is no value.
    return this.api.postJSONContent(
      {
        SERVICE: ApiServiceId.BukkenApiToiService,
        BKKEN_ITEM_ART: 'kr01',
        REQUEST_NO: toiNoResult.REQUEST_NO,
        TRANSACTION_TOKEN: toiNoResult.TRANSACTION_TOKEN,
        TIMESTAMP: toiNoResult.TIMESTAMP,
        NUM: num,
        BUKKEN_NO: bukkenNo,
        NAME_SEI: inquiryParam.nameSei,
        NAME_MEI: inquiryParam.nameMei,
        CONTENTS: inquiryParam.contents,
        ER: 5,
        RECOMMEND: 0,
        ...phone,
        ...whenSet({ EMAIL: email }),
        MAIL_TO_USER: email ? 1 : 0,
        CONTACT_CHK: contact.filter(Boolean).join(),
        CRM_INFO_ACCEPT_FLG: inquiryParam.crmInfoAcceptFlg,
        ...whenSet({ QUICK: quick, HOPE_INTO: hopeInto, UID: uid }),
      },
      { successSelector: resultOf(sent) },
    );
  }
}

/** Tells the partner which properties the user has inquired about; the user hears of no failure. */
@Injectable({ providedIn: 'root' })
export class PushNotifyToiService {
  private readonly api = inject(StudentApiFacadeService);
  private readonly tokens = inject(GetCsrfTokenService);

  /**
   * Emits true only when the reply's ret is the text "200"; another ret or a reply without data
   * gives false, not an error.
   */
  notify(type: AppType, numbers: string | string[], SEND_UUID: string): Observable<boolean> {
    const SERVICE = ApiServiceId.PushNotifyToiService;
    // String() joins an array with commas and leaves a single text as it is, so "a" and ["a"] ask
    // for the same thing.
    const BUKKEN_NO = String(numbers);
    // The token has to arrive before the notice can be built, hence the switchMap. Both requests
    // get the silent note, as a failed token request would otherwise raise an alert for something
    // the user never asked for.
    return this.tokens
      .getToken(type, silently)
      .pipe(
        switchMap((TOKEN) =>
          this.api.getJSONContent(
            { SERVICE, BUKKEN_NO, SEND_UUID, TOKEN, ...silently },
            { successSelector: ({ data }: Partial<DataReply<unknown>>) => data?.ret === '200' },
          ),
        ),
      );
  }
}

// The two services about shops have names of their own for the same things.

@Injectable({ providedIn: 'root' })
export class FudousanToiValidateService {
  private readonly api = inject(StudentApiFacadeService);

  fudousanToiValidate(form: MemberInquiryValidateParam): Observable<ToiValidationResult> {
    // Unlike the check of a property inquiry, the three parts of the telephone number are passed
    // on separately, even if one of them is empty.
    return this.api.postJSONContent(
      {
        SERVICE: ApiServiceId.FudousanToiValidateService,
        sei: form.sei,
        mei: form.mei,
        houjin_kojin: form.houjinKojin,
        email: form.email,
        tel1: form.tel1,
        tel2: form.tel2,
        tel3: form.tel3,
        contact_time: form.contactTime,
        contents: form.contents,
        naiyo: form.naiyo,
        area_eki: form.areaEki,
        reason: form.reason,
        visit_datetime: form.visitDatetime,
      },
      validation,
    );
  }
}

@Injectable({ providedIn: 'root' })
export class FudousanToiService {
  private readonly api = inject(StudentApiFacadeService);

  FudousanToi(inquiry: MemberInquiryRequestParam): Observable<MemberApiToiResult> {
    // Fields outside whenSet are sent even when empty or 0, which matters for mail_to_user. Those
    // inside vanish when they have no value, each by itself: a filled tel1 is sent even if tel2 is
    // empty.
    return this.api.postJSONContent(
      {
        SERVICE: ApiServiceId.FudousanToiService,
        request_no: inquiry.requestNo,
        timestamp: inquiry.timestamp,
        transaction_token: inquiry.transactionToken,
        sei: inquiry.sei,
        mei: inquiry.mei,
        mail_to_user: inquiry.mailToUser,
        contents: inquiry.contents,
        naiyo: inquiry.naiyo,
        ...whenSet({
          cp_kai_linkno: inquiry.cpKaiLinkno,
          houjin_kojin: inquiry.houjinKojin,
          email: inquiry.email,
          tel1: inquiry.tel1,
          tel2: inquiry.tel2,
          tel3: inquiry.tel3,
          contact_time: inquiry.contactTime,
          uid: inquiry.uid,
          area_eki: inquiry.areaEki,
          reason: inquiry.reason,
          visit_datetime: inquiry.visitDatetime,
        }),
      },
      {
        successSelector: resultOf(
          record<MemberApiToiResult>({ TOTAL_RESULT_CODE: required(text) }),
        ),
      },
    );
  }
}
