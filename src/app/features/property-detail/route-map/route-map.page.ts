/*
 * Shows the way from a property to a goal on a full map. Once the map is ready, the property is
 * located, both pins are set and the route is drawn; the button repeats only the drawing. The type
 * of transport decides who finds the way: the app's service for bicycles and mopeds, Google for
 * the rest, and nobody for 'eki'. Answers can come late, so each drawing first cancels or outdates
 * the one before it, and nothing is drawn after the page has gone.
 */
import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  viewChild,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { type Subscription, takeUntil } from 'rxjs';
import { GetRouteInfoService, type RouteRequest } from '@app/core/api/surroundings.service';
import { ConductorTypeConstants } from '@app/core/constants/common';
import { MapConstants } from '@app/core/constants/maps';
import type { TransportType } from '@app/core/model/search-plan';
import { textOfPosition } from '@app/core/position';
import { BaseComponent } from '@app/navigation/base.component';
import { PageParams } from '@app/navigation/page-params';
import { findRoute } from '@app/shared/map/find-route';
import { GoogleMapBaseComponent } from '@app/shared/map/google-map-base.component';
import { topmost } from '@app/shared/map/map-markers';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { PartMapDisclaimerComponent } from '@app/shared/ui/parts/map-disclaimer.component';
import { injectGuarded } from '@app/state/effects';
import { findRoom } from '../access/find-room';
import { BukkenDetailSelectors } from '../bukken-detail/bukken-detail.selectors';
import { RouteDrawing } from './route-drawing';

const images = 'assets/common/img/common-parts';
/**
 * The keys double as the ids of the markers; `showTime` hangs its window on 'start'.
 */
const pins = {
  start: `${images}/part-map-disclamer/icon_pin_home.svg`,
  goal: `${images}/bukken-list/icon_goal_marker.svg`,
};

