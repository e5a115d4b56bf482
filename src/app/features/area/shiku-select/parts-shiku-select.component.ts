import { DecimalPipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  Input,
  output,
  signal,
  viewChild,
  type AfterViewInit,
  input,
} from '@angular/core';
import { outputFromObservable, takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { CommonConstants } from '@app/core/constants/common';
import { MapConstants } from '@app/core/constants/maps';
import { MessageConstants } from '@app/core/constants/messages';
import type { ShikuCityEntry, ShikuKenEntry } from '@app/core/model/areas';
import { BaseComponent } from '@app/navigation/base.component';
import type { CheckMarkerItem } from '@app/shared/map/check-marker/check-marker-item';
import { CustomCheckMarkerService } from '@app/shared/map/check-marker/custom-check-marker.service';
import { GoogleMapBaseComponent } from '@app/shared/map/google-map-base.component';
import { MapStyleConstants } from '@app/shared/map/map-styles';
import type { MapChange } from '@app/shared/map/map-view';
import { PartsSwipeableButtomSheetComponent } from '@app/shared/ui/bottom-sheet/swipeable-bottom-sheet.component';
import { ModalAlertComponent } from '@app/shared/ui/dialog/alert.modal';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { DotsSpinnerComponent } from '@app/shared/ui/parts/dots-spinner.component';
import { IonCheckbox, IonIcon, IonItem, IonList } from '@ionic/angular';
import { first, Subject, throttleTime, type Observable } from 'rxjs';
import '../icons';
import { citiesOf } from '../shiku/processing-shiku-list.service';
import { PartShikuCheckboxComponent } from './shiku-checkbox.component';

export interface ShikuTick {
  code: string;
  checked: boolean;
}

/** The cities of some prefectures, on a map and in a list over it. A tick on either side is the same. */
@Component({
  selector: 'part-shiku-select',
  imports: [
    DecimalPipe,
    DotsSpinnerComponent,
    GoogleMapBaseComponent,
    IonCheckbox,
    IonIcon,
    IonItem,
    IonList,
    PartsSwipeableButtomSheetComponent,
  ],
  templateUrl: './parts-shiku-select.component.html',
  styleUrl: './parts-shiku-select.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PartsShikuSelectComponent extends BaseComponent implements AfterViewInit {
  private readonly checkMarker = inject(CustomCheckMarkerService);
  private readonly modalService = inject(ModalService);
  private readonly destroyRef = inject(DestroyRef);
  protected readonly mapChange = new Subject<MapChange>();
  private readonly googleMapBaseComponent = viewChild.required(GoogleMapBaseComponent);
  private readonly container = viewChild.required<ElementRef<HTMLElement>>('container');

  /** The cities chosen so far. */
  readonly checkedLength = input(0);
  readonly zoom = input<number>(MapConstants.shikuSelect.initZoom.lv1);
  /** Whether the cities are still on their way. */
  readonly isListLoading = input(false);

  /** A tick that the limit allows, or one taken away. */
  readonly selectShikuEvent = output<ShikuTick>();
  /** What the map shows now, for drawing the boxes. Of a quick row of moves the last one counts. */
  readonly markerDrawEvent = outputFromObservable(
    this.mapChange.pipe(throttleTime(1000, undefined, { leading: true, trailing: true })),
  );

  protected readonly shikuMax = CommonConstants.shikuMax;
  protected readonly mapStyles = MapStyleConstants;
  /** A narrow map has no room for a scale. */
  protected readonly mapOptions = { scaleControl: window.innerWidth >= 360 };
  protected readonly containerHeight = signal(0);
  protected shikuKenList: ShikuKenEntry[] = [];
  /** The prefectures whose rows have been opened, and so have their content. */
  protected readonly isFirstClickList = signal<Readonly<Record<string, boolean>>>({});

  /** An empty list leaves the rows on show. */
  @Input() set createShikuKenList(list: ShikuKenEntry[]) {
    if (!list.length) return;
    this.shikuKenList = list.map((ken) => ({
      ...ken,
      SELECTED: citiesOf(ken).some(({ checked }) => checked),
    }));
    this.expandableKenList(list[0].CD);
  }

  constructor() {
    super();
    this.checkMarker.changes$
      .pipe(takeUntilDestroyed())
      .subscribe(({ code, checked }) => this.selectShikuByCode(code, checked));
  }

  ngAfterViewInit(): void {
    const container = this.container().nativeElement;
    const observer = new ResizeObserver(() => {
      // Covered pages have no size; the sheet keeps its own until they are back.
      if (container.clientHeight) this.containerHeight.set(container.clientHeight);
    });
    observer.observe(container);
    this.destroyRef.onDestroy(() => observer.disconnect());
  }

  setCenter(latitude: number | string, longitude: number | string): void {
    this.googleMapBaseComponent().setCenter({ latitude, longitude });
  }

  /** Shows a city with its neighbours. */
  move(lat: number | string, lon: number | string): void {
    const base = this.googleMapBaseComponent();
    base.move({ lat: Number(lat), lng: Number(lon) }, MapConstants.shikuSelect.selectedZoom);
    // A mere pan isn't reported, and the city would be without its box.
    base.execute(() =>
      google.maps.event.addListenerOnce(base.map, 'idle', () => base.getScreenLatLng()),
    );
  }

  /** Has the boxes drawn for what the map shows already. */
  drawMarkers(): void {
    this.googleMapBaseComponent().getScreenLatLng();
  }

  /** Puts boxes on the map. */
  customMerker(items: CheckMarkerItem[]): CheckMarkerItem[] {
    this.checkMarker.init(PartShikuCheckboxComponent, this.googleMapBaseComponent().map, items);
    return this.checkMarker.getComponentRef();
  }

  reCustomMerker(items: CheckMarkerItem[]): void {
    this.checkMarker.refresh(items);
  }

  override onDestroy(): void {
    this.removeCustomMerker();
  }

  removeCustomMerker(): void {
    this.checkMarker.onRemove();
    this.checkMarker.setMap(null);
  }

  /** Opens the row of a prefecture. */
  expandableKenList(kenCd: string): void {
    this.isFirstClickList.update((opened) => ({ ...opened, [kenCd]: true }));
  }

  protected selectShiku(city: ShikuCityEntry, checked: boolean): void {
    // The box shows the tick already. Here it is noted, so that it can be taken back.
    city.checked = checked;
    if (checked && this.checkedLength() >= this.shikuMax) {
      this.showAlertModal().subscribe(() => this.selectShiku(city, false));
      return;
    }
    if (checked) this.move(city.LAT, city.LON);
    this.checkMarker.forceChange(city.CD, checked);
    this.selectShikuEvent.emit({ code: city.CD, checked });
  }

  selectShikuByCode(code: string, checked: boolean): void {
    const city = this.shikuKenList.flatMap(citiesOf).find(({ CD }) => CD === code);
    if (city) this.selectShiku(city, checked);
  }

  private showAlertModal(): Observable<void> {
    return this.modalService
      .open(ModalAlertComponent, {
        data: { content: MessageConstants.ShikuComponent.shikuOverMessage },
      })
      .afterClosed.pipe(first());
  }
}
