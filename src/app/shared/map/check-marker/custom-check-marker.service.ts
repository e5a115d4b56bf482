import {
  ApplicationRef,
  createComponent,
  inject,
  Injectable,
  Injector,
  NgZone,
  type OnDestroy,
  type Type,
} from '@angular/core';
import { BehaviorSubject, debounceTime, filter, groupBy, mergeMap, share, Subject } from 'rxjs';
import { createOverlay, type OverlayHooks } from '../overlay';
import { takeTaps } from '../take-taps';
import type { CheckMarker } from './check-marker';
import {
  CheckChangeNotifier,
  type CheckMarkerConfig,
  type CheckMarkerItem,
  FilterStates,
} from './check-marker-item';

/**
 * Where places are close, their boxes overlap. Those to the south and west lie in front, which keeps
 * the names above the boxes and the ticks at their right end in view.
 */
const byDepth = (a: CheckMarkerItem, b: CheckMarkerItem) => b.lat - a.lat || b.lng - a.lng;

/** Nobody wants to see only what is ticked when nothing is: "Selected" then gives way to "All". */
class Filter extends BehaviorSubject<FilterStates> {
  constructor(private readonly hasOnlyUnchecked: () => boolean) {
    super(FilterStates.All);
  }

  override next(state: FilterStates): void {
    super.next(this.hasOnlyUnchecked() ? FilterStates.All : state);
  }
}

/** The places by what makes them one: a city may be listed in two districts. */
const byKey = (items: CheckMarkerItem[]) => {
  const known = new Map<string, CheckMarkerItem>();
  for (const item of items) if (!known.has(keyOf(item))) known.set(keyOf(item), item);
  return known;
};

const keyOf = ({ config }: CheckMarkerItem) => `${config.type} ${config.code}`;

/**
 * Tick boxes for places, drawn right on the map. Each screen with such a layer provides its own, and
 * with the screen the boxes go.
 */
@Injectable()
export class CustomCheckMarkerService implements OverlayHooks, OnDestroy {
  private readonly application = inject(ApplicationRef);
  private readonly injector = inject(Injector);
  private readonly zone = inject(NgZone);
  private readonly taps = new Subject<Pick<CheckMarkerConfig, 'code' | 'checked'>>();

  /** The user's ticks; of a quick burst on one box only the last. */
  readonly changes$ = this.taps.pipe(
    groupBy(({ code }) => code),
    mergeMap((ticks) => ticks.pipe(debounceTime(100))),
    share(),
  );
  readonly filter$ = new Filter(() => this.hasOnlyUnchecked);

  private overlay?: google.maps.OverlayView;
  private component!: Type<CheckMarker>;
  private items: CheckMarkerItem[] = [];
  private isUncheckedShown = true;

  constructor() {
    this.changes$.pipe(filter(({ checked }) => !checked)).subscribe(() => this.filterCheck());
    this.filter$.subscribe((state) => (this.displayUnchecked = state === FilterStates.All));
  }

  /** Whether places without a tick are shown. */
  set displayUnchecked(shown: boolean) {
    this.isUncheckedShown = shown;
    this.refresh(this.items);
  }

  init(
    component: Type<CheckMarker>,
    map: google.maps.Map,
    items: CheckMarkerItem[],
    state: FilterStates = FilterStates.All,
  ): void {
    // The map takes the layer down only after the new list is in place.
    this.onRemove();
    this.component = component;
    this.items = [...byKey(items).values()];
    this.overlay ??= createOverlay(this);
    // A map that has the layer already doesn't add it again.
    if (this.overlay.getMap() === map) this.onAdd();
    else this.overlay.setMap(map);
    this.filter$.next(state);
  }

  setMap(map: google.maps.Map | null): void {
    this.overlay?.setMap(map);
  }

  getComponentRef(): CheckMarkerItem[] {
    return this.items;
  }

