import type { WorldPoint } from '../mercator';
import { maxZoom, minZoom, type Pixel } from './camera';
import type { StandInMap } from './map';
import { event } from './mvc';

/** The marker or shape to which an element belongs. Events go to it instead of to the map. */
export const receivers = new WeakMap<Element, object>();

/** A finger that moves less than this still taps. */
const tapRadius = 8;
const doubleTap = { time: 300, radius: 30 };
/** One notch of a mouse wheel turns further than this; a touch pad collects it step by step. */
const wheelNotch = 60;

const distance = (a: Pixel, b: Pixel) => Math.hypot(a.x - b.x, a.y - b.y);

const middle = ([a, b]: Pixel[]): Pixel => ({ x: (a.x + b.x) / 2, y: (a.y + b.y) / 2 });

/** Turns fingers, mouse and wheel into moves of the map and into its pointer events. */
export class Gestures {
  private readonly fingers = new Map<number, Pixel>();
  private start: Pixel = { x: 0, y: 0 };
  private dragging = false;
  private pinch?: { distance: number; zoom: number; place: WorldPoint; at: Pixel };
  /** A drag leaves no click behind. Cleared at every new touch, or the next tap would be lost. */
  private dropsClick = false;
  private lastTap = { time: 0, at: this.start };
  private wheel = { turned: 0, time: 0 };
  private hovered?: object;

  constructor(private readonly map: StandInMap) {
    const { root } = map.window;
    const on = <K extends keyof HTMLElementEventMap>(
      name: K,
      handler: (event: HTMLElementEventMap[K]) => void,
      options?: AddEventListenerOptions,
    ) => root.addEventListener(name, handler, options);

    // In the capture phase: parts of the page that lie on the map may stop their own events.
    on('pointerdown', (pointer) => this.down(pointer), { capture: true });
    on('pointermove', (pointer) => this.move(pointer));
    on('pointerup', (pointer) => this.up(pointer));
    on('pointercancel', (pointer) => this.up(pointer));
    on('click', (click) => this.filterClick(click), { capture: true });
    on('click', (click) => this.click(click));
    on('mouseover', (mouse) => this.hover(mouse));
    on('mouseleave', (mouse) => this.hover(mouse));
    on('wheel', (wheel) => this.turn(wheel), { passive: false });
    // The root's style keeps the fingers here. Without this, the browser would still take a tap after
    // a quick finger for the end of a fling.
    on('touchmove', (touch) => this.takesTouches && touch.cancelable && touch.preventDefault(), {
      passive: false,
    });
  }

  get held(): boolean {
    return this.fingers.size > 0;
  }

  private get movable(): boolean {
    return this.map.options.draggable !== false;
  }

  private get takesTouches(): boolean {
    return this.movable || event.hasListeners(this.map, 'mousedown');
  }

  private down(pointer: PointerEvent): void {
    this.dropsClick = false;
    if (pointer.button > 0) return;
    const at = this.pixel(pointer);
    this.fingers.set(pointer.pointerId, at);
    if (this.fingers.size === 1) {
      this.start = at;
      this.send('mousedown', pointer);
    } else if (this.fingers.size === 2 && this.movable) {
      this.startPinch();
    }
  }

  private move(pointer: PointerEvent): void {
    if (!this.fingers.has(pointer.pointerId)) return this.send('mousemove', pointer);
    const at = this.pixel(pointer);
    const before = this.fingers.get(pointer.pointerId)!;
    this.fingers.set(pointer.pointerId, at);
    if (this.pinch) return this.spread();
    const isTap = !this.dragging && distance(this.start, at) <= tapRadius;
    if (!isTap) {
      this.dropsClick = true;
      // Not before: a capture at the first touch takes the taps from what lies on the map.
      this.map.window.root.setPointerCapture(pointer.pointerId);
    }
    if (!this.movable) {
      const [first] = this.fingers.keys();
      if (pointer.pointerId === first) this.send('mousemove', pointer);
      return;
    }
    if (isTap) return;
    const from = this.dragging ? before : this.start;
    if (!this.dragging) {
      this.dragging = true;
      event.trigger(this.map, 'dragstart');
    }
    const { camera } = this.map;
    this.map.look(camera.centreFor(camera.fromWindow(from), at), camera.zoom);
    event.trigger(this.map, 'drag');
  }

