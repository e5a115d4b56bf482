/*
 * Sets the travel time for a way without the train and stores it in the edited goal. The means of
 * transport is read from the slice once, at creation, and decides the icon, the starting time and
 * the type that is saved. The slider's value lives in a linked signal until goGoalTimeSetting
 * builds the new goals, dispatches them and pushes the next page.
 */
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { Store } from '@ngrx/store';
import { AppType } from '@app/core/model/app-type';
import type { TransportType } from '@app/core/model/search-plan';
import { BaseComponent } from '@app/navigation/base.component';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { commuteTexts, transportIcons } from '../commute-texts';
import { SetGoalSettingsList } from '../repeat-place/repeat-place.actions';
import { getCoupleRepeatPlace } from '../repeat-place/repeat-place.selectors';
import { WayPictureComponent } from '../way-picture.component';
import { editedGoal, withGoal } from './edited-goal';
import { TravelTimeSliderComponent } from './travel-time-slider.component';

/**
 * Used when the goal has no time of its own for this means of transport.
 */
const usualMinutes = (type: TransportType) => (type === 'bicycle' ? 30 : 15);

/** How long the way to a goal may take, by all means but the train. */
@Component({
  selector: '[app-term-time]',
  imports: [
    IonButton,
    IonContent,
    IonFooter,
    IonHeader,
    PartHeaderComponent,
    TravelTimeSliderComponent,
    WayPictureComponent,
  ],
  templateUrl: './term-time.page.html',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TermTimeComponent extends BaseComponent {
  private readonly store = inject(Store);
  private readonly commute = this.store.selectSignal(getCoupleRepeatPlace);

  protected readonly texts = commuteTexts();
  /** The page stays with what it was opened for; the slice goes on with others. */
  protected readonly transportation = this.commute().transportation ?? 'walk';
  protected readonly icon = transportIcons[this.transportation];
  private readonly goal = computed(() => editedGoal(this.commute()));

  protected readonly travelTime = linkedSignal(() => {
    const goal = this.goal();
    // A time saved for another means says nothing about this one. A goal with type 'walk' and term
    // 20 opens at 30 minutes on the bicycle page, but at 20 on the page for walking.
    const isSame = goal?.type === this.transportation;
    return (isSame && goal?.term) || usualMinutes(this.transportation);
  });

  constructor() {
    super();
    this.countViews('所要時間選択_電車以外');
  }

  protected goGoalTimeSetting(): void {
    if (!this.goal()) return;
    // The changes and stations are cleared on purpose: withGoal spreads the old goal first, so
    // those of an earlier train choice would otherwise stay in it.
    const goalSettingsList = withGoal(this.commute(), {
      type: this.transportation,
      term: this.travelTime(),
      rideChangeCount: null,
      goalEkiList: [],
    });
    this.store.dispatch(SetGoalSettingsList({ payload: { goalSettingsList } }));
    const isStudent = appType === AppType.Student;
    this.push(isStudent ? 'RepeatPlaceEndTermTimeComponent' : 'GoalTimeSettingComponent');
  }
}
