/*
 * Searches schools by name, stores the school of a user, and fetches the portal's pages about
 * schools and campuses. The first two name a service in their parameters. The last three services
 * share `SchoolInfoClient`, giving it a page, a reader and the ids. Replies are shaped by the
 * readers in `school-records`, which also decide when an empty one is a failure.
 */
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { ENVIRONMENT } from '@app/core/environment';
import type {
  CampusInfoModel,
  SchoolInfoListItem,
  SchoolInfoModel,
  SchoolSearchReply,
} from '@app/core/model/schools';
import { ApiServiceId } from './api-service-id';
import { type RequestParameters, silently, whenSet } from './parameters';
import { type Reader, within } from './readers';
import { readCampusInfo, readSchoolInfo, readSchoolInfoList, readSchools } from './school-records';
import { xmlMain } from './selectors';
import { StudentApiFacadeService } from './student-api-facade.service';

/** Schools by name, page by page. Asked while the user types, whom no alert may stop. */
@Injectable({ providedIn: 'root' })
export class SearchSchoolService {
  private readonly api = inject(StudentApiFacadeService);

  search({
    inputValue,
    pageNo,
    count,
  }: {
    inputValue: string;
    pageNo?: number;
    count?: number;
  }): Observable<SchoolSearchReply> {
    // Only an explicit `pageNo` of 1 counts as the first page. For a count of "12" without
    // schools, page 1 fails, while page 2, or a call without `pageNo`, gives an empty list and
    // "12".
    return this.api.getXMLContent(
      {
        SERVICE: ApiServiceId.SearchSchoolService,
        INPUT_VALUE: inputValue,
        ...silently,
        ...whenSet({ PAGENO: pageNo, COUNT: count }),
      },
      { successSelector: xmlMain(within(['MENU'], (menu) => readSchools(menu, pageNo === 1))) },
    );
  }
}

/** Tells the server which school a student goes to. */
@Injectable({ providedIn: 'root' })
export class StoreUserSchoolService {
  private readonly api = inject(StudentApiFacadeService);

  storeUserSchool(
    { AC_ID, CAMPUS_ID }: { AC_ID: string; CAMPUS_ID: string },
    { UUID }: { UUID: string },
  ): Observable<null> {
    // The selector ignores the content of the reply and gives `null`, so callers learn that the
    // call went through and nothing more. Although it is sent as a GET, it changes what the server
    // stores.
    return this.api.getJSONContent(
      {
        SERVICE: ApiServiceId.StoreUserSchoolService,
        APPID: UUID,
        ACADEMIC_ID_1: AC_ID,
        CAMPUS_ID_1: CAMPUS_ID,
      },
      { successSelector: () => null },
    );
  }
}

/** The portal's pages about schools, which have no facade. The screens tell of a failure themselves. */
@Injectable({ providedIn: 'root' })
class SchoolInfoClient {
  private readonly api = inject(StudentApiFacadeService);
  private readonly environment = inject(ENVIRONMENT);

  /** Ids may come from a link, so they never become part of the path. */
  get<Reply>(
    page: string,
    successSelector: Reader<Reply>,
    parameters: RequestParameters = {},
  ): Observable<Reply> {
    // `page` does become part of the path, so pass fixed names only, as the services below do.
    // `silently` is spread last, so `parameters` can't undo it. The selector gets the whole reply,
    // as there is no envelope to unwrap.
    return this.api.getJSONContentSpecifyUrl(
      `${this.environment.marvoHost}/school_info/${page}`,
      { ...parameters, ...silently },
      { successSelector },
    );
  }
}

@Injectable({ providedIn: 'root' })
export class GetSchoolInfoListService {
  private readonly client = inject(SchoolInfoClient);

  getSchoolInfoList(): Observable<{ schoolList: SchoolInfoListItem[] }> {
    // An empty list is a valid answer here; entries that all lack a code fail the call.
    return this.client.get('list', readSchoolInfoList);
  }
}

@Injectable({ providedIn: 'root' })
export class GetSchoolInfoService {
  private readonly client = inject(SchoolInfoClient);

  getSchoolInfo(academicId: string): Observable<SchoolInfoModel> {
    // An id that yields a reply without any known field ends in a failure, not in an empty school.
    return this.client.get('school', readSchoolInfo, { academicId });
  }
}

@Injectable({ providedIn: 'root' })
export class GetCampusInfoService {
  private readonly client = inject(SchoolInfoClient);

  getCampusInfo(academicId: string, campusId: string): Observable<CampusInfoModel> {
    // Both ids go along as parameters, and a reply without content fails as it does for a school.
    return this.client.get('campus', readCampusInfo, { academicId, campusId });
  }
}
