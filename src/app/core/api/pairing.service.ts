import { inject, Injectable } from '@angular/core';
import { facadeConstant } from '@app/core/constants/facade-constant';
import type { AppType } from '@app/core/model/app-type';
import type { CouplingInfo } from '@app/core/model/coupling';
import { switchMap, type Observable } from 'rxjs';
import { ApiServiceId } from './api-service-id';
import { FacadeService } from './facade.service';
import { silenceOf, silently, type RequestParameters } from './parameters';
import { acceptedMain, dataMain, failure, type DataReply, type UpperDataReply } from './selectors';
import { StudentApiFacadeService } from './student-api-facade.service';

const VERSION = facadeConstant.talkVersion;

/** Pairing, inquiry notices and the talk want a token with every request, each good for one. */
@Injectable({ providedIn: 'root' })
export class GetCsrfTokenService {
  private readonly api = inject(StudentApiFacadeService);

  getToken(type: AppType, further: RequestParameters = {}): Observable<string> {
    return this.api.postJSONContent(
      { SERVICE: ApiServiceId.GetCsrfTokenService, ...further },
      {
        errorSelector: acceptedMain,
        successSelector: (reply: DataReply<{ token: string }>) => reply.data.main.token,
      },
      type,
    );
  }
}

@Injectable({ providedIn: 'root' })
export class GetCouplingInfoService {
  private readonly api = inject(StudentApiFacadeService);
  private readonly facade = inject(FacadeService);
  private readonly tokens = inject(GetCsrfTokenService);

  /** Asks by `COUPLE_ID`, by `UUID` or by the `TEMPORARY_COUPLE_ID` of an invitation. */
  getCouplingInfo(parameters: RequestParameters, type: AppType): Observable<CouplingInfo> {
    const SERVICE = ApiServiceId.GetCouplingInfoService;
    const SITECD = this.facade.getSiteCd(type);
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
              if (!DATA) throw failure(data?.ret, data?.msg);
              if (DATA.RET) throw failure(DATA.RET, DATA.MSG);
            },
            successSelector: ({ DATA }: UpperDataReply<CouplingInfo>) => DATA.MAIN,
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
    return this.tokens
      .getToken(type)
      .pipe(
        switchMap((TOKEN) =>
          this.api.postJSONContent(
            { SERVICE, ...parameters, TOKEN, VERSION },
            { errorSelector: acceptedMain, successSelector: acceptedMain<CouplingInfo> },
            type,
          ),
        ),
      );
  }
}

@Injectable({ providedIn: 'root' })
export class GetCoupleIdService {
  private readonly api = inject(StudentApiFacadeService);

  /** The couple id under which the server knows a user; empty without one. */
  getCoupleId(UUID: string, type: AppType): Observable<string> {
    return this.api.getJSONContent(
      { SERVICE: ApiServiceId.GetCoupleIdService, UUID },
      { successSelector: (reply: DataReply<{ couple_id: string }>) => dataMain(reply).couple_id },
      type,
    );
  }
}

@Injectable({ providedIn: 'root' })
export class GetTalkStatusService {
  private readonly api = inject(StudentApiFacadeService);

  /** Whether pairing and talk are available; not so during their maintenance. */
  getStatus(): Observable<boolean> {
    return this.api.postJSONContent(
      { SERVICE: ApiServiceId.GetTalkStatusService, ...silently },
      {
        successSelector: (reply: DataReply<{ status: string }>) =>
          acceptedMain(reply).status === '1',
      },
    );
  }
}
