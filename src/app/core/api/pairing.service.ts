/*
 * Reads and changes the pairing of two users and tells whether pairing is available. Reading or
 * changing takes two steps: getToken fetches a token, then switchMap sends the actual request with
 * it. Both replies go through readPairing, though one arrives under upper-case names and the other
 * in the common form. The couple id and the talk status are asked for directly, without a token.
 * No token or pairing is stored here.
 */
import { inject, Injectable } from '@angular/core';
import { type Observable, switchMap } from 'rxjs';
import { facadeConstant } from '@app/core/constants/facade-constant';
import type { AppType } from '@app/core/model/app-type';
import { type CouplingInfo, CouplingStatus } from '@app/core/model/coupling';
import { ApiServiceId } from './api-service-id';
import { FacadeService } from './facade.service';
import { type RequestParameters, silenceOf, silently } from './parameters';
import { type Reader, record, required, text, texts, within } from './readers';
import {
  acceptedMain,
  dataMain,
  type DataReply,
  failure,
  unchecked,
  type UpperDataReply,
  upperMain,
} from './selectors';
import { StudentApiFacadeService } from './student-api-facade.service';

/**
 * Goes with both pairing requests, after the caller's parameters, so they can't replace it.
 */
const VERSION = facadeConstant.talkVersion;

/** Pairing, inquiry notices and the talk want a token with every request, each good for one. */
@Injectable({ providedIn: 'root' })
export class GetCsrfTokenService {
  private readonly api = inject(StudentApiFacadeService);

  /**
   * further is mainly the way to pass the silent note, so that the token request is as quiet as
   * the one it is fetched for.
   */
  getToken(type: AppType, further: RequestParameters = {}): Observable<string> {
    return this.api.postJSONContent(
      { SERVICE: ApiServiceId.GetCsrfTokenService, ...further },
      {
        errorSelector: unchecked,
        successSelector: acceptedMain(within(['token'], required(text))),
      },
      type,
    );
  }
}

/**
 * The cast concerns the type alone: a status that CouplingStatus doesn't know passes through as
 * plain text. The ids and names are read as optional texts, and readPairing then decides whether
 * COUPLE_ID may be empty.
 */
const pairing = record<CouplingInfo>({
  COUPLING_STATUS: required(text) as Reader<CouplingStatus>,
  ...texts('COUPLE_ID', 'TEMPORARY_COUPLE_ID', 'REQUEST_DATE'),
  ...texts('FROM_UUID', 'FROM_NICK_NAME', 'TO_UUID', 'TO_NICK_NAME'),
});

/** A pairing that has no id would replace the one that the phone knows. */
const readPairing: Reader<CouplingInfo> = (value) => {
  const info = pairing(value);
  // Called for its refusal alone; the value it returns is dropped. An UNPAIRED reply may come
  // without COUPLE_ID, any other status may not.
  if (info.COUPLING_STATUS !== CouplingStatus.UNPAIRED) required(text)(info.COUPLE_ID);
  return info;
};

@Injectable({ providedIn: 'root' })
export class GetCouplingInfoService {
  private readonly api = inject(StudentApiFacadeService);
  private readonly facade = inject(FacadeService);
  private readonly tokens = inject(GetCsrfTokenService);

  /** Asks by `COUPLE_ID`, by `UUID` or by the `TEMPORARY_COUPLE_ID` of an invitation. */
  getCouplingInfo(parameters: RequestParameters, type: AppType): Observable<CouplingInfo> {
    const SERVICE = ApiServiceId.GetCouplingInfoService;
    const SITECD = this.facade.getSiteCd(type);
    // silenceOf hands on just the note and none of the other parameters. In the second request
    // TOKEN follows the caller's parameters and can't be replaced by them, whereas SITECD stands
    // before them and can.
    return this.tokens.getToken(type, silenceOf(parameters)).pipe(
      switchMap((TOKEN) =>
        this.api.postJSONContent(
          { SERVICE, SITECD, ...parameters, TOKEN, VERSION },
          {
            // During the maintenance the refusal comes in the form of the other services.
            errorSelector: ({
              DATA,
              data,
            }: Partial<UpperDataReply<CouplingInfo> & DataReply<never>>) => {
              // Without this check, the next line would break on the missing DATA and the server's
              // own code and message would be lost.
              if (!DATA) throw failure(data?.ret, data?.msg);
              // Any filled RET is a refusal, even the text "0"; success is a RET that is empty or
              // absent.
              if (DATA.RET) throw failure(DATA.RET, DATA.MSG);
            },
            successSelector: upperMain(readPairing),
          },
          type,
        ),
      ),
    );
  }
}

@Injectable({ providedIn: 'root' })
export class SetCouplingInfoService {
  private readonly api = inject(StudentApiFacadeService);
  private readonly tokens = inject(GetCsrfTokenService);

  /** `CHK_MODE` says what happens: "1" invite, "2" accept, "3" end, "4" rename. */
  setCouplingInfo(parameters: RequestParameters, type: AppType): Observable<CouplingInfo> {
    const SERVICE = ApiServiceId.SetCouplingInfoService;
    // The token is fetched anew for each change, because one that has been used can't serve again.
    // This token request never gets the silent note: a change is something the user does and waits
    // for.
    return this.tokens
      .getToken(type)
      .pipe(
        switchMap((TOKEN) =>
          this.api.postJSONContent(
            { SERVICE, ...parameters, TOKEN, VERSION },
            { errorSelector: unchecked, successSelector: acceptedMain(readPairing) },
            type,
          ),
        ),
      );
  }
}

const coupleId = record<{ couple_id: string }>(texts('couple_id'));

@Injectable({ providedIn: 'root' })
export class GetCoupleIdService {
  private readonly api = inject(StudentApiFacadeService);

  /** The couple id under which the server knows a user; empty without one. */
  getCoupleId(UUID: string, type: AppType): Observable<string> {
    // The record is unwrapped in the selector, so callers get the plain text and not an object
    // with couple_id.
    return this.api.getJSONContent(
      { SERVICE: ApiServiceId.GetCoupleIdService, UUID },
      { successSelector: dataMain((main) => coupleId(main).couple_id) },
      type,
    );
  }
}

@Injectable({ providedIn: 'root' })
export class GetTalkStatusService {
  private readonly api = inject(StudentApiFacadeService);

  /** Whether pairing and talk are available; not so during their maintenance. */
  getStatus(): Observable<boolean> {
    // Only the status "1" gives true; any other text gives false. The request is silent, so a
    // failed check raises no alert by itself.
    return this.api.postJSONContent(
      { SERVICE: ApiServiceId.GetTalkStatusService, ...silently },
      {
        successSelector: acceptedMain(
          within(['status'], (status) => required(text)(status) === '1'),
        ),
      },
    );
  }
}
