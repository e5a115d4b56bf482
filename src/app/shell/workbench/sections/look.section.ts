import { ChangeDetectionStrategy, Component } from '@angular/core';
import {
  IonApp,
  IonBadge,
  IonButton,
  IonButtons,
  IonCheckbox,
  IonContent,
  IonFooter,
  IonHeader,
  IonItem,
  IonLabel,
  IonList,
  IonListHeader,
  IonRadio,
  IonRadioGroup,
  IonSearchbar,
  IonSegment,
  IonSegmentButton,
  IonTitle,
  IonToggle,
  IonToolbar,
} from '@ionic/angular';

/** Everything that common.css offers to the screens. */
@Component({
  selector: 'workbench-look',
  imports: [
    IonApp,
    IonBadge,
    IonButton,
    IonButtons,
    IonCheckbox,
    IonContent,
    IonFooter,
    IonHeader,
    IonItem,
    IonLabel,
    IonList,
    IonListHeader,
    IonRadio,
    IonRadioGroup,
    IonSearchbar,
    IonSegment,
    IonSegmentButton,
    IonTitle,
    IonToggle,
    IonToolbar,
  ],
  templateUrl: './look.section.html',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class LookSection {
  protected readonly choices = ['必要', 'できれば', 'こだわらない'];
  protected choice = this.choices[0];
}
