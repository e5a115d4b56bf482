/*
 * Draws the list of private notices it is given and hands a chosen one back to its parent, leaving
 * navigation and read marks to it.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import type { PrivateInfo } from '@app/core/model/notice';
import { EmptyStateComponent } from '@app/shared/ui/parts/empty-state.component';
import { DateFormatPipe } from '@app/shared/ui/pipes/date.pipe';
import { noticeKindOf } from './notice-kinds';

/**
 * The flag isn't part of the stored notice; the page works it out anew for its list.
 */
export interface ListedPrivateInfo extends PrivateInfo {
  /** Whether what the notice is about is no longer there. */
  disabled: boolean;
}

/** The notices about the user's own rooms, favourites, pairing and talk. */
@Component({
  selector: 'part-my-info',
  imports: [DateFormatPipe, IonIcon, IonItem, IonList, EmptyStateComponent],
  templateUrl: './my-info.component.html',
  styleUrls: ['./notice-list.css', './my-info.component.css'],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PartMyInfoComponent {
  readonly privateInfos = input<readonly ListedPrivateInfo[] | null>();
  readonly nextPageEmitter = output<ListedPrivateInfo>();

  /**
   * A template reaches only members of its class, so the imported function needs this field.
   */
  protected readonly kindOf = noticeKindOf;

  protected goNextPage(info: ListedPrivateInfo): void {
    this.nextPageEmitter.emit(info);
  }
}
