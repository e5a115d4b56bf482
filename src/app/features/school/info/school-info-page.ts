import { Directive, signal } from '@angular/core';
import { type Observable, takeUntil } from 'rxjs';
import { BaseComponent } from '@app/navigation/base.component';
import { injectGuarded } from '@app/state/effects';

/** No other page has it, so all of them stay on the way back. */
const ownId = (page: string): string => `TemporaryNaviStack_${page}${Date.now()}`;

/** A page about a school or one of its campuses. Several may lie above one another. */
@Directive()
export abstract class SchoolInfoPage<Info> extends BaseComponent {
  private readonly answer = injectGuarded()<void, Info, null>(
    () => this.find(),
    () => null,
  );

  protected readonly info = signal<Info | null>(null);
  protected readonly hasFailed = signal(false);
  protected abstract readonly schoolId: string;

  protected abstract find(): Observable<Info>;

  protected load(): void {
    this.hasFailed.set(false);
    this.answer()
      .pipe(takeUntil(this.destroyed$))
      .subscribe((info) => {
        this.info.set(info);
        this.hasFailed.set(!info);
      });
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
