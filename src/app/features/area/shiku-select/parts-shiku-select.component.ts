import { DecimalPipe } from '@angular/common';
import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import { type Observable, take } from 'rxjs';
import { CommonConstants } from '@app/core/constants/common';
import { MapConstants } from '@app/core/constants/maps';
import { MessageConstants } from '@app/core/constants/messages';
import type { ShikuAreaEntry, ShikuCityEntry, ShikuKenEntry } from '@app/core/model/areas';
import { positionOf } from '@app/core/position';
import { BaseComponent } from '@app/navigation/base.component';
import { BoxesInViewDirective } from '@app/shared/map/check-marker/boxes-in-view.directive';
import type { CheckMarkerItem } from '@app/shared/map/check-marker/check-marker-item';
import { CustomCheckMarkerService } from '@app/shared/map/check-marker/custom-check-marker.service';
import { GoogleMapBaseComponent } from '@app/shared/map/google-map-base.component';
import { MapStyleConstants } from '@app/shared/map/map-styles';
import { PartsSwipeableButtomSheetComponent } from '@app/shared/ui/bottom-sheet/swipeable-bottom-sheet.component';
import { ModalAlertComponent } from '@app/shared/ui/dialog/alert.modal';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { DotsSpinnerComponent } from '@app/shared/ui/parts/dots-spinner.component';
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
    BoxesInViewDirective,
    DecimalPipe,
    DotsSpinnerComponent,
    GoogleMapBaseComponent,
    IonCheckbox,
    IonIcon,
    IonItem,
    IonList,
    PartsSwipeableButtomSheetComponent,
  ],
  providers: [CustomCheckMarkerService],
  templateUrl: './parts-shiku-select.component.html',
  styleUrl: './parts-shiku-select.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PartsShikuSelectComponent extends BaseComponent implements AfterViewInit {
  private readonly checkMarker = inject(CustomCheckMarkerService);
  private readonly modalService = inject(ModalService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly googleMapBaseComponent = viewChild.required(GoogleMapBaseComponent);
  private readonly container = viewChild.required<ElementRef<HTMLElement>>('container');

  /** The prefectures with their cities. An empty list leaves the rows on show. */
  readonly createShikuKenList = input<ShikuKenEntry[]>([]);
  /** The cities chosen so far. */
  readonly checkedLength = input(0);
  readonly zoom = input<number>(MapConstants.shikuSelect.initZoom.lv1);
  /** Whether the cities are still on their way. */
  readonly isListLoading = input(false);

  /** A tick that the limit allows, or one taken away. */
  readonly selectShikuEvent = output<ShikuTick>();

  protected readonly shikuMax = CommonConstants.shikuMax;
  protected readonly mapStyles = MapStyleConstants;
  /** A narrow map has no room for a scale. */
  protected readonly mapOptions = { scaleControl: window.innerWidth >= 360 };
  protected readonly containerHeight = signal(0);
  /** Half of the window. The container's height tells when a split screen has changed it. */
  protected readonly initHeight = computed(
    () => this.containerHeight() && Math.floor(0.5 * (window.innerHeight - 5)),
  );
  protected readonly shikuKenList = linkedSignal<ShikuKenEntry[], ShikuKenEntry[]>({
    source: this.createShikuKenList,
    computation: (list, previous) =>
      list.length || !previous
        ? list.map((ken) => ({ ...ken, SELECTED: citiesOf(ken).some(({ checked }) => checked) }))
        : previous.value,
  });
  protected readonly cityBox = PartShikuCheckboxComponent;
  protected readonly displayCheckBoxZoom = MapConstants.shikuSelect.displayCheckBoxZoom;
  protected readonly boxes = computed(() =>
    this.shikuKenList().flatMap((ken) =>
      ken.AREA_LIST.flatMap((area) =>
        area.SHIKU_LIST.SHIKU.map((city) => oneCheckItem(city, area, ken)),
      ),
    ),
  );
  /** The prefectures whose rows have been opened, and so have their content. */
  protected readonly isFirstClickList = signal<Readonly<Record<string, boolean>>>({});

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
    this.googleMapBaseComponent().view.setCenter({ latitude, longitude });
  }

  /** Shows a city with its neighbours. */
  move(lat: number | string, lon: number | string): void {
    const position = positionOf(lat, lon);
    if (!position) return;
    this.googleMapBaseComponent().view.move(position, MapConstants.shikuSelect.selectedZoom);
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
    const city = this.shikuKenList()
      .flatMap(citiesOf)
      .find(({ CD }) => CD === code);
    if (city) this.selectShiku(city, checked);
  }

  private showAlertModal(): Observable<void> {
    return this.modalService
      .open(ModalAlertComponent, {
        data: { content: MessageConstants.ShikuComponent.shikuOverMessage },
      })
      .afterClosed.pipe(take(1));
  }
}

const oneCheckItem = (
  city: ShikuCityEntry,
  area: ShikuAreaEntry,
  ken: ShikuKenEntry,
): CheckMarkerItem => ({
  lat: Number(city.LAT),
  lng: Number(city.LON),
  config: {
    type: 'shiku',
    code: city.CD,
    ken_cd: ken.CD,
    area_cd: area.CD,
    checked: !!city.checked,
    name: city.NAME,
  },
});