/** The way from a property to a goal of the plan. */
@Component({
  selector: '[route-map]',
  imports: [
    GoogleMapBaseComponent,
    IonButton,
    IonContent,
    IonHeader,
    IonIcon,
    PartHeaderComponent,
    PartMapDisclaimerComponent,
  ],
  template: `
    <ion-header><part-header title="ルート表示" [showModalBackButton]="true" /></ion-header>
    <ion-content class="wide" [scrollY]="false">
      <div class="screen">
        <div class="map">
          <app-google-map-base [zoom]="zoom" />
          <div class="over">
            <ion-button size="small" fill="outline" (click)="reshowInitiallMap()">
              <ion-icon slot="start" name="refresh" />最初の位置
            </ion-button>
          </div>
        </div>
        <part-map-disclaimer [iconUrl]="homeUrl" />
      </div>
    </ion-content>
  `,
  styleUrl: '../map-page.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RouteMapComponent extends BaseComponent implements AfterViewInit {
  readonly params: PageParams<{
    /** Of the detail page whose property is the start. */
    stackId: string;
    /**
     * Text, turned into numbers for `goal`.
     */
    goalLat: string;
    goalLon: string;
    type: TransportType;
  }> = inject(PageParams);
  private readonly store = inject(Store);
  private readonly routes = inject(GetRouteInfoService);
  private readonly findRoute = injectGuarded()((request: RouteRequest) =>
    this.routes.callGetRouteInfoService(request),
  );
  /**
   * Asked after each `await`, since a promise cannot be cancelled as a subscription can.
   */
  private readonly destroyRef = inject(DestroyRef);
  private readonly map = viewChild.required(GoogleMapBaseComponent);

  protected readonly zoom = MapConstants.zoom.DEFAULT;
  protected readonly homeUrl = pins.start;
  private readonly room = this.store.selectSignal(
    BukkenDetailSelectors.getBukkenDetailInfo({ id: this.params.data.stackId }),
  );
  private readonly goal = {
    lat: Number(this.params.data.goalLat),
    lng: Number(this.params.data.goalLon),
  };
  /**
   * Set once the property is located. Until then the button does nothing.
   */
  private start?: google.maps.LatLngLiteral;
  /**
   * Made only after the view exists, because it needs the map's component.
   */
  private drawing!: RouteDrawing;
  /** Tells an answer that a later drawing has overtaken. */
  private drawings = 0;
  /**
   * The running request to the app's own service, if there is one.
   */
  private wait?: Subscription;

  ngAfterViewInit(): void {
    this.drawing = new RouteDrawing(this.map());
    this.map().execute(() => void this.showInitiallMap());
  }

  protected reshowInitiallMap(): void {
    if (this.start) void this.drawRouteLine(this.start);
  }

  private async showInitiallMap(): Promise<void> {
    const room = this.room();
    const start = room && (await findRoom(room));
    // Ends here if the property is not in the store, if its place is not found, or if the page was
    // left during the search.
    if (!start || this.destroyRef.destroyed) return;
    this.start = start;
    this.map().view.setMapCenter({ latitude: start.lat, longitude: start.lng });
    // Must come before the drawing: the window with the time opens above the 'start' marker. The
    // pins are added just this once, as redrawing does not remove them.
    this.createStartToGoalIcon(start);
    void this.drawRouteLine(start);
  }

  private createStartToGoalIcon(start: google.maps.LatLngLiteral): void {
    for (const [id, { lat, lng }] of Object.entries({ start, goal: this.goal })) {
      const icon = pins[id as keyof typeof pins];
      const place = { latitude: lat, longitude: lng };
      this.map().markers.addSecondaryMarker({
        id,
        ...place,
        icon,
        zIndex: topmost,
        clickable: false,
      });
    }
  }

  /**
   * Starts a drawing afresh, with the old route gone and both ends in view. For 'eki' it stops
   * there: pins and view, but no line and no time.
   */
  private async drawRouteLine(start: google.maps.LatLngLiteral): Promise<void> {
    const { goal, drawing } = this;
    const { type } = this.params.data;
    // If the button is tapped while drawing 1 waits, `drawings` becomes 2; the answer to 1 then
    // finds 1 !== 2 and is dropped.
    const number = ++this.drawings;
    // Covers the other service, whose answers are not checked by number.
    this.wait?.unsubscribe();
    drawing.remove();
    // Both ends show also when nobody knows the way between them.
    drawing.fit(start, goal);
    if (type === 'bicycle' || type === 'moped') {
      this.askForRoute(start);
    } else if (type !== 'eki') {
      // Every type left at this point other than 'car' is drawn as a walk.
      const mode = google.maps.TravelMode[type === 'car' ? 'DRIVING' : 'WALKING'];
      const route = await findRoute(start, goal, mode);
      // Without a route, the pins and the view set above remain.
      if (!route || number !== this.drawings || this.destroyRef.destroyed) return;
      this.showTime(route.duration, route.distance);
      drawing.drawDirections(route);
    }
  }

  /** The map service knows no ways for bicycles here; the app's own does. */
  private askForRoute(start: google.maps.LatLngLiteral): void {
    const mode = this.routes.convertMode(this.params.data.type);
    // Kept in `wait` so that the next drawing can end it; leaving the page ends it as well.
    this.wait = this.findRoute({
      start: textOfPosition(start),
      goal: textOfPosition(this.goal),
      mode,
    })
      .pipe(takeUntil(this.destroyed$))
      .subscribe((route) => {
        this.showTime(route.TIME, route.DISTANCE);
        this.drawing.drawShape(route);
      });
  }

  private showTime(time: string, distance: string): void {
    const transport = ConductorTypeConstants.conductorType[this.params.data.type];
    // '1.2 km' becomes '（約1.2km）'. An empty distance stays empty, so no bare brackets follow the
    // time.
    const length = distance && `（約${distance.replace(/\s/g, '')}）`;
    // With '5分' and '1.2 km' the text ends in 'で5分（約1.2km）', after the name of the transport.
    const text = `${transport}で${time}${length}`;
    this.drawing.label(text, 'start');
  }
}
