/* eslint-disable @typescript-eslint/no-explicit-any -- handlers take whatever their event carries */
type Handler = (...details: any[]) => void;

class Listener implements google.maps.MapsEventListener {
  constructor(
    readonly instance: object,
    readonly name: string,
    readonly handler: Handler,
  ) {}

  /**
   * Compares by identity, so of one handler added twice only this registration goes. A second
   * call, or one after the object's listeners were cleared, has no effect.
   */
  remove(): void {
    const all = listeners.get(this.instance);
    all?.set(
      this.name,
      (all.get(this.name) ?? []).filter((listener) => listener !== this),
    );
  }
}

/** Listeners live beside their objects, so that events work on any object at all. */
const listeners = new WeakMap<object, Map<string, Listener[]>>();

const listenersOf = (instance: object, name: string) => listeners.get(instance)?.get(name) ?? [];

const addListener = (instance: object, name: string, handler: any): Listener => {
  const listener = new Listener(instance, name, handler);
  const all = listeners.get(instance) ?? new Map<string, Listener[]>();
  // A change stores a new array rather than altering the old one, so a trigger under way walks a
  // fixed list: a handler added meanwhile first runs at the next trigger.
  listeners.set(instance, all.set(name, [...listenersOf(instance, name), listener]));
  return listener;
};

export const event = {
  addListener,
  addListenerOnce(instance: object, name: string, handler: any): Listener {
    // Removal comes before the call, so a handler that raises the same event again isn't run a
    // second time.
    const listener = addListener(instance, name, (...details: any[]) => {
      listener.remove();
      handler(...details);
    });
    return listener;
  },
  removeListener: (listener: google.maps.MapsEventListener) => listener.remove(),
  clearListeners: (instance: object, name: string) => void listeners.get(instance)?.delete(name),
  clearInstanceListeners: (instance: object) => void listeners.delete(instance),
  hasListeners: (instance: object, name: string) => listenersOf(instance, name).length > 0,
  // Runs the handlers in the order they were added, before it returns; one that throws keeps the
  // later ones from running.
  trigger(instance: object, name: string, ...details: any[]): void {
    for (const listener of listenersOf(instance, name)) {
      // A handler may have removed one that would come after it.
      if (listenersOf(instance, name).includes(listener)) listener.handler(...details);
    }
  },
};

export class MVCObject {
  addListener(name: string, handler: any): google.maps.MapsEventListener {
    return addListener(this, name, handler);
  }
}

/** A list that tells its shape when it has grown. */
export class MVCArray<T = any> extends MVCObject {
  private readonly items: T[];

  constructor(items?: T[] | null) {
    super();
    // A copy, so later changes to the caller's array don't reach this list.
    this.items = [...(items ?? [])];
  }

  /**
   * Hands out the live array: a push straight into it changes the list but raises no insert_at.
   */
  getArray(): T[] {
    return this.items;
  }

  getAt(index: number): T {
    return this.items[index];
  }

  getLength(): number {
    return this.items.length;
  }

  forEach(callback: (item: T, index: number) => void): void {
    this.items.forEach(callback);
  }

  push(item: T): number {
    const length = this.items.push(item);
    event.trigger(this, 'insert_at', length - 1);
    return length;
  }
}
