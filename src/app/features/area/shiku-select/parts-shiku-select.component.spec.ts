import { TestBed } from '@angular/core/testing';
import type { ShikuKenEntry } from '@app/core/model/areas';
import { Navigator } from '@app/navigation/navigator.component';
import { PageParams } from '@app/navigation/page-params';
import type { MapChange } from '@app/shared/map/map-view';
import { AppReducer } from '@app/state/app/app.reducer';
import { provideStore } from '@ngrx/store';
import { PartsShikuSelectComponent } from './parts-shiku-select.component';

/** Two prefectures whose only cities lie far from each other. */
const list: ShikuKenEntry[] = [35, 43].map((LAT) => ({
  CD: `${LAT}`,
  NAME: '',
  AREA_LIST: [
    {
      CD: '1',
      NAME: '',
      SHIKU_LIST: { SHIKU: [{ CD: `${LAT}1`, NAME: '', LAT, LON: 139, ROOM_COUNT: 1 }] },
    },
  ],
}));

it('reports the place of each ticked city, also when the map only pans there', async () => {
  vi.stubGlobal(
    'ResizeObserver',
    class {
      observe = vi.fn();
      disconnect = vi.fn();
    },
  );
  TestBed.configureTestingModule({
    providers: [
      { provide: Navigator, useValue: { pages: [], topPage: {} } },
      { provide: PageParams, useValue: { data: {} } },
      provideStore({ app: AppReducer }),
    ],
  });
  const fixture = TestBed.createComponent(PartsShikuSelectComponent);
  fixture.componentRef.setInput('createShikuKenList', list);
  fixture.detectChanges();
  vi.unstubAllGlobals();
  const part = fixture.componentInstance;
  const views: MapChange[] = [];
  part.markerDrawEvent.subscribe((view) => views.push(view));
  const isShown = (latitude: number) => {
    const view = views.at(-1);
    return !!view && view.zoom === 12 && view.minLat < latitude && latitude < view.maxLat;
  };

  part.selectShikuByCode('351', true);
  await vi.waitFor(() => expect(isShown(35)).toBe(true), { timeout: 3000 });
  part.selectShikuByCode('431', true);
  await vi.waitFor(() => expect(isShown(43)).toBe(true), { timeout: 3000 });
});
