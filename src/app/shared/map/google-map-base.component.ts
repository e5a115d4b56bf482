import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  model,
  NgZone,
  output,
  type OutputEmitterRef,
  signal,
  ViewChild,
  ViewEncapsulation,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ENVIRONMENT } from '@app/core/environment';
import { DarkModeService } from '@app/shared/ui/dark-mode.service';
import { MapService } from './map.service';
import { areMapsLoaded, loadMaps } from './map-api';
import { MapAreas } from './map-areas';
import { MapClusters } from './map-clusters';
import { MapMarkers, type MarkerRecord } from './map-markers';
import { MapRoutes } from './map-routes';
import { MapStyleConstants } from './map-styles';
import { type DrawnArea, MapTracing } from './map-tracing';
import { type MapChange, MapView } from './map-view';
import type { Cluster } from './marker-cluster';

/**
 * The one map on which every map screen stands. It makes the map as soon as its service is there, and
 * keeps in order what waits for it. What can be done with the map stands in its parts.
 */
@Component({
  selector: 'app-google-map-base',
  templateUrl: './google-map-base.component.html',
  styleUrl: './google-map-base.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
  // The map builds its clusters and popups outside the template.
  encapsulation: ViewEncapsulation.None,
})
export class GoogleMapBaseComponent implements AfterViewInit {
  /** Laid over the options with which the map is made. */
  readonly customOptions = input<google.maps.MapOptions>({});
  /** The zoom at the start. Afterwards the map writes its own zoom in here. */
  readonly zoom = model(11);
  /** Whether the map follows the app's dark mode. Screens that switch the styles themselves say no. */
  readonly darkmodeEventFlg = input(true);
  readonly lightStyle = input(MapStyleConstants.defaultStyle);
  readonly darkStyle = input(MapStyleConstants.defaultStyleDm);

  /** The map has drawn itself for the first time. */
  readonly initMapEvent = output();
  readonly mapClicked = output<{ latitude: number; longitude: number }>();
  readonly mapChanged = output<MapChange>();
  readonly mapCenterChangeEvent = output();
  readonly dragendEventEmitter = output();
  readonly secondaryMarkerTapped = output<MarkerRecord>();
  readonly mapClusterClick = output<{ cluster: Cluster }>();
  readonly traceEnd = output<{ geometryList: readonly DrawnArea[] }>();

  /** There from the start when the map service is loaded already; else `execute` waits for it. */
  map!: google.maps.Map;

  /** Whether the map service could not be reached. */
  protected readonly hasFailed = signal(false);
  private readonly environment = inject(ENVIRONMENT);
  private readonly darkModeService = inject(DarkModeService);
  private readonly mapService = inject(MapService);
  private readonly zone = inject(NgZone);
  private readonly destroyRef = inject(DestroyRef);
  private waiting: ((map: google.maps.Map) => void)[] = [];

  // Made last: some have a first wish for the map, which then comes before those of the screen.
  readonly view = new MapView(this);
  readonly markers = new MapMarkers(this);
  readonly clusters = new MapClusters(this);
  readonly areas = new MapAreas(this);
  readonly tracing = new MapTracing(this);
  readonly routes = new MapRoutes(this);

  @ViewChild('mapElement', { static: true })
  private readonly mapHolder!: ElementRef<HTMLElement>;

  /** Holds the map. Screens resize the map by its height. */
  get mapElement(): HTMLElement {
    return this.mapHolder.nativeElement;
  }

  ngAfterViewInit(): void {
    // Links on the map would replace the app by another page.
    this.mapElement.addEventListener('click', openLink, { capture: true });
    this.destroyRef.onDestroy(() => {
      if (this.map) google.maps.event.clearInstanceListeners(this.map);
    });
    if (areMapsLoaded()) this.createMap();
    else void this.load();
  }

  /** Runs the function now when the map exists, else in its turn as soon as it does. */
  execute(run: (map: google.maps.Map) => void): void {
    if (this.map) run(this.map);
    else this.waiting.push(run);
  }

  /** The same for what needs the map's bounds, which it has only after its first rest. */
  executeWithBounds(run: () => void): void {
    this.execute((map) => this.mapService.execute(map, () => this.inZone(run)));
  }

  /** For all that answers the map: it calls from outside Angular's zone, and sometimes too late. */
  inZone(run: () => void): void {
    if (!this.destroyRef.destroyed) this.zone.run(run);
  }

  emit<T>(event: OutputEmitterRef<T>, value: T): void {
    this.inZone(() => event.emit(value));
  }

  protected async load(): Promise<void> {
    this.hasFailed.set(false);
    try {
      await loadMaps(this.environment);
    } catch {
      this.hasFailed.set(true);
      return;
    }
    if (!this.destroyRef.destroyed) this.createMap();
  }

  private createMap(): void {
    // A map fires many events a second, and most of them change nothing on the screen.
    this.map = this.zone.runOutsideAngular(
      () =>
        new google.maps.Map(this.mapElement, {
          zoom: this.zoom(),
          center: { lat: 0, lng: 0 },
          disableDefaultUI: true,
          scaleControl: true,
          clickableIcons: false,
          keyboardShortcuts: false,
          styles: this.lightStyle(),
          ...this.customOptions(),
        }),
    );
    if (this.darkmodeEventFlg()) this.darkModeStyleChangeEvent();
    this.zone.runOutsideAngular(() => {
      const poll = setInterval(() => {
        if (!this.mapElement.hasChildNodes()) return;
        clearInterval(poll);
        this.emit(this.initMapEvent, undefined);
      });
      this.destroyRef.onDestroy(() => clearInterval(poll));
    });
    const { waiting } = this;
    this.waiting = [];
    this.inZone(() => waiting.forEach((run) => run(this.map)));
  }

  private darkModeStyleChangeEvent(): void {
    this.darkModeService
      .getDarkModeFlag()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((isDark) =>
        this.map.setOptions({ styles: isDark ? this.darkStyle() : this.lightStyle() }),
      );
  }
}

const openLink = (click: Event): void => {
  const link = (click.target as Element).closest('a');
  if (!link) return;
  click.preventDefault();
  click.stopPropagation();
  showHelp(link.href);
};
