/*
 * Draws the list of public notices it is given and reports the id of a chosen one; it keeps no
 * state and opens nothing itself.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import type { PublicInfo } from '@app/core/model/notice';
import { EmptyStateComponent } from '@app/shared/ui/parts/empty-state.component';
import { MarkupDirective } from '@app/shared/ui/parts/markup.directive';
import { MultiLinesDirective } from '@app/shared/ui/parts/multi-lines.directive';
import { DateFormatPipe } from '@app/shared/ui/pipes/date.pipe';

/** The operator's notices for everybody. */
@Component({
  selector: 'part-other-info',
  imports: [
    DateFormatPipe,
    IonItem,
    IonList,
    MarkupDirective,
    MultiLinesDirective,
    EmptyStateComponent,
  ],
  templateUrl: './other-info.component.html',
  styleUrls: ['./notice-list.css', './other-info.component.css'],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PartOtherInfoComponent {
  /**
   * Undefined until the parent binds it, and null is accepted too, so the template can't count on
   * a list.
   */
  readonly publicInfos = input<readonly PublicInfo[] | null>();
  /**
   * Carries only the id, so a listener has to look the notice up in its own list.
   */
  readonly infoItemClick = output<string>();

  protected onInfoItemClick(infoId: string): void {
    this.infoItemClick.emit(infoId);
  }
}
