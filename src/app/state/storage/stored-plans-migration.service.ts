import { inject, Injectable } from '@angular/core';
import type { AppMode } from '@app/core/model/app-type';
import type { SearchPlan } from '@app/core/model/search-plan';
import { CommonSearchMigrationService } from '../plan/migrations/common-search-migration.service';
import type { OldSocietyPlan, OldStudentPlan } from '../plan/migrations/old-plans';
import { SocietySearchMigrationService } from '../plan/migrations/society-search-migration.service';
import { StudentSearchMigrationService } from '../plan/migrations/student-search-migration.service';
import { FavMigrationService } from './fav-migration.service';
import { recordsOf } from './stored-form';
import type { StoredRecord } from './stored-record';

/** Converts plans of the version `from`; the steps that follow it in its list convert them further. */
interface Step {
  from: string;
  convert: (plans: never) => unknown;
}

/**
 * Brings a mode's stored plans into the present form. Nothing is written back: the record keeps its
 * version until the plans are saved again.
 */
@Injectable({ providedIn: 'root' })
export class StoredPlansMigrationService {
  private readonly common = inject(CommonSearchMigrationService);
  private readonly society = inject(SocietySearchMigrationService);
  private readonly student = inject(StudentSearchMigrationService);
  private readonly favourites = inject(FavMigrationService);

  private readonly commonStep: Step = {
    from: 'V3',
    convert: (plans: SearchPlan[]) => this.common.v3ToV4Migration(plans),
  };
  private readonly steps: Record<AppMode, Step[]> = {
    student: [
      { from: 'V1', convert: (plans: OldStudentPlan[]) => this.student.v1ToV2Migration(plans) },
      { from: 'V2', convert: (plans: OldStudentPlan[]) => this.student.v2ToV3Migration(plans) },
      this.commonStep,
      { from: 'V3', convert: (plans: SearchPlan[]) => this.student.v3ToV4Migration(plans) },
    ],
    society: [
      {
        from: 'V1',
        // A working adult had one plan, kept as a list of one.
        convert: ([plan]: OldSocietyPlan[]) => (plan ? this.society.v1ToV3Migration(plan) : []),
      },
      this.commonStep,
      { from: 'V3', convert: (plans: SearchPlan[]) => this.society.v3ToV4Migration(plans) },
    ],
    couple: [this.commonStep],
  };

  /** A plan that can't be converted is left out; the others must not go with it. */
  migrate(mode: AppMode, { version, data }: StoredRecord<SearchPlan[]>): SearchPlan[] | null {
    if (!Array.isArray(data)) return null;
    const plans = recordsOf<SearchPlan>(data);
    const start = this.steps[mode].findIndex(({ from }) => from === version);
    if (start < 0) return plans;
    this.favourites.favMigration();
    const convertAll = (old: SearchPlan[]) =>
      this.steps[mode]
        .slice(start)
        .reduce<unknown>((each, { convert }) => convert(each as never), old) as SearchPlan[];
    const isSound = (plan: SearchPlan) => {
      try {
        return convertAll([plan]).length > 0;
      } catch {
        return false;
      }
    };
    return convertAll(plans.filter(isSound));
  }
}
