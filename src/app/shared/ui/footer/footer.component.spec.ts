/*
 * Taps one button of the footer in couple mode, with a stub in place of the page stack, and checks
 * which page the stack is reset to; undefined stands for a tap on the active tab, which does
 * nothing.
 */
import { TestBed } from '@angular/core/testing';
import { provideStore } from '@ngrx/store';
import { AppType } from '@app/core/model/app-type';
import { PageParams } from '@app/navigation/page-params';
import { PageStack } from '@app/navigation/page-stack.component';
import { PartFooterComponent } from './footer.component';

// Buttons count from 0 and tabs from 1, so button 2 is tab 3.
it.each([
  [1, 0, undefined],
  [100, 0, 'MyPageComponent'],
  [1, 1, 'BukkenListMapComponent'],
  [1, 2, 'ConsiderBoxComponent'],
  [3, 2, undefined],
  [3, 3, 'TalkListComponent'],
])('with tab %i active, a tap on button %i leads to %s', (activeIndex, button, page) => {
  // New for each row, so that a tap that leads nowhere leaves no last call.
  const resetToPage = vi.fn();
  const navigator = { pages: [{}], resetToPage };
  const flag = { common: { bukkenListType: 'map' } };
  TestBed.configureTestingModule({
    providers: [
      provideStore({
        app: () => ({ appType: AppType.Couple, appNavi: {}, flag }),
        appSearch: () => ({ avgRoomCount: 7 }),
      }),
      { provide: PageStack, useValue: navigator },
      { provide: PageParams, useValue: { data: {} } },
    ],
  });
  const fixture = TestBed.createComponent(PartFooterComponent);
  fixture.componentRef.setInput('activeIndex', activeIndex);
  fixture.detectChanges();
  fixture.nativeElement.querySelectorAll('button')[button].click();
  expect(resetToPage.mock.lastCall?.[0]).toBe(page);
});