  /** Follows a new list of places. Boxes that stay are never made anew. */
  refresh(items: CheckMarkerItem[]): void {
    const given = byKey(items);
    const kept = this.items.filter((item) => given.has(keyOf(item)));
    this.items.filter((item) => !kept.includes(item)).forEach((item) => this.removeItem(item));
    const known = new Set(kept.map(keyOf));
    const added = [...given.values()].filter((item) => !known.has(keyOf(item)));
    this.items = [...kept, ...added];
    kept.forEach((item) => this.setConfig(item, given.get(keyOf(item))!.config ?? item.config));
    added.forEach((item) => this.addItem(item));
    this.filterCheck();
  }

  /** Sets the tick of a place's box, whatever the user has made of it. */
  checkedChange(code: string, checked: boolean): void {
    const item = this.find(code);
    if (!item) return;
    item.ref!.instance.onChange(checked);
    item.ref!.changeDetectorRef.detectChanges();
    item.config.checked = checked;
    if (!checked) this.filterCheck();
  }

  /** The same for a place that was chosen elsewhere: from now on its box shows at every zoom. */
  forceChange(code: string, checked: boolean): void {
    const item = this.find(code);
    if (!item) return;
    this.setConfig(item, { ...item.config, checked, hidden: false });
    this.filterCheck();
  }

  /** Lets the filter look at the ticks again. */
  filterCheck(): void {
    if (this.filter$.value === FilterStates.Selected && this.hasOnlyUnchecked) {
      this.filter$.next(FilterStates.All);
    }
  }

  getConfig(config: CheckMarkerConfig): CheckMarkerConfig {
    return { ...config, filtered: !config.checked && !this.isUncheckedShown };
  }

  onAdd(items = this.items): void {
    this.items = items;
    // The map calls from outside Angular's zone, where the boxes' taps would go unnoticed. Entered once
    // for all of them: with each way out of the zone the whole app is checked.
    this.zone.run(() => items.forEach((item) => this.addItem(item)));
  }

  onRemove(): void {
    this.items.forEach((item) => this.removeItem(item));
  }

  draw(): void {
    this.items.forEach((item) => this.place(item));
  }

  ngOnDestroy(): void {
    this.onRemove();
    this.items = [];
    this.setMap(null);
  }

  private get hasOnlyUnchecked(): boolean {
    return this.items.length > 0 && !this.items.some(({ config }) => config.checked);
  }

  private find(code: string): CheckMarkerItem | undefined {
    return this.items.find(({ ref, config }) => ref && config.code === code);
  }

  /** Before the map has added the layer, places wait in the list for their boxes. */
  private addItem(item: CheckMarkerItem): void {
    const panes = this.overlay?.getPanes();
    if (!panes || item.ref) return;
    const notifier = new CheckChangeNotifier();
    const ref = createComponent(this.component, {
      environmentInjector: this.application.injector,
      elementInjector: Injector.create({
        parent: this.injector,
        providers: [{ provide: CheckChangeNotifier, useValue: notifier }],
      }),
    });
    const taps = notifier.checkChanged.subscribe((checked) =>
      this.taps.next({ code: item.config.code, checked }),
    );
    ref.onDestroy(() => taps.unsubscribe());
    item.ref = ref;
    item.el = ref.location.nativeElement as HTMLElement;
    item.el.style.position = 'absolute';
    takeTaps(item.el);
    const [next] = this.items.filter((other) => other.el && byDepth(item, other) < 0).sort(byDepth);
    panes.overlayMouseTarget.insertBefore(item.el, next?.el ?? null);
    this.application.attachView(ref.hostView);
    this.setConfig(item, item.config);
    this.place(item);
  }

  private removeItem(item: CheckMarkerItem): void {
    item.ref?.destroy();
    item.el?.remove();
    item.ref = item.el = undefined;
  }

  private setConfig(item: CheckMarkerItem, config: CheckMarkerConfig): void {
    item.config = this.getConfig(config);
    if (!item.ref || !item.el) return;
    item.el.style.visibility = item.config.filtered ? 'hidden' : 'visible';
    item.ref.setInput('config', item.config);
    item.ref.changeDetectorRef.detectChanges();
  }

  private place({ lat, lng, el }: CheckMarkerItem): void {
    if (!el) return;
    const position = new google.maps.LatLng(lat, lng);
    const { x, y } = this.overlay!.getProjection().fromLatLngToDivPixel(position)!;
    el.style.left = `${x}px`;
    el.style.top = `${y}px`;
  }
}
