import { setNamesSource, standIn } from '.';
import { StandInMap } from './map';

const createMap = (options?: google.maps.MapOptions) =>
  new StandInMap(document.createElement('div'), options);

/** Sides of a square around a place in Tokyo, in thousandths of a degree. */
const around = (side: number) => ({
  south: 35.68 - side / 2000,
  north: 35.68 + side / 2000,
  west: 139.76 - side / 2000,
  east: 139.76 + side / 2000,
});

describe('the map', () => {
  // A degree of longitude takes 256 * 2 ** zoom / 360 px. At zoom 15 the 0.01 degrees are 233 px
  // wide and fit into 390, at 16 they would be 466. Margins of 100 leave 190 px, hence 14. The
  // first and last rows show the ends of the range: a point would fit at any zoom, and 90 degrees
  // are 512 px wide at zoom 3, more than the window has.
  it.each([
    { side: 0, padding: 0, zoom: 21 },
    { side: 10, padding: 0, zoom: 15 },
    { side: 10, padding: 100, zoom: 14 },
    { side: 1000, padding: 0, zoom: 9 },
    { side: 90_000, padding: 0, zoom: 3 },
  ])('fits $side thousandths of a degree with a margin of $padding at $zoom', (fit) => {
    const map = createMap();
    map.fitBounds(around(fit.side), fit.padding);
    expect(map.getZoom()).toBe(fit.zoom);
  });

  it('keeps bounds between uneven margins', () => {
    const map = createMap();
    // The margin leaves the rows from 200 to 600, so the middle of the bounds belongs at 400 and
    // not at the window's own middle, 300. The bounds are about 287 px high at zoom 15, so their
    // north edge lies below row 200.
    map.fitBounds(around(10), { top: 200, bottom: 0, left: 0, right: 0 });
    const [north, middle] = [
      map.positionAt({ x: 195, y: 200 }),
      map.positionAt({ x: 195, y: 400 }),
    ];
    expect(north.lat()).toBeGreaterThan(35.685);
    expect(middle.lat()).toBeCloseTo(35.68, 5);
  });

  it('tells what changed inside the call, and comes to rest once', async () => {
    const map = createMap({ center: { lat: 35, lng: 139 }, zoom: 10 });
    const seen: string[] = [];
    for (const name of ['zoom_changed', 'center_changed', 'idle']) {
      map.addListener(name, () => seen.push(name));
    }
    // Setting the values that the map already has must stay silent.
    map.setZoom(10);
    map.setCenter({ lat: 35, lng: 139 });
    expect(seen).toEqual([]);
    expect(map.getBounds()).toBeUndefined();
    map.fitBounds(around(10));
    // Both events have come before fitBounds returns, the zoom first. Idle must not be among them
    // yet.
    expect(seen).toEqual(['zoom_changed', 'center_changed']);
    await vi.waitFor(() => expect(seen).toContain('idle'));
    expect(map.getBounds()?.contains({ lat: 35.68, lng: 139.76 })).toBe(true);
  });

  it('moves a marker under the finger that is on it', () => {
    const map = createMap({ center: { lat: 35, lng: 139 }, zoom: 10 });
    const marker = new standIn.Marker({
      map: map as unknown as google.maps.Map,
      position: { lat: 35, lng: 139 },
    });
    const picture = map.window.root.querySelector('.map-marker img');
    // Without this check the comparison below would also pass if there were no picture before and
    // after the move.
    expect(picture).not.toBeNull();
    // By this its window follows.
    const told = vi.fn();
    marker.addListener('size_changed', told);
    marker.setPosition({ lat: 36, lng: 139 });
    // The very same element has to stay: a touch belongs to the element on which it began, so a
    // redrawn picture would break off a drag.
    expect(map.window.root.querySelector('.map-marker img')).toBe(picture);
    expect(told).toHaveBeenCalled();
  });

  it('refuses coordinates that are still texts', () => {
    expect(() => new standIn.LatLng('35.6' as unknown as number, 139)).toThrow(TypeError);
  });

  it('runs the hooks of an overlay after the call, and draws again after a zoom', async () => {
    const map = createMap({
      center: { lat: 35, lng: 139 },
      zoom: 10,
    }) as unknown as google.maps.Map;
    const overlay = new standIn.OverlayView();
    const calls: string[] = [];
    overlay.onAdd = () => void calls.push(`add ${!!overlay.getPanes()}`);
    overlay.draw = () => void calls.push('draw');
    overlay.onRemove = () => void calls.push('remove');
    overlay.setMap(map);
    // The second call with the same map must not add the overlay again; the list below holds one
    // add.
    overlay.setMap(map);
    expect(calls).toEqual([]);
    await Promise.resolve();
    map.panTo({ lat: 35.001, lng: 139 });
    map.setZoom(11);
    overlay.setMap(null);
    await Promise.resolve();
    // The panes are there by the time onAdd runs. One draw belongs to the adding and one to the
    // zoom, which leaves none for the small pan.
    expect(calls).toEqual(['add true', 'draw', 'draw', 'remove']);
  });
});

