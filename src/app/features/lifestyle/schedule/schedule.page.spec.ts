/*
 * Renders the whole page with a mock store and stubs for the page stack and its params, then opens
 * and closes sections on both tabs. It relies on both articles staying in the document, the unread
 * one under a `hidden` element.
 */
import { TestBed } from '@angular/core/testing';
import { provideMockStore } from '@ngrx/store/testing';
import { PageParams } from '@app/navigation/page-params';
import { PageStack } from '@app/navigation/page-stack.component';
import { LifestyleSeriesScheduleComponent } from './schedule.page';

it('keeps the sections open on one tab while the other is read', () => {
  TestBed.configureTestingModule({
    providers: [
      provideMockStore(),
      { provide: PageStack, useValue: { pages: [{}], topPage: {} } },
      { provide: PageParams, useValue: { data: {} } },
    ],
  });
  const fixture = TestBed.createComponent(LifestyleSeriesScheduleComponent);
  fixture.detectChanges();
  const page: HTMLElement = fixture.nativeElement;
  const tap = (element: Element | undefined) => {
    (element as HTMLElement).click();
    fixture.detectChanges();
  };
  const [before, after] = page.querySelectorAll('.tabs input');
  // Lists the open sections in document order, each as its heading and whether it lies on the
  // hidden tab.
  const open = () =>
    [...page.querySelectorAll('app-article-section button[aria-expanded="true"]')].map(
      (button) => [button.textContent.trim(), !!button.closest('[hidden]')] as const,
    );
  // Taken once for both tabs: the first indexes belong to the first tab, and the last section to
  // the second.
  const sections = [...page.querySelectorAll('app-article-section')];
  expect(open()).toEqual([]);

  // By its header, and by its text.
  tap(sections[0].querySelector('button')!);
  tap(sections[1]);
  tap(after);
  expect(open()).toEqual([
    ['お部屋から学校までの通い方', true],
    ['基本の条件はここを見よう', true],
  ]);
  tap(sections.at(-1));
  tap(before);
  // Closes the second section again by its text, so that of three opened sections two remain, one
  // on each tab.
  tap(sections[1].querySelector('.contents')!);
  expect(open()).toEqual([
    ['お部屋から学校までの通い方', false],
    ['申し込みと契約で確認すること', true],
  ]);
});
