import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { FailedStateComponent } from '@app/shared/ui/parts/failed-state.component';
import { PartLoadingComponent } from '@app/shared/ui/parts/loading.component';
import { KeywordBarComponent } from './keyword-bar.component';
import type { KeywordResult } from './keyword-result';

/**
 * Fills a page on which the user finds something by typing or saying its name. The content is what
 * it says when nothing has the name.
 */
@Component({
  selector: 'keyword-search',
  imports: [
    FailedStateComponent,
    IonButton,
    IonContent,
    IonHeader,
    IonIcon,
    IonItem,
    IonLabel,
    IonList,
    KeywordBarComponent,
    PartLoadingComponent,
  ],
  templateUrl: './keyword-search.component.html',
  styles: `
    :host {
      display: contents;
    }

    .more {
      padding-top: var(--space-l);
      text-align: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class KeywordSearchComponent {
  readonly placeHolder = input.required<string>();
  /** What is being looked for. */
  readonly what = input.required<string>();
  /** What was searched last. Without it nothing has been found yet. */
  readonly keyword = input.required<string>();
  readonly result = input.required<KeywordResult>();

  /** Every change of the text, as it stands there. */
  readonly typed = output<string>();
  readonly spoken = output<string>();
  /** The next page is wanted, or once more the one that failed. */
  readonly more = output();
  readonly goBack = output();
}
