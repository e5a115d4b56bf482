/*
 * Creates several campus pages one after another, as a page stack would hold them, and settles
 * their requests by hand. Each request is named by school and campus, such as "1001 01". The pages
 * share one params object, so the test shows that a page keeps its own campus and content whatever
 * happens to later ones.
 */
import { TestBed } from '@angular/core/testing';
import { provideStore } from '@ngrx/store';
import { GetCampusInfoService } from '@app/core/api/schools.service';
import type { CampusInfoModel } from '@app/core/model/schools';
import { PageParams } from '@app/navigation/page-params';
import { PageStack } from '@app/navigation/page-stack.component';
import { AppReducer } from '@app/state/app/app.reducer';
import { AppSearchReducer } from '@app/state/app-search/app-search.reducer';
import { answer, fail, request } from '@app/state/requests.fixture';
import { CampusDetailComponent } from './campus-detail.page';

/**
 * The first picture has no imageAlt. The other campus carries its id only in its address, from
 * which the click further down has to get "02".
 */
const campus = (campusName: string): Partial<CampusInfoModel> => ({
  schoolName: '見本大学',
  campusName,
  campusAroundImageList: [{ imageSrcOriginal: '' }],
  campusOtherList: [
    {
      name: '若葉',
      address: '',
      campusImageSrcOriginal: '',
      campusImageAlt: '',
      campusUrlOriginal: 'https://portal.example/campus/1001/02/',
    },
  ],
});

it('keeps the campus of each page while others load above it', () => {
  const pushPage = vi.fn();
  // The test replaces data before it creates the next page; pages that exist already must not
  // follow.
  const params = { data: { schoolId: '1001', campusId: '01' } };
  TestBed.configureTestingModule({
    providers: [
      provideStore({ app: AppReducer, appSearch: AppSearchReducer }),
      { provide: PageStack, useValue: { topPage: {}, pages: [], pushPage } },
      { provide: PageParams, useValue: params },
      {
        provide: GetCampusInfoService,
        useValue: { getCampusInfo: (school: string, id: string) => request(`${school} ${id}`) },
      },
    ],
  });
  const create = () => {
    const fixture = TestBed.createComponent(CampusDetailComponent);
    fixture.detectChanges();
    return {
      element: fixture.nativeElement as HTMLElement,
      // Runs change detection first, so that the text reflects the latest answer or failure.
      text: () => {
        fixture.detectChanges();
        return (fixture.nativeElement as HTMLElement).textContent;
      },
    };
  };
  const below = create();
  answer('1001 01', campus('青葉'));
  expect(below.text()).toContain('見本大学青葉');
  // Without a text of its own, not even the word "undefined".
  expect(below.element.querySelector<HTMLImageElement>('.tile img')!.alt).toBe('');
  below.element.querySelector<HTMLElement>('.other')!.click();
  const [page, { data }] = pushPage.mock.calls[0];
  expect([page, data]).toEqual(['CampusDetailComponent', { schoolId: '1001', campusId: '02' }]);

  // Opens the second page with the very data that the first one pushed.
  params.data = data;
  const above = create();
  fail('1001 02');
  expect(above.text()).toContain('読み込めませんでした');
  // The button of the failed state asks again under the same name, so the request can now be
  // answered.
  above.element.querySelector<HTMLElement>('failed-state ion-button')!.click();
  answer('1001 02', campus('若葉'));
  expect(above.text()).toContain('見本大学若葉');

  // The same campus as on the first page, but this time its request fails. The first page must
  // still show what it loaded.
  params.data = { schoolId: '1001', campusId: '01' };
  const again = create();
  fail('1001 01');
  expect(again.text()).toContain('読み込めませんでした');
  expect(below.text()).toContain('見本大学青葉');
});
