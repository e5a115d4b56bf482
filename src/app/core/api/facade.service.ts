import { Injectable } from '@angular/core';
import { facadeConstant } from '@app/core/constants/facade-constant';
import { AppType } from '@app/core/model/app-type';

/** How the remote side names each mode. */
@Injectable({ providedIn: 'root' })
export class FacadeService {
  /** Without an app type it is the mode in use, and Student before there is one. */
  getFacade(type?: AppType): string {
    return facadeConstant.facade[type || (appType as AppType) || AppType.Student].facade;
  }

  getSiteCd(type = appType as AppType): string {
    return facadeConstant.facade[type].siteCd;
  }
}
