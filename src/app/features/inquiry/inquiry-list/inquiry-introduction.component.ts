import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';

/** Tells those who have asked nobody yet what an inquiry is good for. */
@Component({
  selector: 'app-inquiry-introduction',
  imports: [IonIcon],
  templateUrl: './inquiry-introduction.component.html',
  styleUrl: './inquiry-introduction.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { class: 'introduction' },
})
export class InquiryIntroductionComponent {}
