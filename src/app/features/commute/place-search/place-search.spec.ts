/*
 * Drives the place search with a mocked areas API whose replies are released by hand, so a test
 * decides in which order texts, answers and failures come. Requests are keyed by text and page
 * token, and `answer` and `fail` settle the request with the given key. Most tests call the
 * service directly; one types into the rendered box instead.
 */
import { TestBed } from '@angular/core/testing';
import { GetPlacesInfoService, type PlaceCondition } from '@app/core/api/areas.service';
import type { PlaceRecord } from '@app/core/model/search-plan';
import { answer, fail, request } from '@app/state/requests.fixture';
import { PartSearchFreewordPlaceComponent } from './part-search-freeword-place.component';
import { PlaceSearch } from './place-search.service';

describe('PlaceSearch', () => {
  // The first page of さくら has the key `さくら/null`, the page after token 2 has `さくら/2`.
  const getPlacesInfo = vi.fn(({ query, pagetoken }: PlaceCondition) =>
    request(`${query}/${pagetoken}`),
  );
  const page = (NEXT_PAGE_TOKEN: string, ...names: string[]) => ({
    NEXT_PAGE_TOKEN,
    PLACE_LIST: names.map((NAME) => ({ NAME }) as PlaceRecord),
  });
  let search: PlaceSearch;
  const names = () => search.allPlaces().map(({ NAME }) => NAME);

  beforeEach(() => {
    // The mock outlives a single test, so its calls must be cleared or the counts below would add
    // up.
    getPlacesInfo.mockClear();
    TestBed.configureTestingModule({
      providers: [PlaceSearch, { provide: GetPlacesInfoService, useValue: { getPlacesInfo } }],
    });
    search = TestBed.inject(PlaceSearch);
  });

  it('appends each page once, however fast the user types', () => {
    ['さ', 'さく', 'さくら'].forEach((text) => search.getPlacesData(text));
    // The reply to an outdated text is dropped: 作並 must not show up.
    answer('さく/null', page('', '作並'));
    answer('さくら/null', page('2', '桜川'));
    expect([names(), search.hasNextPage()]).toEqual([['桜川'], true]);
    search.getPlacesData('さくら');
    answer('さくら/2', page('', '桜台'));
    expect([names(), search.hasNextPage()]).toEqual([['桜川', '桜台'], false]);
    // After the last page the same text starts afresh, with an empty list and a null token.
    search.getPlacesData('さくら');
    expect([names(), getPlacesInfo.mock.lastCall![0].pagetoken]).toEqual([[], null]);
  });

  it.each(['', '  \u3000'])(
    'shows nothing that arrives after the box was left with "%s"',
    (text) => {
      search.getPlacesData('さくら');
      search.getPlacesData(text);
      expect(search.placeLoading()).toBe(false);
      answer('さくら/null', page('2', '桜川'));
      expect([names(), search.hasNextPage(), getPlacesInfo.mock.calls.length]).toEqual([
        [],
        false,
        1,
      ]);
    },
  );

  it('asks once for a word that the keyboard reports again when it is confirmed', () => {
    const fixture = TestBed.createComponent(PartSearchFreewordPlaceComponent);
    fixture.componentRef.setInput('placeHolder', '');
    fixture.detectChanges();
    const box: HTMLInputElement = fixture.nativeElement.querySelector('input');
    box.value = 'さくら';
    box.dispatchEvent(new Event('input'));
    answer('さくら/null', page('2', '桜川'));
    box.dispatchEvent(new Event('input'));
    expect(getPlacesInfo).toHaveBeenCalledTimes(1);
  });

  it('asks for the same page again after a failure', () => {
    search.getPlacesData('さくら ');
    // The key has no trailing space: the text is trimmed before it is sent.
    fail('さくら/null');
    expect([search.hasFailed(), search.placeLoading()]).toEqual([true, false]);
    search.getPlacesData('さくら ');
    answer('さくら/null', page('2', '桜川'));
    search.getPlacesData('さくら ');
    // A failed second page keeps the first one and its token, so the retry asks for page 2 again.
    fail('さくら/2');
    expect([names(), search.hasNextPage(), search.hasFailed()]).toEqual([['桜川'], true, true]);
    search.getPlacesData('さくら ');
    answer('さくら/2', page('', '桜台'));
    expect([names(), search.hasFailed()]).toEqual([['桜川', '桜台'], false]);
  });
});
