import { createOverlay, type OverlayHooks } from './overlay';

/** Farther than this from the overlay's origin, a popup is out of view and isn't laid out. */
const farthest = 4000;

const wrap = (content: HTMLElement, className: string): HTMLElement => {
  const wrapper = document.createElement('div');
  wrapper.className = className;
  wrapper.append(content);
  return wrapper;
};

/** A label with a pointer to its position, such as the time that a route takes. */
export class MapPopupOverlay implements OverlayHooks {
  readonly containerDiv: HTMLElement;
  private overlay?: google.maps.OverlayView;

  constructor(
    readonly position: google.maps.LatLng,
    content: HTMLElement,
  ) {
    content.classList.add('map-popup-bubble');
    this.containerDiv = wrap(wrap(content, 'map-popup-bubble-anchor'), 'map-popup-container');
  }

  getMap(): ReturnType<google.maps.OverlayView['getMap']> {
    return this.overlay?.getMap();
  }

  setMap(map: google.maps.Map | null): void {
    this.overlay ??= createOverlay(this);
    this.overlay.setMap(map);
  }

  onAdd(): void {
    this.overlay!.getPanes()!.floatPane.append(this.containerDiv);
  }

  onRemove(): void {
    this.containerDiv.remove();
  }

  draw(): void {
    const { x, y } = this.overlay!.getProjection().fromLatLngToDivPixel(this.position)!;
    const { style } = this.containerDiv;
    const display = Math.abs(x) < farthest && Math.abs(y) < farthest ? 'block' : 'none';
    if (display === 'block') {
      style.left = `${x}px`;
      style.top = `${y}px`;
    }
    if (style.display !== display) style.display = display;
  }
}
