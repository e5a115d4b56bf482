/*
 * Wraps the place search as a page: a chosen place goes into the commute slice and the page to set
 * its location opens above, while going back pops this one.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import type { PlaceRecord } from '@app/core/model/search-plan';
import { BaseComponent } from '@app/navigation/base.component';
import { SetUserPlace } from '../repeat-place/repeat-place.actions';
import { PartSearchFreewordPlaceComponent } from './part-search-freeword-place.component';

/** Finds the place of a commute goal. */
@Component({
  selector: '[app-goal-select]',
  imports: [PartSearchFreewordPlaceComponent],
  template: `
    <part-search-freeword-place
      placeHolder="勤務先、よく行く場所を入力"
      (sendEmitter)="goGoalLocationSetting($event)"
      (goBackEmitter)="pop({ animation: 'slide' })"
    />
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class GoalSelectComponent extends BaseComponent {
  private readonly store = inject(Store);

  protected goGoalLocationSetting(userPlace: PlaceRecord): void {
    // Stored before the push, so the place is already in the slice when the next page is created.
    // It isn't part of the goal list yet.
    this.store.dispatch(SetUserPlace({ payload: { userPlace } }));
    this.push('GoalLocationSettingComponent');
  }
}
