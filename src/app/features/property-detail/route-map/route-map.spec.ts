/*
 * Runs the route page against a real store, with the map, the service and the page parameters
 * replaced by stubs. Two property details are put in the store under different stack ids, and the
 * page has to start its request from the one that its parameters name. A click then asks a second
 * time, and the two requests are answered by hand in order, so that the late first answer can be
 * told from the last one. What the fake map has been given to show and to draw is collected at
 * module level and checked at the end.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideStore, Store } from '@ngrx/store';
import { Subject } from 'rxjs';
import { GetRouteInfoService } from '@app/core/api/surroundings.service';
import type { PropertyDetailModel } from '@app/core/model/property-detail';
import type { RouteInfo } from '@app/core/model/surroundings';
import { PageParams } from '@app/navigation/page-params';
import { PageStack } from '@app/navigation/page-stack.component';
import { GoogleMapBaseComponent } from '@app/shared/map/google-map-base.component';
import { AppReducer } from '@app/state/app/app.reducer';
import { LoadedBukkenDetail } from '../bukken-detail/bukken-detail.actions';
import { BukkenDetailReducer } from '../bukken-detail/bukken-detail.reducer';
import { RouteMapComponent } from './route-map.page';

/**
 * What the map would show at the moment: showInfo adds a label and hideInfo empties the array in
 * place, so a label that was replaced is gone from it.
 */
const labels: HTMLElement[] = [];
/**
 * Stands outside the fake so that the test can count how often a shape was drawn. It returns an
 * empty array, as if the shape had no features.
 */
const addGeoJson = vi.fn(() => []);

/**
 * The fake provides itself under the token of the real map component. With useExisting it is the
 * same instance that is rendered, so the page finds it wherever it looks for
 * GoogleMapBaseComponent.
 */
@Component({
  selector: 'app-google-map-base',
  template: '',
  providers: [{ provide: GoogleMapBaseComponent, useExisting: FakeMap }],
  changeDetection: ChangeDetectionStrategy.Eager,
})
class FakeMap {
  readonly zoom = input(0);
  private readonly map = { data: { addGeoJson, remove: vi.fn(), setStyle: vi.fn() } };
  /**
   * Runs the callback at once with the stub map, so nothing has to wait for a map to load.
   */
  execute = (run: (map: unknown) => void) => run(this.map);
  view = { setMapCenter: vi.fn(), setFitBound: vi.fn() };
  markers = {
    addSecondaryMarker: vi.fn(),
    getMarker: () => ({}),
    hideInfo: () => labels.splice(0),
    showInfo: (label: HTMLElement) => labels.push(label),
  };
}

afterEach(() => void vi.unstubAllGlobals());

it('asks for the way from the property of its own detail page, and shows the last answer as text', async () => {
  const answers: Subject<RouteInfo>[] = [];
  // Each request gets a Subject of its own, kept in the order of the calls. The test can thus
  // leave the first one open while the second one is made.
  const callGetRouteInfoService = vi.fn((_: { start: string }) => {
    answers.push(new Subject());
    return answers.at(-1)!;
  });
  vi.stubGlobal('google', {
    maps: {
      LatLngBounds: class {
        extend() {}
      },
    },
  });
  // The stackId decides which of the two loaded details the page has to read.
  const data = { stackId: 'upper', goalLat: '35.7', goalLon: '139.8', type: 'bicycle' };
  TestBed.configureTestingModule({
    providers: [
      provideStore({
        app: AppReducer,
        bukkenDetail: BukkenDetailReducer,
      }),
      { provide: PageParams, useValue: { data } },
      { provide: PageStack, useValue: { topPage: {}, pages: [] } },
      {
        provide: GetRouteInfoService,
        useValue: { callGetRouteInfoService, convertMode: () => 'bicycling' },
      },
    ],
  }).overrideComponent(RouteMapComponent, {
    remove: { imports: [GoogleMapBaseComponent] },
    add: { imports: [FakeMap] },
  });
  // The details differ in their latitude: 35.1 under "lower" and 35.2 under "upper". A page that
  // ignored its stackId and took the first one would ask with a start of 35.1.
  for (const [stackId, lat] of Object.entries({ lower: '35.1', upper: '35.2' })) {
    const propertyDetailInfo = { lat, lon: '139.7' } as PropertyDetailModel;
    const payload = { stackId, propertyDetailInfo };
    TestBed.inject(Store).dispatch(LoadedBukkenDetail({ payload }));
  }
  const page = TestBed.createComponent(RouteMapComponent);
  page.detectChanges();
  await page.whenStable();
  expect(callGetRouteInfoService.mock.lastCall![0].start).toBe('35.2,139.7');

  const again: HTMLElement = page.nativeElement.querySelector('.over ion-button');
  again.click();
  const route = { TIME: '<b>9</b>分', DISTANCE: '2 km', SHAPE: '{}' };
  // This answers the request from the opening of the page after the click has already sent
  // another. It must leave no label, or the older time of 1分 would show while the newer request is
  // still open.
  answers[0].next({ ...route, TIME: '1分' });
  expect(labels).toEqual([]);
  answers[1].next(route);
  // The tags have to survive in textContent, which proves that the answer was put in as text.
  // Parsed as markup, the label would read 自転車で9分 here. The blank in "2 km" is gone in the label.
  expect(labels.map((label) => label.textContent)).toEqual(['自転車で<b>9</b>分（約2km）']);
  // One call for two answers: the outdated one has not drawn its shape either.
  expect(addGeoJson).toHaveBeenCalledTimes(1);
});
