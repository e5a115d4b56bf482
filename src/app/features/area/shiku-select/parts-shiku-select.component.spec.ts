import { TestBed } from '@angular/core/testing';
import { provideStore } from '@ngrx/store';
import type { ShikuKenEntry } from '@app/core/model/areas';
import { PageParams } from '@app/navigation/page-params';
import { PageStack } from '@app/navigation/page-stack.component';
import { AppReducer } from '@app/state/app/app.reducer';
import { PartsShikuSelectComponent } from './parts-shiku-select.component';

/** Two prefectures far from each other. The only city of each lies in two districts. */
const list: ShikuKenEntry[] = [35, 43].map((LAT) => ({
  CD: `${LAT}`,
  NAME: '',
  AREA_LIST: ['1', '2'].map((CD) => ({
    CD,
    NAME: '',
    SHIKU_LIST: { SHIKU: [{ CD: `${LAT}1`, NAME: `市${LAT}`, LAT, LON: 139, ROOM_COUNT: 1 }] },
  })),
}));

it('shows the box of each ticked city once, also when the map only pans there', async () => {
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

  part.selectShikuByCode('351', true);
  await vi.waitFor(() => expect(boxes()).toEqual(['市35']));
  part.selectShikuByCode('431', true);
  await vi.waitFor(() => expect(boxes()).toEqual(['市43']));
});
