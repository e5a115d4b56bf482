import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { contextOf, silently } from '@app/core/api/parameters';
import { parseXml, type XmlRecord } from '@app/core/api/xml';
import { AppInfo } from '@app/core/constants/app-info';
import { OsUtilService } from '@app/core/device/os-util.service';
import { ENVIRONMENT } from '@app/core/environment';
import type { UpdateDecision } from '@app/core/model/user';

/** "3.10" counts above "3.9": the parts are numbers. A part that is none compares with nothing. */
export const getVersionArray = (version: string): number[] => version.split('.').map(Number);

/** Whether `current` is at least `target`; parts beyond those of the target don't count. */
export const isUpToDate = (current: number[], target: number[]): boolean => {
  const different = target.findIndex((part, index) => (current[index] ?? 0) !== part);
  return different < 0 || (current[different] ?? 0) > target[different];
};

export const judgeUpdate = (
  minimum: string,
  recommended: string,
  current: string,
): UpdateDecision => {
  const version = getVersionArray(current);
  const allowed = isUpToDate(version, getVersionArray(minimum));
  return {
    forceFlg: !allowed,
    recommendFlg: allowed && !isUpToDate(version, getVersionArray(recommended)),
  };
};

/** Asks the operator which versions of the app may still be used. */
@Injectable({ providedIn: 'root' })
export class AppPushVersionService {
  private readonly http = inject(HttpClient);
  private readonly environment = inject(ENVIRONMENT);
  private readonly os = inject(OsUtilService);

  /** Yields nothing when the operator's file doesn't speak of this phone's system. */
  checkUpdate(): Observable<UpdateDecision | null> {
    return this.getAppPushVersion().pipe(
      map((file) => {
        const list = (file?.['APP_LIST']?.[0] ?? {}) as XmlRecord;
        const platform = list[this.os.isIos() ? 'PELORIN_IOS' : 'PELORIN_ANDROID'];
        const { MIN_VERSION, RECOMMEND_VERSION } = (platform?.[0] ?? {}) as XmlRecord;
        return MIN_VERSION && RECOMMEND_VERSION
          ? judgeUpdate(
              String(MIN_VERSION[0]),
              String(RECOMMEND_VERSION[0]),
              AppInfo.Version.versionName,
            )
          : null;
      }),
    );
  }

  private getAppPushVersion(): Observable<XmlRecord | null> {
    // The number keeps proxies from answering with an old file.
    const url = `${this.environment.marvoApiHost}/news/apppush_version.xml?rand=${crypto.randomUUID()}`;
    const context = contextOf(silently);
    return this.http.get(url, { context, responseType: 'text' }).pipe(map(readFile));
  }
}

const readFile = (text: string): XmlRecord | null => {
  try {
    return parseXml(text)['MAIN'] as XmlRecord;
  } catch {
    return null;
  }
};
