import {
  DestroyRef,
  Directive,
  ElementRef,
  inject,
  NgZone,
  output,
  signal,
  ViewChild,
  type AfterViewInit,
  type OnInit,
  type OutputEmitterRef,
  input,
  model,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ENVIRONMENT } from '@app/core/environment';
import { DarkModeService } from '@app/shared/ui/dark-mode.service';
import { areMapsLoaded, loadMaps } from './map-api';
import { MapStyleConstants } from './map-styles';
import { MapService } from './map.service';

/** Makes the map as soon as its service is there, and keeps in order what waits for it. */
@Directive()
export abstract class MapFrame implements OnInit, AfterViewInit {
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

  /** What has to start with the map, before what waits for it. */
  protected start(): void {
    const waiting = this.waiting;
    this.waiting = [];
    this.inZone(() => waiting.forEach((run) => run()));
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
  }

  private darkModeStyleChangeEvent(): void {
    this.darkModeService
      .getDarkModeFlag()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((isDark) =>
        this.map.setOptions({ styles: isDark ? this.darkStyle() : this.lightStyle() }),
      );
  }

  private openLink(click: Event): void {
    const link = (click.target as Element).closest('a');
    if (!link) return;
    click.preventDefault();
    click.stopPropagation();
    showHelp(link.href);
  }
}
