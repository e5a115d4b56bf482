/*
 * Offers a student two ways to search by train and marks those that the stored plan already uses.
 * The marks are plain functions over the plan signal, called again at each check of the template.
 * The first button goes straight to the page for travel time; the second goes through goEkiSelect,
 * which reads the plan at the click to pick a page and its starting data.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { regionOf } from '@app/core/constants/prefectures';
import { BaseComponent } from '@app/navigation/base.component';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { WayPictureComponent } from './way-picture.component';

/** A student searches by train in two ways: by the time to the school, or by stations. */
@Component({
  selector: 'train-select',
  imports: [IonContent, IonHeader, IonIcon, PartHeaderComponent, WayPictureComponent],
  template: `
    <ion-header><part-header title="電車で探す" [showBackButton]="true" /></ion-header>
    <ion-content>
      <div class="page">
        <way-picture [icons]="['train']" />
        <section class="section">
          <h2 class="question">電車で探す</h2>
          <div class="ways">
            <button
              class="card way"
              type="button"
              [class.way--active]="isCommutingTimeSelected()"
              [attr.aria-pressed]="isCommutingTimeSelected()"
              (click)="push('StationTimeComponent')"
            >
              <ion-icon name="time" />通学時間で選ぶ
            </button>
            <button
              class="card way"
              type="button"
              [class.way--active]="isTrainStationsSelected()"
              [attr.aria-pressed]="isTrainStationsSelected()"
              (click)="goEkiSelect()"
            >
              <ion-icon name="lines" />路線・駅から選ぶ
            </button>
          </div>
        </section>
      </div>
    </ion-content>
  `,
  styleUrl: './choices.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TrainSelectComponent extends BaseComponent {
  private readonly plan = inject(Store).selectSignal(AppSearchSelectors.getPlan);

  // The plan is edited in place, so these are worked out anew each time.
  protected readonly isCommutingTimeSelected = () =>
    this.plan()?.planRepeatPlace?.goalSettings[0]?.type === 'eki';
  /**
   * A saved choice of stations counts here whatever its type. The mark above looks at the first
   * goal alone, and neither mark rules out the other.
   */
  protected readonly isTrainStationsSelected = () => !!this.plan()?.planEkiRosen;

  /** Stations are shown where they were chosen: in the list of a prefecture, else on the map. */
  protected goEkiSelect(): void {
    const { planEkiRosen, schoolInfo } = this.plan();
    // Having no saved stations and having saved them by another type than 'list' end alike: the
    // map opens with neither area nor prefecture preset.
    if (planEkiRosen?.type !== 'list') {
      this.push('EkiSelectMapComponent', { data: { areaId: null, kenCd: null } });
      return;
    }
    // The prefecture of the saved list comes first, and the school's fills in when that is blank.
    // The area isn't read from the plan but worked out from this code, so the two passed on belong
    // together.
    const kenCd = planEkiRosen.kenCd || (schoolInfo?.place?.KEN ?? '');
    this.push('EkiSelectComponent', { data: { areaId: regionOf(kenCd) ?? '', kenCd } });
  }
}
