import { Directive, inject, signal } from '@angular/core';
import { BaseComponent } from '@app/navigation/base.component';
import { Actions } from '@ngrx/effects';
import { Store } from '@ngrx/store';

/** No other page has it, so all of them stay on the way back. */
const ownId = (page: string): string => `TemporaryNaviStack_${page}${Date.now()}`;

/**
 * A page about a school or one of its campuses. Several may lie above one another, so each takes the
 * answer to its own question from the actions, and keeps it.
 */
@Directive()
export abstract class SchoolInfoPage<Info> extends BaseComponent {
  protected readonly store = inject(Store);
  protected readonly actions$ = inject(Actions);

  protected readonly info = signal<Info | null>(null);
  protected readonly hasFailed = signal(false);
  protected abstract readonly schoolId: string;

  /** A failure may belong to a page above that asked for the same. */
  protected show(info: Info | null): void {
    if (info) this.info.set(info);
    this.hasFailed.set(!info);
  }

  /** The campus stands in the address of its page on the web. */
  protected goCampusDetail(address: string): void {
    const data = { schoolId: this.schoolId, campusId: address.split('/').at(-2) };
    const page = 'CampusDetailComponent';
    this.push(page, { animation: 'slide', data }, ownId(page));
  }

  protected goSchoolInfo(): void {
    const page = 'SchoolDetailComponent';
    this.push(page, { animation: 'slide', data: { schoolId: this.schoolId } }, ownId(page));
  }
}
