/*
 * Runs the service with real station boxes on a map, and looks at the elements that it puts there.
 * A test shows a list through `init`, then changes it by `refresh`, the filter, a tick set from
 * code or a click. The service keeps one list of items that carry their own elements, so the
 * helpers read it afresh after a step. Clicks travel the other way, from the box through its
 * notifier to `changes$`, and are held back there for 100 ms.
 */
import { TestBed } from '@angular/core/testing';
import { loadMaps } from '../map-api';
import { type CheckMarkerConfig, type CheckMarkerItem, FilterStates } from './check-marker-item';
import { CustomCheckMarkerService } from './custom-check-marker.service';
import { PartEkiCheckboxComponent } from './part-eki-checkbox.component';

/**
 * All places share one position, so depth never decides their order. At the default zoom of 13 a
 * box has its full look.
 */
const place = (code: string, config: Partial<CheckMarkerConfig> = {}): CheckMarkerItem => ({
  lat: 35.6,
  lng: 139.7,
  config: { type: 'eki', code, name: code, checked: false, zoom: 13, ...config },
});

describe('CustomCheckMarkerService', () => {
  let service: CustomCheckMarkerService;
  let map: google.maps.Map;

  // In the order of the service's list, which need not be the order of the list last given.
  const elements = () => service.getComponentRef().map(({ el }) => el);
  const box = (index: number) => elements()[index]!.querySelector('input')!;
  // Uses whatever `map` holds at the moment of the call. A map that is new to the layer adds it
  // only after `init` has returned, so the boxes exist after the wait.
  const show = async (items: CheckMarkerItem[], state?: FilterStates) => {
    service.init(PartEkiCheckboxComponent, map, items, state);
    await Promise.resolve();
  };

  beforeEach(async () => {
    // The `google.maps` classes used below exist only once this has finished.
    await loadMaps({ googleMapsKey: '', marvoHost: '' });
    // Outside the document, boxes tell of no changes.
    const element = document.body.appendChild(document.createElement('div'));
    map = new google.maps.Map(element, { center: { lat: 35.6, lng: 139.7 } });
    TestBed.configureTestingModule({ providers: [CustomCheckMarkerService] });
    service = TestBed.inject(CustomCheckMarkerService);
  });
  afterEach(() => {
    vi.useRealTimers();
    map.getDiv().remove();
  });

  it('keeps the boxes of places that stay, and makes and drops only the others', async () => {
    await show([place('a'), place('b'), place('b'), place('c')]);
    const [a, b, c] = elements();
    service.refresh([place('c', { checked: true }), place('d'), place('a')]);
    // The second "b" was dropped on the way in. Of a, b and c, the places a and c stay in their
    // old order, whatever the order of the new list, and d goes to the end.
    expect(service.getComponentRef().map(({ config }) => config.code)).toEqual(['a', 'c', 'd']);
    expect(elements().slice(0, 2)).toEqual([a, c]);
    expect(box(1).checked).toBe(true);
    expect(b!.isConnected).toBe(false);
    expect(map.getDiv().querySelectorAll('app-part-eki-checkbox')).toHaveLength(3);
  });

  it('moves to another map with its new list alone', async () => {
    await show([place('a')]);
    const first = map;
    map = new google.maps.Map(document.createElement('div'), {});
    await show([place('b')]);
    // The map has the layer by now, so `init` makes the boxes itself instead of waiting to be
    // called. The box of "b" has to be gone by then, or two would be counted.
    await show([place('c')]);
    expect(first.getDiv().textContent).not.toContain('a駅');
    expect(map.getDiv().querySelectorAll('app-part-eki-checkbox')).toHaveLength(1);
  });

  it('shows only what is ticked, and everything once nothing is', async () => {
    const states: FilterStates[] = [];
    await show([place('a', { checked: true }), place('b')]);
    service.filter$.subscribe((state) => states.push(state));
    // Gets through because "a" is ticked. The box of "b" stays on the map and is only made
    // invisible.
    service.filter$.next(FilterStates.Selected);
    expect(elements().map((element) => element!.style.visibility)).toEqual(['visible', 'hidden']);
    // With the last tick gone, "Selected" gives way to "All", which brings "b" back. The first of
    // the three states is the one that a subscriber gets at once.
    service.checkedChange('a', false);
    expect(elements().map((element) => element!.style.visibility)).toEqual(['visible', 'visible']);
    expect(states).toEqual([FilterStates.All, FilterStates.Selected, FilterStates.All]);

    await show([place('b')], FilterStates.Selected);
    expect(service.filter$.value).toBe(FilterStates.All);
  });

  it('reports the last tap of a burst on each box, and takes back a tick that the screen refuses', async () => {
    await show([place('a'), place('b')]);
    // Faked before the clicks, so that the pause after them runs on this clock.
    vi.useFakeTimers();
    const changes: unknown[] = [];
    service.changes$.subscribe((change) => changes.push(change));
    // Three clicks take "a" to ticked, unticked and ticked again, and only the last is reported.
    // The pause is kept per code, so the click on "b" doesn't swallow it.
    for (const index of [0, 0, 0, 1]) box(index).click();
    await vi.advanceTimersByTimeAsync(110);
    expect(changes).toEqual([
      { code: 'a', checked: true },
      { code: 'b', checked: true },
    ]);
    expect(box(1).checked).toBe(true);
    // The tap changed only what the box shows, while its config still says unticked. The refusal
    // therefore has to set the box itself.
    service.checkedChange('b', false);
    expect(box(1).checked).toBe(false);
  });

  // The name is there at 12 and gone at 11. A place that can't be chosen looks the same at 12 and
  // 13, and `hidden` makes no difference at 13.
  it.each([
    [{ zoom: 13 }, 'fancy-check', true],
    [{ zoom: 12 }, 'map-station-check--small', true],
    [{ zoom: 11 }, 'map-station-check--small', false],
    [{ zoom: 13, hidden: true }, 'fancy-check', true],
    [{ zoom: 12, disable: true }, 'map-station-check--no-check', true],
    [{ zoom: 13, disable: true, hidden: true }, 'map-station-check--no-check', true],
  ])('draws %j as %s, name: %s', async (config, look, hasName) => {
    await show([place('a', config)]);
    const [element] = elements();
    expect(element!.querySelector(`.${look}`)).not.toBeNull();
    expect(element!.textContent!.includes('a駅')).toBe(hasName);
  });

  it('leaves hidden places out at low zooms until they are chosen', async () => {
    await show([place('a', { zoom: 12, hidden: true })]);
    // The host element stays on the map, only empty, so the box can fill again without being made
    // anew.
    expect(elements()[0]!.children).toHaveLength(0);
    service.refresh([place('a', { zoom: 13, hidden: true })]);
    expect(elements()[0]!.children).toHaveLength(1);
    // Empties the box once more, so that what shows it next is the choice and not the zoom.
    service.refresh([place('a', { zoom: 12, hidden: true })]);
    service.forceChange('a', true);
    expect(elements()[0]!.children).toHaveLength(1);
  });
});
