import { inject, Injectable } from '@angular/core';
import type { AppMode } from '@app/core/model/app-type';
import type { SearchPlan } from '@app/core/model/search-plan';
import { CommonSearchMigrationService } from '../plan/migrations/common-search-migration.service';
import type { OldSocietyPlan, OldStudentPlan } from '../plan/migrations/old-plans';
import { SocietySearchMigrationService } from '../plan/migrations/society-search-migration.service';
import { StudentSearchMigrationService } from '../plan/migrations/student-search-migration.service';
import { FavMigrationService } from './fav-migration.service';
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

  migrate(mode: AppMode, { version, data }: StoredRecord<SearchPlan[]>): SearchPlan[] | null {
    const steps = this.steps[mode];
    const start = steps.findIndex(({ from }) => from === version);
    if (!data || start < 0) return data;
    this.favourites.favMigration();
    return steps
      .slice(start)
      .reduce<unknown>((plans, { convert }) => convert(plans as never), data) as SearchPlan[];
  }
}
