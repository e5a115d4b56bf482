/*
 * Lets a student settle on a place and takes it for the school of the plan. The place from the
 * page parameters is what the embedded part begins with; the part emits the chosen one, which
 * choose converts and hands to decide, and that stores it and opens the questions. The part's
 * other event leads to the school search instead.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { MapConstants } from '@app/core/constants/maps';
import type { PlaceRecord } from '@app/core/model/search-plan';
import { PartGoalLocationSettingComponent } from '@app/features/commute/goal-location/part-goal-location-setting.component';
import { PageParams } from '@app/navigation/page-params';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { placeInSchoolData } from './plan-school';
import { SchoolChoicePage } from './school-choice-page';

/** Takes a place for the school that the search doesn't know. */
@Component({
  selector: '[school-location-setting]',
  imports: [IonContent, IonHeader, PartGoalLocationSettingComponent, PartHeaderComponent],
  template: `
    <ion-header><part-header title="学校を設定" [showBackButton]="true" /></ion-header>
    <ion-content class="wide" [scrollY]="false">
      <part-goal-location-setting
        [initialPlace]="params.data.place"
        [initialZoom]="initialZoom"
        sendButtonText="学校を設定する"
        (goGoalSelectEmitter)="push('SchoolSelectComponent', { animation: 'slide' })"
        (goTrafficMenuEmitter)="choose($event)"
      />
    </ion-content>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SchoolLocationSettingComponent extends SchoolChoicePage {
  /**
   * The template reads the place without a fallback, so whoever opens this page has to pass one,
   * as the school search does for a tapped place.
   */
  readonly params: PageParams<{ place: PlaceRecord }> = inject(PageParams);
  protected readonly initialZoom = MapConstants.zoom.DEFAULT;

  /**
   * The plan gets the fixed ids 999 and 99, schoolFlg false and null for the stations.
   */
  protected choose(place: PlaceRecord): void {
    this.decide(placeInSchoolData(place));
  }
}
