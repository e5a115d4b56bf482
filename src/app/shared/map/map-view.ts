import {
  DestroyRef,
  Directive,
  ElementRef,
  inject,
  Input,
  NgZone,
  output,
  signal,
  ViewChild,
  type AfterViewInit,
  type OnInit,
  type OutputEmitterRef,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ENVIRONMENT } from '@app/core/environment';
import { DarkModeService } from '@app/shared/ui/dark-mode.service';
import { filter, interval, take } from 'rxjs';
import { fitWhenVisible } from './fit-when-visible';
import { areMapsLoaded, loadMaps } from './map-api';
import { MapStyleConstants } from './map-styles';
import { MapService, type MapLocation } from './map.service';

/** What the map shows after it has moved: its zoom, its south-west and its north-east corner. */
export interface MapChange {
  zoom: number;
  minLat: number;
  minLong: number;
  maxLat: number;
  maxLong: number;
}

const mapTypes: Partial<Record<string, string>> = {
  SATELLITE: 'satellite',
  HYBRID: 'hybrid',
  ROADMAP: 'roadmap',
};

/** The map itself: how it is made, what it shows, and the queue of what waits for it. */
@Directive()
export abstract class MapView implements OnInit, AfterViewInit {
  /** Laid over the options with which the map is made. */
  @Input() customOptions: google.maps.MapOptions = {};
  /** The zoom at the start. Afterwards the map writes its own zoom in here. */
  @Input() zoom = 11;
  /** Whether the map follows the app's dark mode. Screens that switch the styles themselves say no. */
  @Input() darkmodeEventFlg = true;
  @Input() lightStyle = MapStyleConstants.defaultStyle;
  @Input() darkStyle = MapStyleConstants.defaultStyleDm;

  readonly mapClicked = output<{ latitude: number; longitude: number }>();
  readonly mapChanged = output<MapChange>();
  readonly initMapEvent = output();
  readonly mapCenterChangeEvent = output();
  readonly dragendEventEmitter = output();

  /** There from the start when the map service is loaded already; else `execute` waits for it. */
  map!: google.maps.Map;

  protected readonly mapService = inject(MapService);
  protected readonly destroyRef = inject(DestroyRef);
  /** Whether the map service could not be reached. */
  protected readonly hasFailed = signal(false);
  private readonly environment = inject(ENVIRONMENT);
  private readonly darkModeService = inject(DarkModeService);
  private readonly zone = inject(NgZone);
  private waiting: (() => void)[] = [];
  private isViewReady = false;
  private centerPosition?: MapLocation;

  @ViewChild('mapElement', { static: true })
  private readonly mapHolder!: ElementRef<HTMLElement>;

  /** Holds the map. Screens resize the map by its height. */
  get mapElement(): HTMLElement {
    return this.mapHolder.nativeElement;
  }

  ngOnInit(): void {
    // Links on the map would replace the app by another page.
    this.mapElement.addEventListener('click', (click) => this.openLink(click), { capture: true });
    this.destroyRef.onDestroy(() => {
      if (this.map) google.maps.event.clearInstanceListeners(this.map);
    });
    if (areMapsLoaded()) this.createMap();
    else void this.load();
  }

  ngAfterViewInit(): void {
    this.isViewReady = true;
    if (this.map) this.start();
  }

  /** Runs the function now when the map exists, else in its turn as soon as it does. */
  execute(run: () => void): void {
    if (this.map && this.isViewReady) run();
    else this.waiting.push(run);
  }

  /** The same for what needs the map's bounds, which it has only after its first rest. */
  executeWithBounds(run: () => void): void {
    this.execute(() => this.mapService.execute(this.map, () => this.inZone(run)));
  }

  /** The centre's two members are functions. Needs the bounds. */
  getState() {
    const { east, west, north, south } = this.map.getBounds()!.toJSON();
    const center = this.map.getCenter()!;
    return {
      east,
      west,
      north,
      south,
      center: { latitude: () => center.lat(), longitude: () => center.lng() },
      zoom: this.map.getZoom()!,
    };
  }

  move(position: google.maps.LatLng | google.maps.LatLngLiteral, zoom: number): void {
    this.execute(() => {
      this.map.panTo(position);
      this.map.setZoom(zoom);
    });
  }

  setZoom(zoom: number): void {
    this.execute(() => this.map.setZoom(zoom));
  }

  upZoom(): void {
    this.execute(() => this.map.setZoom(this.map.getZoom()! + 1));
  }

  downZoom(): void {
    this.execute(() => this.map.setZoom(this.map.getZoom()! - 1));
  }

  setOptions(options: google.maps.MapOptions): void {
    this.execute(() => this.map.setOptions(options));
  }

  changeMapType(type: string): void {
    const id = mapTypes[type];
    if (id) this.changeSetMapTypeId(id);
  }

  changeSetMapTypeId(id: string): void {
    this.execute(() => this.map.setMapTypeId(id));
  }

