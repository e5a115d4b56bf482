import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonIcon } from '@ionic/angular';
import './icons';

/** In place of a list without notices. */
@Component({
  selector: 'no-notices',
  imports: [IonIcon],
  template: `
    <div class="state-message">
      <ion-icon name="notifications-off" aria-hidden="true" />
      <p>現在、お知らせはありません。</p>
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class NoNoticesComponent {}
