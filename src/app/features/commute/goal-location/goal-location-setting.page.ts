/*
 * Shows the searched place on a map for fine adjustment and passes the confirmed position on to
 * the choice of transport. The place is taken from the store once, and the map part appears only
 * when it is there. The confirmed record goes back into the store before the next page opens.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { Store } from '@ngrx/store';
import { first, takeUntil } from 'rxjs';
import { MapConstants } from '@app/core/constants/maps';
import type { PlaceRecord } from '@app/core/model/search-plan';
import { BaseComponent } from '@app/navigation/base.component';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { SetUserPlace } from '../repeat-place/repeat-place.actions';
import { CoupleRepeatPlaceSelectors } from '../repeat-place/repeat-place.selectors';
import { PartGoalLocationSettingComponent } from './part-goal-location-setting.component';

/** Puts the place of a commute goal exactly where the user goes. */
@Component({
  selector: '[app-goal-location-setting]',
  imports: [IonContent, IonHeader, PartGoalLocationSettingComponent, PartHeaderComponent],
  template: `
    <ion-header><part-header title="目的地を設定" [showBackButton]="true" /></ion-header>
    <ion-content class="wide" [scrollY]="false">
      @if (place(); as place) {
        <part-goal-location-setting
          [initialPlace]="place"
          [initialZoom]="initialZoom"
          (goGoalSelectEmitter)="push('GoalSelectComponent')"
          (goTrafficMenuEmitter)="goTrafficMenu($event)"
        />
      }
    </ion-content>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class GoalLocationSettingComponent extends BaseComponent {
  private readonly store = inject(Store);

  protected readonly initialZoom = MapConstants.zoom.DEFAULT;
  /** The place that was searched. Later ones of the store belong to other visits. */
  protected readonly place = signal<PlaceRecord | null>(null);

  constructor() {
    super();
    // A function, because the place is not known yet at this point; it is read when the view is
    // counted.
    this.countViews('目的地確定', () => ({ dimension52: this.place()?.NAME }));
    // Takes the first real place and then stops listening, so the dispatch below doesn't change
    // this page. takeUntil stands after first: the other way round, leaving early would complete
    // the source and make first raise an error.
    this.store
      .select(CoupleRepeatPlaceSelectors.getUserPlace)
      .pipe(
        first((place) => place !== null),
        takeUntil(this.destroyed$),
      )
      .subscribe((place) => this.place.set(place));
  }

  protected goTrafficMenu(userPlace: PlaceRecord): void {
    // Comes before the push, so that the next page finds the confirmed place in the store.
    this.store.dispatch(SetUserPlace({ payload: { userPlace } }));
    this.push('TrafficMenuComponent');
  }
}
