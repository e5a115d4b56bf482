/*
 * Shows one property and, when two use the app together, the talk about it in a second tab. The
 * page provides its own room, tabs, taps, match and goal services, so its parts share one instance
 * of each and another open detail page has others. The constructor sets the page id, selects the
 * first tab and creates the services that must run from the start. The loaded property and the
 * selected tab then reach the template as signals. Views are counted on resume, not on creation.
 */
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { Store } from '@ngrx/store';
import { first, switchMap, takeUntil } from 'rxjs';
import { BukkenDetailTabConstants, PageIdConstants } from '@app/core/constants/page-ids';
import { TalkSelectors } from '@app/features/pairing-talk/talk/talk.selectors';
import { BaseComponent } from '@app/navigation/base.component';
import { PageParams } from '@app/navigation/page-params';
import { escapeMarkup } from '@app/shared/ui/dialog/escape-markup';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { EmptyStateComponent } from '@app/shared/ui/parts/empty-state.component';
import { FailedStateComponent } from '@app/shared/ui/parts/failed-state.component';
import { PartLoadingComponent } from '@app/shared/ui/parts/loading.component';
import { AppSelectors } from '@app/state/app/app.selectors';
import { EventTrackingService } from '@app/state/tracking/event-tracking.service';
import { PartBukkenDetailComponent } from '../part-bukken-detail/part-bukken-detail.component';
import { TabMenuComponent } from '../talk/tab-menu.component';
import { TalkIntroduction } from '../talk/talk-introduction.service';
import { TalkTabComponent } from '../talk/talk-tab.component';
import { type DetailPageData, DetailRoom } from './detail-room.service';
import { DetailTabs } from './detail-tabs.service';
import { GoalWays } from './goal-ways.service';
import { ListingTaps } from './listing-taps.service';
import { RoomMatch } from './room-match.service';

/**
 * DetailTabs selects between the same two keys, so comparing its selected tab with them is enough.
 */
const { bukkenDetail, bukkenDetailTalk } = BukkenDetailTabConstants.tabList;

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
    TabMenuComponent,
    TalkTabComponent,
  ],
  templateUrl: './bukken-detail-common.page.html',
  styleUrl: './bukken-detail-common.page.css',
  providers: [DetailRoom, DetailTabs, GoalWays, ListingTaps, RoomMatch, TalkIntroduction],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class BukkenDetailCommonComponent extends BaseComponent {
  readonly params: PageParams<DetailPageData> = inject(PageParams);
  private readonly store = inject(Store);
  private readonly events = inject(EventTrackingService);
  /**
   * Injecting it is what starts the loading: its constructor calls load(), and its destruction
   * deletes the page's entry from the store.
   */
  protected readonly room = inject(DetailRoom);
  protected readonly taps = inject(ListingTaps);
  protected readonly tabs = inject(DetailTabs);

  /** Whether the mode is one for two, who can talk. */
  protected readonly isForTwo = this.store.selectSignal(AppSelectors.isCouplingEnabled());
  /**
   * The mode is read once, while the page is created. The selector stays bound to that mode and
   * property, and only the room found with it can change later.
   */
  protected readonly talkRoom = this.store.selectSignal(
    TalkSelectors.getRoom({
      appType: this.store.selectSignal(AppSelectors.getAppType)(),
      propertyId: this.params.data.bukkenNo,
    }),
  );

  /**
   * A null selection, left when the talk was refused at opening, gives false here as well.
   */
  protected readonly showsTalk = computed(
    () => this.isForTwo() && this.tabs.selected() === bukkenDetailTalk,
  );

  /** The property stays once it has shown: whoever comes back from the talk reads on. */
  protected readonly hasShownRoom = linkedSignal<boolean, boolean>({
    // Opened on the talk, this is false and so is the result. The property tab makes both true.
    // Back on the talk, this is false again, but the earlier value keeps the result true.
    source: () => !this.showsTalk(),
    computation: (isShown, before) => isShown || !!before?.value,
  });

  /** A blank while there is none: without any title the header shows the logo. */
  protected readonly title = computed(() => {
    // The title given at opening comes first. The loaded one counts only if the talk room has a
    // name or bukkenCount isn't 0: an ended property without a named room gets the blank.
    const detail = this.room.detail();
    const isKnown = this.talkRoom()?.name || detail?.bukkenCount;
    return escapeMarkup(this.params.data.title || (isKnown && detail?.title) || ' ');
  });

  constructor() {
    super();
    // Each has an id of its own, so that none drops another from the stack.
    this.setPageId(PageIdConstants.bukkenDetailCommon + this.room.stackId);
    // Selecting here, before the template first renders, spares it a state without a tab, unless
    // maintenance refuses the talk. No view has been counted yet, so this first selection isn't
    // sent as a change of tab.
    this.tabs.start(this.params.data.talk ? bukkenDetailTalk : bukkenDetail);
    // It begins with the page, whichever of its parts show.
    inject(GoalWays);

    // Must be injected here: the callback below runs later, outside the injection context. The
    // property is yielded once, so the introduction is shown at most once for a page.
    const introduction = inject(TalkIntroduction);
    this.room
      .whenLoaded()
      .pipe(
        // Not above a page that was opened meanwhile.
        switchMap(() => this.state$.pipe(first(Boolean))),
        takeUntil(this.destroyed$),
      )
      .subscribe(() => introduction.show());
  }

  /**
   * Runs for each return to the page too. The first view counted after the property has loaded is
   * also what lets DetailTabs report later changes of tab.
   */
  override onResume(): void {
    this.tabs.countView();
    void this.events.BukkenSyousai();
  }

  protected onClose(): void {
    void this.pop({ animation: 'lift' });
  }

  protected gotoMyPage(): void {
    this.resetToPage('MyPageComponent', { animation: 'default' });
  }
}