  private up(pointer: PointerEvent): void {
    if (!this.fingers.delete(pointer.pointerId)) return;
    if (this.pinch) this.endPinch();
    else if (!this.dragging) this.send('mouseup', pointer);
    if (this.held) {
      [this.start] = this.fingers.values();
      return;
    }
    if (this.dragging) {
      this.dragging = false;
      event.trigger(this.map, 'dragend');
    }
    this.map.letGo();
  }

  private startPinch(): void {
    const fingers = [...this.fingers.values()];
    const { camera } = this.map;
    const at = middle(fingers);
    const place = camera.fromWindow(at);
    this.pinch = { distance: distance(fingers[0], fingers[1]), zoom: camera.zoom, place, at };
    this.dropsClick = true;
  }

  private spread(): void {
    const fingers = [...this.fingers.values()];
    const pinch = this.pinch!;
    pinch.at = middle(fingers);
    const stretch = distance(fingers[0], fingers[1]) / Math.max(pinch.distance, 1);
    const zoom = Math.min(Math.max(pinch.zoom + Math.log2(stretch), minZoom), maxZoom);
    this.map.preview(this.map.camera.centreFor(pinch.place, pinch.at, zoom), zoom);
  }

  /** Settles on a whole zoom, a little in favour of the direction in which the fingers went. */
  private endPinch(): void {
    const { zoom, place, at } = this.pinch!;
    this.pinch = undefined;
    const change = this.map.camera.zoom - zoom;
    const whole = zoom + Math.round(change + 0.2 * Math.sign(change));
    this.map.look(this.map.camera.centreFor(place, at, whole), whole);
  }

  private filterClick(click: MouseEvent): void {
    if (!this.dropsClick) return;
    this.dropsClick = false;
    click.stopPropagation();
    click.preventDefault();
  }

  private click(click: MouseEvent): void {
    // Whoever answers the tap may move the map, and something else lies under the finger then.
    const isOnMap = this.receiver(click) === this.map;
    this.send('click', click);
    const at = this.pixel(click);
    const { time, at: before } = this.lastTap;
    this.lastTap = { time: click.timeStamp, at };
    const isSecond =
      click.timeStamp - time < doubleTap.time && distance(at, before) < doubleTap.radius;
    if (!isSecond || !this.movable || !isOnMap) return;
    this.lastTap.time = 0;
    this.zoomAround(at, 1);
  }

  private turn(wheel: WheelEvent): void {
    if (!this.movable || this.map.options.scrollwheel === false) return;
    wheel.preventDefault();
    const last = this.wheel;
    const isNewTurn = wheel.timeStamp - last.time > 200;
    const lines = wheel.deltaMode === WheelEvent.DOM_DELTA_LINE ? 33 : 1;
    const turned = (isNewTurn ? 0 : last.turned) + wheel.deltaY * lines;
    const isNotch = Math.abs(turned) >= wheelNotch;
    this.wheel = { turned: isNotch ? 0 : turned, time: wheel.timeStamp };
    if (isNotch) this.zoomAround(this.pixel(wheel), -Math.sign(turned));
  }

  /** The place under the pointer stays where it is. */
  private zoomAround(at: Pixel, levels: number): void {
    const { camera } = this.map;
    const zoom = Math.min(Math.max(this.map.getZoom() + levels, minZoom), maxZoom);
    this.map.look(camera.centreFor(camera.fromWindow(at), at, zoom), zoom);
  }

  private hover(mouse: MouseEvent): void {
    const receiver = mouse.type === 'mouseleave' ? undefined : this.receiver(mouse);
    if (receiver === this.hovered) return;
    if (this.hovered) this.send('mouseout', mouse, this.hovered);
    if (receiver) this.send('mouseover', mouse, receiver);
    this.hovered = receiver;
  }

  private send(name: string, source: MouseEvent, receiver = this.receiver(source)): void {
    event.trigger(receiver, name, {
      latLng: this.map.positionAt(this.pixel(source)),
      domEvent: source,
      stop: () => source.stopPropagation(),
    });
  }

  private receiver({ target }: MouseEvent): object {
    const { root } = this.map.window;
    for (
      let element = target as Element | null;
      element && element !== root;
      element = element.parentElement
    ) {
      const receiver = receivers.get(element);
      if (receiver) return receiver;
    }
    return this.map;
  }

  private pixel({ clientX, clientY }: MouseEvent): Pixel {
    const { left, top } = this.map.window.root.getBoundingClientRect();
    return { x: clientX - left, y: clientY - top };
  }
}