describe('the geocoder', () => {
  const names = {
    cities: [
      { name: '川崎市', ken: '14', lat: 35.53, lng: 139.7 },
      { name: '桜川区', ken: '13', lat: 35.66, lng: 139.72 },
    ],
    stations: [{ name: '桜川', lat: 35.661, lng: 139.721 }],
    lines: [],
  };

  beforeEach(() => {
    // A response's body can be read once, so each call of the stub makes a new one.
    vi.stubGlobal('fetch', () => Promise.resolve(Response.json(names)));
    setNamesSource('http://localhost/map/names');
  });
  afterEach(() => vi.unstubAllGlobals());

  // Yields the address or the error's code, so that finds and failures fit into one table.
  const addressAt = (lat: number, lng: number) =>
    new standIn.Geocoder()
      .geocode({ location: { lat, lng } })
      .then(({ results }) => results[0].formatted_address)
      .catch((error: { code: string }) => error.code);

  // The fixture has cities in two prefectures, so places in the others come back with the
  // prefecture alone. At 35.6, 139.8 桜川区 is nearer, 0.06 and 0.08 degrees away, than 川崎市 with 0.07
  // and 0.1.
  it.each([
    [35.55, 139.65, '日本、神奈川県川崎市'],
    [35.65, 139.6, '日本、東京都桜川区'],
    [43.06, 141.35, '日本、北海道'],
    [26.3, 127.8, '日本、沖縄県'],
    [34.69, 135.5, '日本、大阪府'],
    // Off the coarse coast the nearest city helps, on the open sea nothing does.
    [35.6, 139.8, '日本、東京都桜川区'],
    [30, 150, 'ZERO_RESULTS'],
    [35.64, 139.68, 'Unnamed Road'],
  ])('finds %d, %d in %s', async (lat, lng, address) => {
    expect(await addressAt(lat, lng)).toBe(address);
  });

  it('finds the longest name that an address holds', async () => {
    // The address holds both the station 桜川 at 35.661 and the city 桜川区 at 35.66, so the latitude
    // tells which of them won.
    const { results } = await new standIn.Geocoder().geocode({ address: '東京都桜川区1-2' });
    expect(results[0].geometry.location.lat()).toBe(35.66);
  });
});

it('asks the way along streets', async () => {
  const service = new standIn.DirectionsService();
  const { routes } = await service.route({
    origin: { lat: 35.6896, lng: 139.7006 },
    destination: { lat: 35.658, lng: 139.7016 },
    travelMode: standIn.TravelMode.WALKING,
  });
  const { distance, duration } = routes[0].legs[0];
  // The straight line measures about 3.5 km. Going 3.51 km south and then 0.09 km east makes the
  // 3.6 km.
  expect([distance?.text, duration?.text]).toEqual(['3.6 km', '46 分']);
});
