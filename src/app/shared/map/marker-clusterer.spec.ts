/*
 * Checks the clusterer on a map: how markers are grouped, how zooming in on a cluster splits it,
 * and which taps count. Before each test a new map at zoom 14 and a clusterer over the same four
 * positions are made. Grouping runs in the constructor and again at the map's idle event, so the
 * tests wait for that event after moving the map and only then read the clusters.
 */
import { loadMaps } from './map-api';
import type { Cluster } from './marker-cluster';
import { MarkerClusterer } from './marker-clusterer';

const style = { width: 50, height: 50, url: 'a.svg', textColor: 'white', textSize: 14 };

describe('MarkerClusterer', () => {
  let map: google.maps.Map;
  let clusterer: MarkerClusterer;

  const whenIdle = () =>
    new Promise<void>((resolve) => google.maps.event.addListenerOnce(map, 'idle', resolve));
  const sizes = () => clusterer.clusters_.map(({ markers_ }) => markers_.length);

  /** Two markers 11 m apart, one at 110 m from them, and one far away. */
  beforeEach(async () => {
    await loadMaps({ googleMapsKey: '', marvoHost: '' });
    const element = document.createElement('div');
    map = new google.maps.Map(element, { center: { lat: 35.6, lng: 139.7 }, zoom: 14 });
    await whenIdle();
    const markers = [35.6, 35.6001, 35.601, 35.7].map((lat) =>
      Object.assign(new google.maps.Marker({ position: { lat, lng: 139.7 } }), { id: `${lat}` }),
    );
    clusterer = new MarkerClusterer(map, markers, {
      gridSize: 60,
      minimumClusterSize: 2,
      styles: [style, { ...style, url: 'b.svg' }],
      // Three markers give index 2 and so the second style, b.svg; two give 1 and one gives 0,
      // which both select the first style.
      calculator: ({ length }) => ({ text: length, index: length > 2 ? 2 : length - 1 }),
    });
  });

  it('gathers what is in view, and takes it apart at the first zoom that can', async () => {
    expect(sizes()).toEqual([3]);
    const [big] = clusterer.clusters_;
    const { div_, index_ } = big.clusterIcon_;
    expect([index_, div_.hidden, div_.textContent]).toEqual([2, false, '3']);
    expect(div_.style.backgroundImage).toContain('b.svg');
    expect(big.markers_.every((marker) => !marker.getMap())).toBe(true);

    clusterer.clusterClickId_ = big.id_;
    clusterer.clusterTapZoom();
    // From the mean of the first two markers the third is about 54 pixels away at zoom 16 and 109
    // at zoom 17, the first zoom where that exceeds the grid size of 60.
    expect(map.getZoom()).toBe(17);
    await whenIdle();
    expect(sizes()).toEqual([2, 1]);
    const [pair, alone] = clusterer.clusters_;
    expect([pair, alone].some(({ bounds_ }) => bounds_ === big.bounds_)).toBe(false);
    expect(alone.clusterIcon_.div_.hidden).toBe(true);
    expect(alone.markers_[0].getMap()).toBe(map);
  });

  it('keeps a changed picture while the map pans, until it zooms', async () => {
    const [{ clusterIcon_: icon }] = clusterer.clusters_;
    icon.div_.style.backgroundImage = 'url("selected.svg")';
    map.panTo({ lat: 35.65, lng: 139.7 });
    map.panTo({ lat: 35.61, lng: 139.7 });
    await whenIdle();
    expect(clusterer.clusters_[0].clusterIcon_.div_.style.backgroundImage).toContain('selected');
    // A new zoom discards the clusters, and a fresh icon starts with index -1, so its picture is
    // written again.
    map.setZoom(13);
    await whenIdle();
    expect(clusterer.clusters_[0].clusterIcon_.div_.style.backgroundImage).toContain('b.svg');
  });

  it('tells of taps, but not of those that were drags', () => {
    const tapped: Cluster[] = [];
    google.maps.event.addListener(clusterer, 'clusterclick', (cluster: Cluster) =>
      tapped.push(cluster),
    );
    const [cluster] = clusterer.clusters_;
    const icon = cluster.clusterIcon_.div_;
    const touch = (to: number) => {
      icon.dispatchEvent(new MouseEvent('pointerdown'));
      icon.dispatchEvent(new MouseEvent('pointerup', { clientX: to }));
    };
    // The pointer moves from 0 to 20, which must count as a drag and silence the click after it.
    touch(20);
    icon.click();
    expect(tapped).toEqual([]);
    // The map service may swallow the browser's click, but where it comes it counts once.
    touch(2);
    expect(tapped).toEqual([cluster]);
    icon.click();
    expect(tapped).toEqual([cluster]);
  });
});
