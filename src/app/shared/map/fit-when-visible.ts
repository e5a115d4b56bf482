type Fit = Parameters<google.maps.Map['fitBounds']>;

const waiting = new WeakMap<google.maps.Map, ResizeObserver>();

/**
 * Fits the view of a map to bounds. On a covered page a map has no size and ignores this: the last
 * fit that was asked for is then kept until the page is shown.
 */
export const fitWhenVisible = (map: google.maps.Map, ...fit: Fit): void => {
  const element = map.getDiv();
  waiting.get(map)?.disconnect();
  waiting.delete(map);
  // Unit tests have no layout, and no observer either.
  if (element.clientWidth || typeof ResizeObserver === 'undefined') return map.fitBounds(...fit);
  const observer = new ResizeObserver(() => {
    if (!element.clientWidth) return;
    observer.disconnect();
    map.fitBounds(...fit);
  });
  waiting.set(map, observer);
  observer.observe(element);
};
