/*
 * Fetches the operator's notices, marks them as read and stores which notifications a user wants.
 * Replies about notices pass through readers that build typed records, with dates brought to one
 * unit per kind of notice. The notification settings skip the readers: their reply is checked by a
 * rule of its own and handed on as it came. Nothing is cached, so a notice marked as read changes
 * in the app only if the caller updates it or asks again.
 */
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import type { AppType } from '@app/core/model/app-type';
import type { InfoContent, PrivateInfo, PublicInfo, ReadMarkReply } from '@app/core/model/notice';
import { ApiServiceId } from './api-service-id';
import type { RequestParameters } from './parameters';
import { flag, list, number, optional, type Reader, record, text, texts } from './readers';
import { acceptedMain, type DataReply, failure } from './selectors';
import { StudentApiFacadeService } from './student-api-facade.service';

export interface AppInfoReply {
  /**
   * Taken from the reply and not counted from the infoRead flags below.
   */
  unreadCount: number;
  infoPrivate: PrivateInfo[];
  infoPublic: PublicInfo[];
}

/** A moment in units of so many milliseconds, which may also be written out. */
const dateIn =
  (unit: number): Reader<number> =>
  (value) =>
    number(value) || Date.parse(text(value)) / unit || 0;

/**
 * Every part of a content block is optional. Its date is in seconds, while that of a private
 * notice is in milliseconds: a written moment one day after the epoch gives 86400 here and
 * 86400000 there. A number is taken as it is, without conversion, and text that can't be parsed
 * gives 0.
 */
const content = record<InfoContent>({
  date: optional(dateIn(1000)),
  figTitle: optional(text),
  imgUrl: optional(text),
  movieContent: optional(record(texts('url', 'poster'))),
  figCaption: optional(text),
  subContents: optional(list(record(texts('title', 'content')))),
  href: optional(record({ ...texts('url', 'name'), launchBrowser: flag })),
});

/**
 * Notices of both kinds are keyed by infoId. The content blocks have no id, so their list gets no
 * key.
 */
const notices = record<AppInfoReply>({
  unreadCount: number,
  infoPrivate: list(
    record<PrivateInfo>({
      ...texts('infoId', 'infoClass', 'infoContent'),
      infoRead: flag,
      date: dateIn(1),
    }),
    ({ infoId }) => infoId,
  ),
  infoPublic: list(
    record<PublicInfo>({
      ...texts('infoId', 'infoTitle', 'thumbnailUrl'),
      infoRead: flag,
      infoContents: list(content),
    }),
    ({ infoId }) => infoId,
  ),
});

/** The operator's notices to a user. */
@Injectable({ providedIn: 'root' })
export class GetAppInfoService {
  private readonly api = inject(StudentApiFacadeService);

  getAppInfo({ UID }: { UID: string }, type?: AppType): Observable<AppInfoReply> {
    return this.api.postJSONContent(
      { SERVICE: ApiServiceId.GetAppInfoService, UID },
      { successSelector: acceptedMain(notices) },
      type,
    );
  }
}

/**
 * Holds a result for each notice, so a call that succeeds as a whole can still report single
 * notices in ISSUCCESS.
 */
const marks = record<ReadMarkReply>({ MAIN: list(record(texts('INFO_ID', 'ISSUCCESS'))) });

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
      { successSelector: acceptedMain(marks) },
    );
  }
}

/**
 * Promises callers ret alone, although the object handed on at run time is the reply's whole data.
 */
type NotificationReply = Pick<DataReply<never>['data'], 'ret'>;

/** Which notices a user wants to get on their phone. */
@Injectable({ providedIn: 'root' })
export class SetUserNotificationService {
  private readonly api = inject(StudentApiFacadeService);

  setUserNotificationService(parameters: RequestParameters): Observable<NotificationReply> {
    return this.api.postJSONContent(
      { SERVICE: ApiServiceId.SetUserNotificationService, ...parameters },
      {
        // The comparison is strict, so the text "1" counts as a failure. A reply without data
        // fails too, with neither code nor message.
        errorSelector: ({ data }: Partial<DataReply<never>>) => {
          // This service alone tells success by a number.
          if (data?.ret !== 1) throw failure(data?.ret, data?.msg);
        },
        // Reads data without a fallback; a reply that lacks it is what the check above throws on.
        successSelector: ({ data }: DataReply<never>): NotificationReply => data,
      },
    );
  }
}
