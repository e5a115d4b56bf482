import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  input,
  type OnInit,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { AppType } from '@app/core/model/app-type';
import type { PlaceRecord } from '@app/core/model/search-plan';
import { GoogleMapBaseComponent } from '@app/shared/map/google-map-base.component';
import { PlaceService } from '../place.service';

/** How long the user's tap waits for the address of a place that was moved just before. */
const patience = 2000;

/** Degrees, about a hand's breadth. The map service doesn't keep a position to the last digit. */
const leastMove = 1e-6;

/** A place under a pin, which stays in the middle of the map while the user moves the map. */
@Component({
  selector: 'part-goal-location-setting',
  imports: [GoogleMapBaseComponent, IonButton, IonIcon],
  templateUrl: './part-goal-location-setting.component.html',
  styleUrl: './part-goal-location-setting.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PartGoalLocationSettingComponent implements OnInit, AfterViewInit {
  private readonly places = inject(PlaceService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly mapBase = viewChild.required(GoogleMapBaseComponent);

  readonly initialPlace = input.required<PlaceRecord>();
  readonly initialZoom = input.required<number>();
  readonly sendButtonText = input('目的地として設定する');

  /** The user wants to look for another place. */
  readonly goGoalSelectEmitter = output();
  /** The place as the user has confirmed it. */
  readonly goTrafficMenuEmitter = output<PlaceRecord>();

  /** A copy, replaced by each move: the record that was handed in stays as it is. */
  protected readonly place = signal<PlaceRecord | null>(null);
  protected readonly isConfirming = signal(false);
  private readonly mapIconUrl =
    appType === AppType.Student
      ? 'assets/common/img/bukken-detail/icon_school.svg'
      : 'assets/common/img/common-parts/part-goal-location-setting/icon_marker.svg';
  /** Where the map's middle was when the place took its position from it. */
  private middle?: google.maps.LatLngLiteral;
  private address: Promise<void> = Promise.resolve();

  ngOnInit(): void {
    this.place.set({ ...this.initialPlace() });
  }

  ngAfterViewInit(): void {
    this.mapBase().view.addMapCenterChangeEventListner();
    this.initializeMap();
  }

  protected initializeMap(): void {
    const { LAT: latitude, LON: longitude } = this.initialPlace();
    this.place.set({ ...this.initialPlace() });
    this.middle = { lat: Number(latitude), lng: Number(longitude) };
    // At once: on a slow way back the middle would pass for the user's own move.
    this.mapBase().view.setMapCenter({ latitude, longitude });
    this.mapBase().view.setCenter({ latitude, longitude, icon: this.mapIconUrl });
    this.mapBase().view.setZoom(this.initialZoom());
  }

  protected moveIcon(): void {
    this.mapBase().view.updateCenterMarker(this.mapBase().view.officialGetCenter());
  }

  /** A map that was flung comes to rest only after the finger has left it, and fingers also zoom. */
  protected moveGoaltoMapCenter(): void {
    const place = this.place();
    // Before there is a map nothing has moved.
    if (!place || !this.middle || !this.mapBase().map) return;
    const { lat, lng } = this.mapBase().view.officialGetCenter();
    const way = Math.max(Math.abs(lat - this.middle.lat), Math.abs(lng - this.middle.lng));
    if (way < leastMove) return;
    this.middle = { lat, lng };
    const moved = { ...place, LAT: String(lat), LON: String(lng) };
    this.place.set(moved);
    this.address = this.findAddress(moved);
  }

  protected async confirm(): Promise<void> {
    if (this.isConfirming()) return;
    this.isConfirming.set(true);
    this.moveGoaltoMapCenter();
    await Promise.race([this.address, new Promise((resolve) => setTimeout(resolve, patience))]);
    this.isConfirming.set(false);
    const place = this.place();
    if (place && !this.destroyRef.destroyed) this.goTrafficMenuEmitter.emit({ ...place });
  }

  /** The place may have moved on by the time the answer comes. */
  private async findAddress(moved: PlaceRecord): Promise<void> {
    const found = { ...moved };
    if (!(await this.places.setAddressFromLatLon(found))) return;
    this.places.setPrefectureFromAddress(found);
    if (this.place() === moved) this.place.set(found);
  }
}
