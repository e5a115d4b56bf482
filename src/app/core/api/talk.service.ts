/*
 * Asks the server about the talks of a couple: the list of properties talked about, the messages
 * on one of them, and whether a property has been talked about at all. Each service adds its
 * service id to the parameters, sends them through the shared client and has the main part of the
 * reply read into a record. The two message services need the mode from their caller; the check
 * leaves it out and so goes to the mode in use.
 */
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import type { AppType } from '@app/core/model/app-type';
import type { TalkMessageList, TalkShareList } from '@app/core/model/talk';
import { ApiServiceId } from './api-service-id';
import type { RequestParameters } from './parameters';
import { list, record, textUnlessZero } from './readers';
import { rental } from './search-parameters';
import { acceptedMain, dataMain, unchecked } from './selectors';
import { StudentApiFacadeService } from './student-api-facade.service';
import { readMessages, readTalks } from './talk-records';

/** The properties that a couple has talked about. */
@Injectable({ providedIn: 'root' })
export class GetTalkShareListService {
  private readonly api = inject(StudentApiFacadeService);

  /**
   * The parameters are spread after SERVICE, so they must not hold a key of that name, or another
   * service would be asked.
   */
  getMessages(parameters: RequestParameters, type: AppType): Observable<TalkShareList> {
    return this.api.postJSONContent(
      { SERVICE: ApiServiceId.GetTalkShareListService, ...parameters },
      { errorSelector: unchecked, successSelector: acceptedMain(readTalks) },
      type,
    );
  }
}

/** The talk about one property. */
@Injectable({ providedIn: 'root' })
export class GetTalkMessageService {
  private readonly api = inject(StudentApiFacadeService);

  /** `OFFSET` asks for what came before that message. */
  getMessages(parameters: RequestParameters, type: AppType): Observable<TalkMessageList> {
    // Without OFFSET, or with an empty one, the request counts as the first, and `readMessages` is
    // told so. With an OFFSET such as "120" it gets false, because older messages may have run
    // out.
    return this.api.getJSONContent(
      { SERVICE: ApiServiceId.GetTalkMessageService, ...parameters },
      {
        errorSelector: unchecked,
        successSelector: acceptedMain((main) => readMessages(main, !parameters['OFFSET'])),
      },
      type,
    );
  }
}

/** Whether a couple has talked about a property: then the first result is set. */
export interface TalkCheck {
  resultList: { result: string }[];
}
const talkCheck = record<TalkCheck>({ resultList: list(record({ result: textUnlessZero })) });

@Injectable({ providedIn: 'root' })
export class CheckTalkPropertyService {
  private readonly api = inject(StudentApiFacadeService);

  checkTalkProperty(COUPLE_ID: string, BUKKEN_NO: string): Observable<TalkCheck> {
    // The two ids come after the shared `rental` parameters and would win over equal names there.
    return this.api.getJSONContent(
      { SERVICE: ApiServiceId.CheckTalkPropertyService, ...rental, BUKKEN_NO, COUPLE_ID },
      { successSelector: dataMain(talkCheck) },
    );
  }
}
