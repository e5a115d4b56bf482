import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import type { PlaceRecord } from '@app/core/model/search-plan';
import { EmptyStateComponent } from '@app/shared/ui/parts/empty-state.component';
import { FailedStateComponent } from '@app/shared/ui/parts/failed-state.component';
import { PartLoadingComponent } from '@app/shared/ui/parts/loading.component';
import {
  IonButton,
  IonContent,
  IonHeader,
  IonIcon,
  IonItem,
  IonLabel,
  IonList,
} from '@ionic/angular';
import '../icons';
import { KeywordBarComponent } from './keyword-bar.component';
import { PlaceSearch } from './place-search.service';

/** Fills a page on which the user finds a place by typing or saying its name. */
@Component({
  selector: 'part-search-freeword-place',
  imports: [
    EmptyStateComponent,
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
  providers: [PlaceSearch],
  templateUrl: './part-search-freeword-place.component.html',
  styles: `
    :host {
      display: contents;
    }

    .more {
      padding-top: var(--space-l);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PartSearchFreewordPlaceComponent {
  protected readonly search = inject(PlaceSearch);
  protected readonly icons: Partial<Record<string, string>> = { station: 'train', bus: 'bus' };

  readonly placeHolder = input.required<string>();
  /** The place that the user has chosen. */
  readonly sendEmitter = output<PlaceRecord>();
  readonly goBackEmitter = output();
}
