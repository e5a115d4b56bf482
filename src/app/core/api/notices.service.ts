import { inject, Injectable } from '@angular/core';
import type { AppType } from '@app/core/model/app-type';
import type { PrivateInfo, PublicInfo, ReadMarkReply } from '@app/core/model/notice';
import type { Observable } from 'rxjs';
import { ApiServiceId } from './api-service-id';
import type { RequestParameters } from './parameters';
import { acceptedMain, failure, type DataReply } from './selectors';
import { StudentApiFacadeService } from './student-api-facade.service';

export interface AppInfoReply {
  unreadCount: number;
  infoPrivate: PrivateInfo[];
  infoPublic: PublicInfo[];
}

/** The operator's notices to a user. */
@Injectable({ providedIn: 'root' })
export class GetAppInfoService {
  private readonly api = inject(StudentApiFacadeService);

  getAppInfo({ UID }: { UID: string }, type?: AppType): Observable<AppInfoReply> {
    return this.api.postJSONContent(
      { SERVICE: ApiServiceId.GetAppInfoService, UID },
      { successSelector: acceptedMain<AppInfoReply> },
      type,
    );
  }
}

@Injectable({ providedIn: 'root' })
export class SetAlreadyReadInfoService {
  private readonly api = inject(StudentApiFacadeService);

  /** `INFO_ID` may name several notices, joined by ",". */
  setAlreadyReadInfo({
    UID,
    INFO_ID,
  }: {
    UID: string;
    INFO_ID: string;
  }): Observable<ReadMarkReply> {
    return this.api.postJSONContent(
      { SERVICE: ApiServiceId.SetAlreadyReadInfoService, UID, INFO_ID },
      { successSelector: acceptedMain<ReadMarkReply> },
    );
  }
}

type NotificationReply = Pick<DataReply<never>['data'], 'ret'>;

/** Which notices a user wants to get on their phone. */
@Injectable({ providedIn: 'root' })
export class SetUserNotificationService {
  private readonly api = inject(StudentApiFacadeService);

  setUserNotificationService(parameters: RequestParameters): Observable<NotificationReply> {
    return this.api.postJSONContent(
      { SERVICE: ApiServiceId.SetUserNotificationService, ...parameters },
      {
        errorSelector: ({ data }: DataReply<never>) => {
          // This service alone tells success by a number.
          if (data.ret !== 1) throw failure(data.ret, data.msg);
        },
        successSelector: ({ data }: DataReply<never>): NotificationReply => data,
      },
    );
  }
}
