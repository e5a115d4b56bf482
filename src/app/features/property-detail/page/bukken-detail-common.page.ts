import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { PageIdConstants } from '@app/core/constants/page-ids';
import { BaseComponent } from '@app/navigation/base.component';
import { PageParams } from '@app/navigation/page-params';
import { escapeMarkup } from '@app/shared/ui/dialog/escape-markup';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { EmptyStateComponent } from '@app/shared/ui/parts/empty-state.component';
import { FailedStateComponent } from '@app/shared/ui/parts/failed-state.component';
import { PartLoadingComponent } from '@app/shared/ui/parts/loading.component';
import { IonButton, IonContent, IonHeader } from '@ionic/angular';
import '../icons';
import { PartBukkenDetailComponent } from '../part-bukken-detail/part-bukken-detail.component';
import { DetailRoom, type DetailPageData } from './detail-room.service';
import { DetailTabs } from './detail-tabs.service';
import { GoalWays } from './goal-ways.service';
import { ListingTaps } from './listing-taps.service';
import { RoomMatch } from './room-match.service';

/** One property: the page on which people decide. */
@Component({
  selector: 'bukken-detail-common',
  imports: [
    EmptyStateComponent,
    FailedStateComponent,
    IonButton,
    IonContent,
    IonHeader,
    PartBukkenDetailComponent,
    PartHeaderComponent,
    PartLoadingComponent,
  ],
  templateUrl: './bukken-detail-common.page.html',
  styleUrl: './bukken-detail-common.page.css',
  providers: [DetailRoom, DetailTabs, GoalWays, ListingTaps, RoomMatch],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class BukkenDetailCommonComponent extends BaseComponent {
  readonly params: PageParams<DetailPageData> = inject(PageParams);
  protected readonly room = inject(DetailRoom);
  protected readonly taps = inject(ListingTaps);

  /** A blank while there is none: without any title the header shows the logo. */
  protected readonly title = computed(() => {
    const detail = this.room.detail();
    const title = this.params.data.title ?? (detail?.bukkenCount ? detail.title : '');
    return escapeMarkup(title || ' ');
  });

  constructor() {
    super();
    // Each has an id of its own, so that none drops another from the stack.
    this.setPageId(PageIdConstants.bukkenDetailCommon + this.room.stackId);
    // They begin with the page, whichever of its parts show.
    inject(GoalWays);
    inject(RoomMatch);
  }

  protected onClose(): void {
    void this.pop({ animation: 'lift' });
  }

  protected gotoMyPage(): void {
    this.resetToPage('MyPageComponent', { animation: 'default' });
  }
}
