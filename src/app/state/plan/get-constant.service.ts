/*
 * Looks up the constants of the current mode in one record keyed by mode. The global appType is
 * read again at each call and nothing is cached, so a change of mode shows at the next call.
 * Conditions are handed out as deep copies, while rents and display tables are the shared objects
 * themselves and must not be altered by those who receive them.
 */
import { Injectable } from '@angular/core';
import {
  CoupleJokenConstants,
  type JokenConstants,
  SocietyJokenConstants,
  StudentJokenConstants,
} from '@app/core/constants/joken';
import {
  CoupleMadoriConstants,
  type MadoriConstants,
  planSections,
  SocietyMadoriConstants,
  StudentMadoriConstants,
} from '@app/core/constants/plan-display';
import {
  CoupleRentConstants,
  type PlanRentConstant,
  SocietyRentConstants,
  StudentRentConstants,
} from '@app/core/constants/rent';
import type { AppMode } from '@app/core/model/app-type';
import type { KihonJokenGroup, KodawariJokenItem } from '@app/core/model/search-plan';

interface ModeConstants {
  joken: JokenConstants;
  rent: PlanRentConstant;
  madori: MadoriConstants;
}

/**
 * The record type demands an entry for each AppMode, so a new mode does not compile until its
 * three tables are listed here.
 */
const constants: Readonly<Record<AppMode, ModeConstants>> = {
  couple: {
    joken: CoupleJokenConstants,
    rent: CoupleRentConstants,
    madori: CoupleMadoriConstants,
  },
  student: {
    joken: StudentJokenConstants,
    rent: StudentRentConstants,
    madori: StudentMadoriConstants,
  },
  society: {
    joken: SocietyJokenConstants,
    rent: SocietyRentConstants,
    madori: SocietyMadoriConstants,
  },
};

/** Hands out the tables of the mode in use; null while there is none. */
@Injectable({ providedIn: 'root' })
export class GetConstantService {
  /** A copy, because plans edit their conditions in place. */
  getKihonJoken(): KihonJokenGroup[] | null {
    // The spread alone would copy just the outer list and leave its groups shared; structuredClone
    // copies the nested items as well.
    const joken = this.current?.joken;
    return joken ? structuredClone([...joken.kihonn]) : null;
  }

  /** A copy, because plans edit their conditions in place. */
  getKodawariJoken(): KodawariJokenItem[] | null {
    const joken = this.current?.joken;
    return joken ? structuredClone([...joken.kodawari]) : null;
  }

  getPlanRentConstant() {
    return this.current?.rent ?? null;
  }

  getDisplayMaxRentConstant() {
    return this.current?.rent.displayMaxPriceList ?? null;
  }

  getDisplayMinRentConstant() {
    return this.current?.rent.displayMinPriceList ?? null;
  }

  getDisplayMadoriMapConstant() {
    return this.current?.madori.displayMadoriMap ?? null;
  }

  getAppScreenSortConstant() {
    return planSections[appType as AppMode] ?? null;
  }

  /**
   * The cast lets appType be used as a key even while it names no mode. The lookup then yields
   * undefined, which the getters turn into null.
   */
  private get current(): ModeConstants | undefined {
    return constants[appType as AppMode];
  }
}
