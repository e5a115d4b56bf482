/*
 * Assembles a blank plan in the constructor from the tables of the current mode, for callers to
 * use as it is or to lay known values over. Each instance has a new random id and its own copies
 * of the conditions, so editing one plan leaves the next untouched.
 */
import type { SearchPlan } from '@app/core/model/search-plan';
import { GetConstantService } from './get-constant.service';

/** A fresh plan of the mode in use. Without a mode it has neither conditions nor rents. */
export class DefaultSearchPlan {
  readonly defaultSearch: SearchPlan;

  constructor() {
    // Built by hand, not injected, so this class can be created outside an injection context.
    const constants = new GetConstantService();
    const kihon = constants.getKihonJoken();
    const kodawari = constants.getKodawariJoken();
    const noLimit = constants.getPlanRentConstant()?.noLimitRent;
    this.defaultSearch = {
      id: crypto.randomUUID(),
      planNumber: 1,
      planName: '',
      schoolInfo: null,
      planEkiRosen: null,
      planShiku: null,
      planFreeWord: null,
      planRepeatPlace: null,
      joken: kihon && kodawari ? [kihon, kodawari] : null,
      newPushFlg: 1,
      visitedId: [],
      favId: [],
      shareId: [],
      priceFrom: noLimit?.lower ?? null,
      priceTo: noLimit?.upper ?? null,
      priceOpt: { kanrihi: true },
      comparisonConf: { NO_DISPLAY_CODE: [] },
    };
  }
}