  setFitBound(
    bounds: google.maps.LatLngBounds | google.maps.LatLngBoundsLiteral,
    margins: google.maps.Padding = { top: 0, right: 0, bottom: 0, left: 0 },
  ): void {
    this.executeWithBounds(() => fitWhenVisible(this.map, bounds, margins));
  }

  addControl(element: HTMLElement, position?: google.maps.ControlPosition): void {
    this.execute(() =>
      this.map.controls[position ?? google.maps.ControlPosition.RIGHT_TOP].push(element),
    );
  }

  setMapCenter(location: MapLocation): void {
    this.execute(() => {
      this.centerPosition = location;
      this.map.setCenter(this.mapService.toLatLng(location));
      this.emitBoundsChangedEvent();
    });
  }

  /** The position last given to `setMapCenter`. */
  getCenter(): MapLocation | undefined {
    return this.centerPosition;
  }

  /** Where the map's middle is now. */
  officialGetCenter(): google.maps.LatLngLiteral {
    return this.map.getCenter()!.toJSON();
  }

  /** Reports what the map shows without waiting for a move. */
  getScreenLatLng(): void {
    this.executeWithBounds(() => this.reportView());
  }

  addMapCenterChangeEventListner(): void {
    this.execute(() => this.forward('center_changed', this.mapCenterChangeEvent));
  }

  addDragendEventListener(): void {
    this.execute(() => this.forward('dragend', this.dragendEventEmitter));
  }

  protected async load(): Promise<void> {
    this.hasFailed.set(false);
    try {
      await loadMaps(this.environment);
    } catch {
      this.hasFailed.set(true);
      return;
    }
    if (this.destroyRef.destroyed) return;
    this.createMap();
    if (this.isViewReady) this.start();
  }

  /** For all that answers the map: it calls from outside Angular's zone, and sometimes too late. */
  protected inZone(run: () => void): void {
    if (!this.destroyRef.destroyed) this.zone.run(run);
  }

  protected emit<T>(event: OutputEmitterRef<T>, value: T): void {
    this.inZone(() => event.emit(value));
  }

  protected reportClicksOn(target: google.maps.MVCObject): void {
    google.maps.event.addListener(target, 'click', ({ latLng }: google.maps.MapMouseEvent) =>
      this.emit(this.mapClicked, this.mapService.toLocation(latLng)!),
    );
  }

  /** What else has to start with the map. */
  protected start(): void {
    this.reportClicksOn(this.map);
    this.map.addListener('dragstart', () => this.emitBoundsChangedEvent());
    this.map.addListener('zoom_changed', () => this.emitBoundsChangedEvent());
    const waiting = this.waiting;
    this.waiting = [];
    this.inZone(() => waiting.forEach((run) => run()));
    this.emitBoundsChangedEvent();
  }

  private createMap(): void {
    // A map fires many events a second, and most of them change nothing on the screen.
    this.map = this.zone.runOutsideAngular(
      () =>
        new google.maps.Map(this.mapElement, {
          zoom: this.zoom,
          center: { lat: 0, lng: 0 },
          rotateControl: false,
          mapTypeControl: false,
          fullscreenControl: false,
          zoomControl: false,
          streetViewControl: false,
          scaleControl: true,
          clickableIcons: false,
          keyboardShortcuts: false,
          styles: this.lightStyle,
          ...this.customOptions,
        }),
    );
    if (this.darkmodeEventFlg) this.darkModeStyleChangeEvent();
    this.zone.runOutsideAngular(() => {
      const poll = setInterval(() => {
        if (!this.mapElement.hasChildNodes()) return;
        clearInterval(poll);
        this.emit(this.initMapEvent, undefined);
      });
      this.destroyRef.onDestroy(() => clearInterval(poll));
    });
  }

  private darkModeStyleChangeEvent(): void {
    this.darkModeService
      .getDarkModeFlag()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((isDark) =>
        this.map.setOptions({ styles: isDark ? this.darkStyle : this.lightStyle }),
      );
  }

  /** Reports the view once the map has come to rest and knows its bounds. */
  private emitBoundsChangedEvent(): void {
    google.maps.event.addListenerOnce(this.map, 'idle', () =>
      interval(500)
        .pipe(
          filter(() => this.mapService.isMapLoaded(this.map)),
          take(1),
          takeUntilDestroyed(this.destroyRef),
        )
        .subscribe(() => this.reportView()),
    );
  }

  private reportView(): void {
    const { east, west, north, south, zoom } = this.getState();
    this.zoom = zoom;
    this.emit(this.mapChanged, {
      zoom,
      minLat: south,
      minLong: west,
      maxLat: north,
      maxLong: east,
    });
  }

  private forward(name: string, event: OutputEmitterRef<void>): void {
    this.map.addListener(name, () => this.emit(event, undefined));
  }

  private openLink(click: Event): void {
    const link = (click.target as Element).closest('a');
    if (!link) return;
    click.preventDefault();
    click.stopPropagation();
    showHelp(link.href);
  }
}
