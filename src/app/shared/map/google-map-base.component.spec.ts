/*
 * Runs the map component and its parts together and checks the outcome on the map, in the page and
 * in the outputs. A fresh component is made before each test of the main group, and its wishes
 * wait in a queue until the map service is loaded. That load is shared through module state, so
 * the first test may wait for it, while later ones find the map there right after the first change
 * detection. Tests that need the map's bounds await whenReady first. The two tables at the end
 * check plain functions without a component.
 */
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { BehaviorSubject } from 'rxjs';
import { DarkModeService } from '@app/shared/ui/dark-mode.service';
import { GoogleMapBaseComponent } from './google-map-base.component';
import { countRooms } from './map-clusters';
import { simplifyPolygons } from './map-tracing';

/**
 * Takes the south-west corner and does not repeat it at the end. With the default side,
 * square(35.6, 139.7) reaches up to 35.62 and 139.72; the overlaps and contained points expected
 * below rest on these numbers.
 */
const square = (latitude: number, longitude: number, side = 0.02) => [
  { latitude, longitude },
  { latitude: latitude + side, longitude },
  { latitude: latitude + side, longitude: longitude + side },
  { latitude, longitude: longitude + side },
];

describe('GoogleMapBaseComponent', () => {
  // Shared by all the components made here. It hands its current value to a new subscriber at
  // once, so a map gets its styles while it is being made.
  const isDark = new BehaviorSubject(false);
  let fixture: ComponentFixture<GoogleMapBaseComponent>;
  let base: GoogleMapBaseComponent;

  // The first detectChanges runs ngAfterViewInit, which makes the map at once when the service is
  // loaded and otherwise starts the load.
  const createBase = () => {
    const created = TestBed.createComponent(GoogleMapBaseComponent);
    created.detectChanges();
    return created;
  };
  const centre = () => base.map.getCenter()!.toJSON();
  // Goes through the component's own queue, so it resolves only once the map exists and has its
  // bounds, after the wishes queued before it have had their turn.
  const whenReady = () => new Promise<void>((resolve) => base.executeWithBounds(resolve));

  beforeEach(() => {
    isDark.next(false);
    TestBed.configureTestingModule({
      providers: [{ provide: DarkModeService, useValue: { getDarkModeFlag: () => isDark } }],
    });
    fixture = createBase();
    base = fixture.componentInstance;
  });
  // Put here rather than at the end of the one test that fakes the timers: a failed expectation
  // there would otherwise leave the later tests with a clock that stands still.
  afterEach(() => vi.useRealTimers());

  it('does in order what was asked for before the map was there', async () => {
    const done: string[] = [];
    // Not drawn yet: the map service may have been loaded by an earlier test.
    const created = TestBed.createComponent(GoogleMapBaseComponent);
    // Points the shared variable at the second component, whose view is not initialised yet. That
    // is why its map is undefined even if the service is already loaded.
    base = created.componentInstance;
    expect(base.map).toBeUndefined();
    // Queued first but expected last: its turn comes in order, yet it then still waits for the
    // bounds, while the plain execute calls run straight through.
    base.executeWithBounds(() => done.push('with bounds'));
    base.view.setZoom(15);
    base.execute((map) => done.push(`zoom ${map.getZoom()}`));
    base.view.upZoom();
    base.execute((map) => done.push(`zoom ${map.getZoom()}`));
    // An area is drawn and cleared again while both calls are still queued. Run in the wrong
    // order, they would leave the area in geometryList.
    base.tracing.getPolylineGon([{ lat: 35.6, lng: 139.7 }]);
    base.tracing.clearGeometryList();
    created.detectChanges();
    await vi.waitFor(() => expect(done).toEqual(['zoom 15', 'zoom 16', 'with bounds']), 5000);
    expect(base.tracing.geometryList).toEqual([]);
  });

  it('reports each new view half a second after the map has come to rest', async () => {
    await whenReady();
    const zooms: number[] = [];
    base.mapChanged.subscribe(({ zoom }) => zooms.push(zoom));
    await vi.waitFor(() => expect(zooms).toEqual([11]));
    // Faked only now, because the report of the starting zoom 11 has to arrive on the real clock.
    vi.useFakeTimers();
    base.view.setZoom(12);
    base.view.setZoom(13);
    // Nothing may be told at 530 ms and one report must be there at 560 ms. The two zooms fall
    // into the same wait, so 12 is never reported.
    await vi.advanceTimersByTimeAsync(530);
    expect(zooms).toEqual([11]);
    await vi.advanceTimersByTimeAsync(30);
    expect(zooms).toEqual([11, 13]);
    // Same zoom but another centre, so 13 is reported a second time. The bare idle event after it
    // changes nothing in the view and must stay silent.
    base.view.move({ lat: 35, lng: 139 }, 13);
    await vi.advanceTimersByTimeAsync(560);
    expect(zooms).toEqual([11, 13, 13]);
    google.maps.event.trigger(base.map, 'idle');
    await vi.advanceTimersByTimeAsync(560);
    expect(zooms).toEqual([11, 13, 13]);
  });

  it('leaves the last of several early moves standing, and marks what lies in a restored area', async () => {
    base.view.setCenter({ latitude: 36, longitude: 140 });
    base.areas.showRange(square(35.6, 139.7));
    base.markers.addSecondaryMarker({ id: 'a', latitude: 35.6, longitude: 139.7 });
    base.view.move({ lat: 35, lng: 139 }, 12);
    // The triangle's slanted side passes longitude 139.7 at latitude 35.5 + 0.2 / 3, about 35.567.
    // Marker a at 35.6 lies above it and below 35.7, hence inside.
    base.tracing.getPolylineGon([
      { lat: 35.5, lng: 139.6 },
      { lat: 35.7, lng: 139.6 },
      { lat: 35.7, lng: 139.9 },
    ]);
    await whenReady();
    expect([centre(), base.map.getZoom()]).toEqual([{ lat: 35, lng: 139 }, 12]);
    expect(base.tracing.traceList.map(({ id }) => id)).toEqual(['a']);
  });

  it('follows dark mode until it is gone', async () => {
    // No wait is needed, as an earlier test has loaded the service and the map was made in
    // beforeEach. The spy comes after the first styling, so only later changes are counted.
    const setOptions = vi.spyOn(base.map, 'setOptions');
    isDark.next(true);
    expect(setOptions).toHaveBeenLastCalledWith({ styles: base.darkStyle() });
    fixture.destroy();
    // The subscription ends with the component, so this change must not reach the map and the
    // count stays at 1.
    isDark.next(false);
    expect(setOptions).toHaveBeenCalledTimes(1);
  });

  it('opens a link of its own map in one browser and leaves other links alone', () => {
    const showHelp = vi.spyOn(globalThis, 'showHelp').mockReturnValue({} as never);
    // With a second map on the page, a listener reaching beyond its own map element would open the
    // link twice.
    createBase();
    const click = (link: Element) => {
      // Without cancelable, preventDefault would have no effect and defaultPrevented would stay
      // false. dispatchEvent runs the listeners before it returns, so the answer can be read right
      // away.
      const event = new MouseEvent('click', { bubbles: true, cancelable: true });
      link.dispatchEvent(event);
      return event.defaultPrevented;
    };
    const link = base.mapElement.querySelector('a')!;
    expect(click(link)).toBe(true);
    expect(showHelp.mock.calls).toEqual([[link.href]]);

    const foreign = document.body.appendChild(document.createElement('a'));
    expect(click(foreign)).toBe(false);
    foreign.remove();
    expect(showHelp).toHaveBeenCalledTimes(1);
  });

  it('writes markers back into their requests and takes them off again', async () => {
    // Coordinates may be strings. The request object itself is changed: it receives the marker and
    // its visibility. An empty label text has to end up as no label.
    const request = { id: 'a', latitude: '35.6', longitude: '139.7', label: { text: '' } };
    base.markers.addSecondaryMarker(request);
    await whenReady();
    const marker = base.markers.getMarker('a')!.marker;
    expect(request).toMatchObject({ visible: true, marker });
    expect(marker.getLabel()).toBeNull();
    // A z-index of 0 is expected to count as not set, so the marker reports undefined.
    base.markers.updateMaker('a', { icon: 'b.svg', zIndex: 0 });
    expect([marker.getIcon(), marker.getZIndex()]).toEqual(['b.svg', undefined]);

    const tapped: string[] = [];
    base.secondaryMarkerTapped.subscribe(({ id }) => tapped.push(id));
    base.markers.clickMarker('a');
    expect(tapped).toEqual(['a']);
    expect(centre()).toEqual({ lat: 35.6, lng: 139.7 });
    base.markers.clearPartSecondaryMarkers(['a']);
    expect([marker.getMap(), base.markers.secondaryMarkers]).toEqual([null, []]);
  });

  it('knows which markers stand alone, and in which cluster the others are', async () => {
    await whenReady();
    const shop = { id: 'shop', latitude: 35.6, longitude: 139.7, icon: 'shop.svg' };
    base.markers.addSecondaryMarker(shop);
    // Offsets in degrees. At zoom 14 the world is 256 × 2^14 pixels wide, about 11,651 per degree
    // of longitude, so left and right are about 1 pixel apart, while alone lies some 233 pixels
    // east of left.
    const marks = { alone: [0.02, 0.02], left: [0, 0], right: [0, 0.0001] };
    for (const [id, [up, right]] of Object.entries(marks)) {
      const place = { latitude: 35.6 + up, longitude: 139.7 + right };
      base.markers.createMarker({ id, ...place, label: { text: '1' } });
    }
    base.view.move({ lat: 35.61, lng: 139.71 }, 14);
    const style = { width: 50, height: 50, url: '', textColor: '', textSize: 14 };
    base.clusters.setMarkerCluster([style], [style]);
    const cluster = base.clusters.getClusterMarkerId('left')!;
    expect(cluster.markers_.map(({ id }) => id)).toEqual(['left', 'right']);
    expect(base.clusters.getClusterById(cluster.id_)).toBe(cluster);
    // The shop stands alone too, but as a secondary marker it is not listed here.
    expect(base.markers.getUnClusterMarker().map(({ id }) => id)).toEqual(['alone']);
    expect(cluster.markers_[0].getIcon()).toBeUndefined();

    base.markers.markerMove('alone');
    expect(centre()).toEqual({ lat: 35.62, lng: 139.72 });
    base.markers.removeMarker(base.markers.getMarker('alone')!.marker);
    expect(base.markers.getUnClusterMarker()).toEqual([]);
  });

  it('tells of drags and of its view when it is asked to, once each', async () => {
    await whenReady();
    const told: string[] = [];
    base.dragendEventEmitter.subscribe(() => told.push('drag'));
    base.mapChanged.subscribe(({ zoom }) => told.push(`zoom ${zoom}`));
    base.view.addDragendEventListener();
    // Asked for twice on purpose: one dragend must still give a single event.
    base.view.addDragendEventListener();
    google.maps.event.trigger(base.map, 'dragend');
    base.view.downZoom();
    // Tells the view at once, without the half second of rest. Everything since the subscription
    // runs without a pause, so no delayed report can slip in between.
    base.view.getScreenLatLng();
    expect(told).toEqual(['drag', 'zoom 10']);
    expect(base.zoom()).toBe(10);
  });

  it('keeps the place that it was centred on, and carries the controls of the screen', async () => {
    const place = { latitude: '35.6', longitude: '139.7' };
    const button = document.createElement('button');
    base.view.setMapCenter(place);
    base.view.addControl(button);
    base.areas.showCircleRange(place, { radius: 800 });
    await whenReady();
    base.view.move({ lat: 35, lng: 139 }, 12);
    // Gives back the place as it was set, strings included, and not the spot to which the map has
    // moved since.
    expect(base.view.getCenter()).toEqual(place);
    expect(base.mapElement.contains(button)).toBe(true);
    // Counts shapes by the path elements in the page; one circle makes one path.
    const shapes = () => fixture.nativeElement.querySelectorAll('path').length;
    expect(shapes()).toBe(1);
    base.areas.removeCircleRange();
    expect(shapes()).toBe(0);
  });

  it('centres the map where two areas overlap, and moves no more for the same point', async () => {
    await whenReady();
    // The squares share 35.61 to 35.62 and 139.71 to 139.72, so the middle is 35.615, 139.715. It
    // has to be waited for, because findOverlap loads its clipping library on demand.
    base.areas.setCenterFromIntersection(square(35.6, 139.7), square(35.61, 139.71), 'default');
    await vi.waitFor(() => expect(centre().lat).toBeCloseTo(35.615, 6));
    expect(centre().lng).toBeCloseTo(139.715, 6);
    const { lat, lng } = centre();
    base.view.move({ lat: 35, lng: 139 }, 12);
    // Same point and icon as the last centring, though the map has moved away since. The repeated
    // wish must not pull it back.
    base.view.setCenter({ latitude: lat, longitude: lng, icon: 'default' });
    expect(centre()).toEqual({ lat: 35, lng: 139 });
    base.areas.setCenterFromIntersection(square(35.6, 139.7), square(36, 140));
    // These areas are apart, so no event marks the end of the search. The pause gives a wrong move
    // time to show itself.
    await new Promise((resolve) => setTimeout(resolve, 20));
    expect(centre()).toEqual({ lat: 35, lng: 139 });
  });

  it('tells which points lie in an area, also to those who ask later', async () => {
    const points = {
      inside: { latitude: 35.61, longitude: '139.71' },
      outside: { latitude: 35.63, longitude: 139.71 },
    };
    const keys = base.areas.getContainedLocationKeys(points, square(35.6, 139.7));
    await whenReady();
    let found: string[] = [];
    // The keys were found before this subscription; the ReplaySubject keeps them and delivers them
    // during subscribe, so found can be checked on the next line.
    keys.subscribe((value) => (found = value));
    expect(found).toEqual(['inside']);
    expect(base.areas.getContaionLocation(Object.values(points), square(35.6, 139.7))).toEqual([
      points.inside,
    ]);
  });

  it('leaves nothing of a stroke whose end got lost', async () => {
    await whenReady();
    base.tracing.setDraw();
    const start = { latLng: new google.maps.LatLng(35.6, 139.7) };
    google.maps.event.trigger(base.map, 'mousedown', start);
    // A second press without a release in between. The line begun by the first must go, which
    // leaves one path.
    google.maps.event.trigger(base.map, 'mousedown', start);
    expect(fixture.nativeElement.querySelectorAll('path')).toHaveLength(1);
  });

  it('shows the time of a route letter by letter, and only from near', async () => {
    await whenReady();
    base.view.setZoom(12);
    // GeoJSON puts longitude before latitude, the reverse of the literals used elsewhere here.
    const line = {
      type: 'LineString',
      coordinates: [
        [139.7, 35.6],
        [139.71, 35.6],
        [139.72, 35.6],
      ],
    };
    const SHAPE = JSON.stringify({
      type: 'FeatureCollection',
      features: [{ type: 'Feature', geometry: line }],
    });
    const popup = () => fixture.nativeElement.querySelector('.map-popup-bubble');
    base.routes.naviTimeSetRoute({ SHAPE, TIME: '<img src=x>12分' }, { lat: 0, lng: 0 });
    // The tag must appear as plain letters. Parsed as markup, it would vanish from textContent and
    // leave only 12分.
    await vi.waitFor(() => expect(popup()?.textContent).toBe('<img src=x>12分'));
    expect(fixture.nativeElement.querySelectorAll('path')).toHaveLength(1);
    // The limit lies between these two zooms: no popup at 9, and it returns at 10 without the
    // route being set again.
    base.view.setZoom(9);
    await vi.waitFor(() => expect(popup()).toBeNull());
    base.view.setZoom(10);
    await vi.waitFor(() => expect(popup()).not.toBeNull());
    base.routes.removeAllRoute();
    await vi.waitFor(() => expect(popup()).toBeNull());
    expect(fixture.nativeElement.querySelectorAll('path')).toHaveLength(0);
  });

  it('drops a route that arrives after all routes were removed', async () => {
    await whenReady();
    const [origin, destination] = [
      { lat: 35.6, lng: 139.7 },
      { lat: 35.61, lng: 139.7 },
    ];
    const formatter = vi.fn(() => '');
    base.routes.setRoute(origin, destination, google.maps.TravelMode.WALKING, 0, '', 3, formatter);
    // Runs while the first request is still under way, so that answer belongs to a removed route
    // and must not reach the formatter. Only the second request may call it.
    base.routes.removeAllRoute();
    base.routes.setRoute(origin, destination, google.maps.TravelMode.WALKING, 0, '', 3, formatter);
    await vi.waitFor(() => expect(formatter).toHaveBeenCalled());
    expect(formatter.mock.calls).toEqual([['14 分', '約1.1 km', expect.anything()]]);
  });
});

