import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import type { InquiryPropertyItem } from '@app/core/model/inquiry';
import type { InquiryListEntry } from '@app/core/model/user';
import { MarkupDirective } from '@app/shared/ui/parts/markup.directive';
import { DateFormatPipe } from '@app/shared/ui/pipes/date.pipe';
import { ImageProcessPipe } from '@app/shared/ui/pipes/image.pipe';

export interface InquiryListBoxItem {
  bukkenIds: InquiryListEntry;
  bukken: InquiryPropertyItem;
  /** The listing has ended, and this is what it looked like when the inquiry was sent. */
  notAvailable: boolean;
}

/** A property that the user has asked about, and below it the shop that offers it. */
@Component({
  selector: 'app-inquiry-list-box',
  imports: [DateFormatPipe, ImageProcessPipe, IonIcon, MarkupDirective],
  templateUrl: './inquiry-list-box.component.html',
  styleUrl: './inquiry-list-box.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InquiryListBoxComponent {
  readonly inquiryListBox = input.required<InquiryListBoxItem>();
  readonly clickBukkenBox = output<string>();
  readonly clickNotAvailableBukkenBox = output<string>();
  readonly clickMemberBox = output<string>();

  protected readonly bukken = computed(() => this.inquiryListBox().bukken);
  protected readonly hasShop = computed(() => this.bukken().tempoKoukai === '1');
  /** Only what the shop tells; a second line never stands alone. */
  protected readonly shopLines = computed(() => {
    const { tenpoShozai, eigyoTime, eigyoTime2, teikyubi, teikyubi2 } = this.bukken();
    return [
      { icon: 'location', lines: [tenpoShozai] },
      { icon: 'time', lines: [eigyoTime, eigyoTime2] },
      { icon: 'calendar', lines: [teikyubi, teikyubi2] },
    ]
      .filter(({ lines }) => lines[0])
      .map(({ icon, lines }) => ({ icon, lines: lines.filter(Boolean) }));
  });

  protected onClickBukkenBox(): void {
    const { bukkenIds, notAvailable } = this.inquiryListBox();
    const way = notAvailable ? this.clickNotAvailableBukkenBox : this.clickBukkenBox;
    way.emit(bukkenIds.bukkenId);
  }
}
