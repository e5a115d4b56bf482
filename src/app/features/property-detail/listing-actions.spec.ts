/*
 * Checks three separate rules: when a tap on the heart gets through, how the photos of a talk are
 * passed to the viewer, and how a property number is put into an address. The store runs with the
 * real app search reducer, so the plan reaches ListingActions through its selectors. The services
 * around are stubs, and the tests look at what arrives at toggle and open.
 */
import { TestBed } from '@angular/core/testing';
import { provideStore, Store } from '@ngrx/store';
import type { PropertyDetailModel } from '@app/core/model/property-detail';
import type { FavoriteEntry, SearchPlan } from '@app/core/model/search-plan';
import { InquirySendNavigationService } from '@app/features/inquiry/inquiry-send-navigation.service';
import { Favourites } from '@app/features/rooms/favourites/favourites.service';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { UpdateFirstFlg } from '@app/state/app-search/app-search.actions';
import { AppSearchReducer } from '@app/state/app-search/app-search.reducer';
import { PushService } from '@app/state/tracking/push.service';
import { createMissTakeUrl } from './create-miss-take-url';
import { ListingActions } from './listing-actions.service';
import { PictureViewer } from './picture-viewer.service';
import { PropertyDetailGaService } from './property-detail-ga.service';

const toggle = vi.fn();
const open = vi.fn();

beforeEach(() => {
  // Both mocks are shared by the whole file; without the reset, calls from an earlier case would
  // be counted too.
  vi.resetAllMocks();
  TestBed.configureTestingModule({
    providers: [
      provideStore({ appSearch: AppSearchReducer }),
      { provide: Favourites, useValue: { toggle } },
      { provide: InquirySendNavigationService, useValue: {} },
      { provide: PropertyDetailGaService, useValue: {} },
      { provide: PushService, useValue: { setFavCnt: vi.fn() } },
      { provide: ModalService, useValue: { open } },
    ],
  });
});

// The counts 49 and 50 lie on either side of the limit for ended listings. A live listing skips
// that check even at 50, and so does a kept one, so that a full list never stops a removal.
it.each([
  { listing: 'live', bukkenCount: 1, favourites: 50, takesEnded: false, passes: true },
  { listing: 'ended', bukkenCount: 0, favourites: 49, takesEnded: true, passes: true },
  { listing: 'ended', bukkenCount: 0, favourites: 49, takesEnded: false, passes: false },
  { listing: 'ended', bukkenCount: 0, favourites: 50, takesEnded: true, passes: false },
  { listing: 'kept', bukkenCount: 0, favourites: 50, takesEnded: false, passes: true },
])(
  'a tap on the heart of an $listing listing beside $favourites favourites counts: $passes',
  ({ listing, bukkenCount, favourites, takesEnded, passes }) => {
    const favId = Array.from({ length: favourites }, (_, id) => ({ bukkenId: `${id}` }));
    const searchArray = [{ favId: favId as FavoriteEntry[] } as SearchPlan];
    // With firstFlg true the check for ended listings would be skipped, and the refused cases
    // would get through.
    TestBed.inject(Store).dispatch(
      UpdateFirstFlg({ payload: { firstFlg: false, searchArray, searchIndex: 0 } }),
    );
    // The favourites have the ids '0', '1' and so on, so '1' is already among them and 'new'
    // isn't.
    const bukkenCd = listing === 'kept' ? '1' : 'new';
    TestBed.inject(ListingActions).toggleFavourite(
      { bukkenCd, bukkenCount } as PropertyDetailModel,
      { category: '物件詳細', screen: '物件詳細' },
      { takesEnded },
    );
    expect(toggle).toHaveBeenCalledTimes(passes ? 1 : 0);
  },
);

it('shows photos of a talk that have left the listing, so that the tapped one stays in place', () => {
  const known = { imgUrl: 'a', imgDescription: '外観' };
  // Only 'a' is known, and it was sent twice. If 'gone' were dropped, two pictures would remain
  // and position 2 would point past the end.
  TestBed.inject(PictureViewer).openSent(['a', 'gone', 'a'], 2, true, [known]);
  const { images, initialIdx } = open.mock.lastCall![1].data;
  expect(images).toEqual([
    { url: 'a', caption: '外観' },
    { url: 'gone', caption: '' },
    { url: 'a', caption: '外観' },
  ]);
  expect(initialIdx).toBe(2);
});

it('lets a property number from a link add nothing to the address of the form', () => {
  // Unless it is encoded, the & in the number would start a second item parameter. The base
  // address lets URL parse a relative one.
  const { searchParams } = new URL(createMissTakeUrl('1&item=x'), 'https://portal.test');
  // getAll shows a second item as well, where get would return just the first and hide it.
  expect(searchParams.getAll('item')).toEqual(['kr']);
  expect(searchParams.get('BUKKEN_NO')).toBe('1&item=x');
});