// The sum over the labels decides, with steps at 50, 200 and 300: 40 + 9 gives 1, 40 + 10 gives 2.
// A single marker with 49 gives 0, and so does a label that is no number.
it.each([
  [[40, 9], 1],
  [[40, 10], 2],
  [[199], 2],
  [[200], 3],
  [[299], 3],
  [[300], 4],
  [[49], 0],
  [[Number.NaN, 3], 0],
])('counts the rooms %j to the cluster index %i', (counts, index) => {
  const markers = counts.map((count) => ({ getLabel: () => ({ text: `${count}` }) }));
  expect(countRooms(markers as google.maps.Marker[], 4).index).toBe(index);
  // The second argument caps the index: a sum of 300 gives 4 under a limit of 4, but 2 under a
  // limit of 2.
  expect(countRooms(markers as google.maps.Marker[], 2).index).toBe(Math.min(index, 2));
});

// The rows fit a step of count / 16 rounded up. For 40 points that is 3, which keeps 0, 3 and so
// on to 39, 14 in all; for 20 it is 2, ending at 18; 16 points all stay.
it.each([
  [40, 14, 39],
  [20, 10, 18],
  [16, 16, 15],
])('keeps of %i points %i, up to the %ith', (count, kept, last) => {
  const points = simplifyPolygons(
    Array.from({ length: count }, (_, index) => index),
    16,
  );
  expect([points.length, points.at(-1)]).toEqual([kept, last]);
});
