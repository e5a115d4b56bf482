/*
 * Ticks cities by their code and checks which boxes the map shows once it has come to rest. Each
 * city is listed in two districts, so a box that is not merged would appear twice in the result. A
 * fake clock takes the place of the waiting.
 */
import { TestBed } from '@angular/core/testing';
import { provideStore } from '@ngrx/store';
import type { ShikuKenEntry } from '@app/core/model/areas';
import { PageParams } from '@app/navigation/page-params';
import { PageStack } from '@app/navigation/page-stack.component';
import { GoogleMapBaseComponent } from '@app/shared/map/google-map-base.component';
import { AppReducer } from '@app/state/app/app.reducer';
import { PartsShikuSelectComponent } from './parts-shiku-select.component';

/**
 * Two prefectures far from each other, and one whose city has no position. The only city of each lies
 * in two districts.
 */
const list: ShikuKenEntry[] = [35, 43, 0].map((LAT) => ({
  CD: `${LAT}`,
  NAME: '',
  AREA_LIST: ['1', '2'].map((CD) => ({
    CD,
    NAME: '',
    SHIKU_LIST: {
      SHIKU: [{ CD: `${LAT}1`, NAME: `市${LAT}`, LAT, LON: LAT && 139, ROOM_COUNT: 1 }],
    },
  })),
}));

// Runs after a failed expectation too, so the fake clock does not leak into another test.
afterEach(() => vi.useRealTimers());

it('shows the box of each ticked city once, also when the map only pans there', async () => {
  // The part creates an observer as soon as its view is ready. This stub never reports a size, and
  // it can go again after the first rendering.
  vi.stubGlobal(
    'ResizeObserver',
    class {
      observe = vi.fn();
      disconnect = vi.fn();
    },
  );
  TestBed.configureTestingModule({
    providers: [
      { provide: PageStack, useValue: { pages: [], topPage: {} } },
      { provide: PageParams, useValue: { data: {} } },
      provideStore({ app: AppReducer }),
    ],
  });
  const fixture = TestBed.createComponent(PartsShikuSelectComponent);
  fixture.componentRef.setInput('createShikuKenList', list);
  fixture.autoDetectChanges();
  vi.unstubAllGlobals();
  const part = fixture.componentInstance;
  const boxes = () =>
    [...fixture.nativeElement.querySelectorAll('.map-view label')].map(({ textContent }) =>
      textContent.trim(),
    );

  const map: GoogleMapBaseComponent = fixture.debugElement.query(
    ({ name }) => name === 'app-google-map-base',
  ).componentInstance;
  // Waits on the real clock until the map has its bounds; only then are the timers replaced.
  await new Promise<void>((ready) => map.executeWithBounds(ready));

  // The map reports a view only when it has rested for half a second.
  vi.useFakeTimers();
  // The code is the latitude followed by 1, so 351 is the city at 35.
  part.selectShikuByCode('351', true);
  await vi.advanceTimersByTimeAsync(1000);
  expect(boxes()).toEqual(['市35']);
  // Latitude 43 is far from 35, so the box of the first city drops out of view although its tick
  // remains.
  part.selectShikuByCode('431', true);
  await vi.advanceTimersByTimeAsync(1000);
  expect(boxes()).toEqual(['市43']);
  // Here latitude and longitude are both 0, as 0 && 139 gives 0. Such a city has no position to
  // move to, so the map stays and the earlier box is still the only one.
  part.selectShikuByCode('01', true);
  await vi.advanceTimersByTimeAsync(1000);
  expect(boxes()).toEqual(['市43']);
});
