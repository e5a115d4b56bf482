/*
 * Draws a marker as a div in the map's marker pane, with a picture and an optional label in it.
 * Options gather in one object: the setters for icon, label, visibility and zIndex go through
 * setOptions, which rebuilds the div's contents, while setPosition only moves the div. The div is
 * first built when the marker gets a map, and then kept for later maps. The map calls place when
 * its layers need new pixels, and size_changed tells an info window that the picture's height or
 * position may differ.
 */
import { toWorld } from '../mercator';
import { type LatLng, toLatLng } from './geometry';
import { receivers } from './gestures';
import type { Layer, StandInMap } from './map';
import { event, MVCObject } from './mvc';

/**
 * The SVG is percent-encoded because a bare # in its colours would end the data there and start a
 * URL fragment.
 */
const redPin = `data:image/svg+xml,${encodeURIComponent(
  `<svg xmlns="http://www.w3.org/2000/svg" width="27" height="40" viewBox="0 0 27 40">
    <path d="M13.5 1C6.6 1 1 6.6 1 13.5c0 9 9.6 14 11.2 24.6.2 1.2 2.4 1.2 2.6 0C16.4 27.5 26 22.5 26 13.5 26 6.6 20.4 1 13.5 1z" fill="#ea4335" stroke="#c5221f"/>
    <circle cx="13.5" cy="13.5" r="4.5" fill="#8c1a11"/>
  </svg>`,
)}`;

/** A picture whose foot stands on its position, with a label on it. */
export class Marker extends MVCObject implements Layer {
  private readonly options: google.maps.MarkerOptions = {};
  private map: StandInMap | null = null;
  private element?: HTMLElement;

  constructor(options?: google.maps.MarkerOptions | null) {
    super();
    this.setOptions(options ?? null);
  }

  setOptions(options: google.maps.MarkerOptions | null): void {
    const { map, ...rest } = options ?? {};
    // A key given as undefined overwrites too, so setIcon() without an icon brings back the red
    // pin.
    Object.assign(this.options, rest);
    if (this.element) this.dress();
    // An absent map leaves the marker where it is, while null takes it off.
    if (map !== undefined) this.setMap(map);
  }

  getMap(): google.maps.Map | null {
    return this.map as google.maps.Map | null;
  }

  setMap(map: google.maps.Map | google.maps.StreetViewPanorama | null): void {
    if (map === this.getMap()) return;
    this.map?.remove(this);
    this.element?.remove();
    this.map = map as StandInMap | null;
    if (!this.map) return;
    if (!this.element) this.dress();
    this.map.add(this);
    this.map.window.panes.markerLayer.append(this.element!);
    this.place();
  }

  getIcon() {
    return this.options.icon;
  }

  setIcon(icon?: google.maps.MarkerOptions['icon']): void {
    this.setOptions({ icon });
  }

  getLabel() {
    return this.options.label;
  }

  setLabel(label?: google.maps.MarkerOptions['label']): void {
    this.setOptions({ label });
  }

  getClickable(): boolean {
    return this.options.clickable ?? true;
  }

  getVisible(): boolean {
    return this.options.visible ?? true;
  }

  setVisible(visible: boolean): void {
    this.setOptions({ visible });
  }

  getZIndex() {
    return this.options.zIndex;
  }

  setZIndex(zIndex?: number | null): void {
    this.setOptions({ zIndex });
  }

  getPosition(): LatLng | null {
    return this.options.position ? toLatLng(this.options.position) : null;
  }

  setPosition(position?: google.maps.LatLng | google.maps.LatLngLiteral | null): void {
    this.options.position = position;
    // Its picture stays the same element: the finger that drags the map may be on it.
    this.place();
    // Its window goes along.
    event.trigger(this, 'size_changed');
  }

  /** How far an info window has to stand above the position. */
  get height(): number {
    // Can be zero until the picture has loaded; its load raises size_changed, so that an open info
    // window measures again.
    return this.element?.offsetHeight ?? 0;
  }

  place(): void {
    const position = this.getPosition();
    if (!this.map || !position) return;
    const { x, y } = this.map.camera.toPane(toWorld(position.lat(), position.lng()));
    const { style } = this.element!;
    style.left = `${x}px`;
    style.top = `${y}px`;
    // Southern markers stand in front, as if they were upright on the ground.
    style.zIndex = String(this.options.zIndex ?? Math.round(y));
  }

  /** Makes the element anew from the options. */
  private dress(): void {
    const element = (this.element ??= document.createElement('div'));
    receivers.set(element, this);
    element.className = 'map-marker';
    element.hidden = !this.getVisible();
    element.style.pointerEvents = this.getClickable() ? 'auto' : 'none';

    const { icon, label } = this.options;
    // A string is taken as the picture's address. An icon object without a url falls back to the
    // red pin but keeps its scaledSize and labelOrigin.
    const record = typeof icon === 'string' ? { url: icon } : (icon as google.maps.Icon | null);
    const image = new Image();
    image.src = record?.url ?? redPin;
    image.alt = '';
    image.draggable = false;
    // Load events arrive in a later task, so setting the handler after src misses none, even for a
    // cached picture.
    image.onload = () => event.trigger(this, 'size_changed');
    if (record?.scaledSize) {
      image.width = record.scaledSize.width;
      image.height = record.scaledSize.height;
    }
    element.replaceChildren(image);

    if (label) {
      const { text, color, fontSize, fontWeight } =
        typeof label === 'string' ? { text: label } : (label as google.maps.MarkerLabel);
      const origin = record?.labelOrigin;
      const tag = document.createElement('span');
      tag.textContent = text;
      Object.assign(tag.style, { color, fontSize, fontWeight });
      if (origin) Object.assign(tag.style, { left: `${origin.x}px`, top: `${origin.y}px` });
      element.append(tag);
    }
    // Position and zIndex may be among the new options, and place is what writes them to the
    // element.
    this.place();
  }
}
