/*
 * Joins the inquiries that the user has sent with what the server lists now and what the phone has
 * kept, and shows the result as boxes. The store delivers the server's part; whenever it or the
 * inquiries change and no load is running, findEntries() builds the boxes anew. Taps on a listed
 * property open its detail at once, while taps on an ended one first pass a check with the talk
 * service. Both streams start in the constructor and end with destroyed$.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { Store } from '@ngrx/store';
import { combineLatest, EMPTY, filter, map, Subject, switchMap, takeUntil } from 'rxjs';
import { readInquiryProperty } from '@app/core/api/inquiries.service';
import { CheckTalkPropertyService } from '@app/core/api/talk.service';
import { BaseComponent } from '@app/navigation/base.component';
import { PartFooterComponent } from '@app/shared/ui/footer/footer.component';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { drawGradually } from '@app/shared/ui/parts/draw-gradually';
import { FailedStateComponent } from '@app/shared/ui/parts/failed-state.component';
import { PartLoadingComponent } from '@app/shared/ui/parts/loading.component';
import { AppSelectors } from '@app/state/app/app.selectors';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';
import { injectGuarded } from '@app/state/effects';
import { KivoraInfoSelectors } from '@app/state/notices/notices.selectors';
import { AppDatabase } from '@app/state/storage/app-database';
import { EventTrackingService } from '@app/state/tracking/event-tracking.service';
import { PushService } from '@app/state/tracking/push.service';
import { GetMemberDetail } from '../member-detail/member-detail.actions';
import { InquiryIntroductionComponent } from './inquiry-introduction.component';
import type { InquiryListState } from './inquiry-list.reducer';
import { getInquiryList } from './inquiry-list.selectors';
import { InquiryListBoxComponent, type InquiryListBoxItem } from './inquiry-list-box.component';
import { InquiryListLoader, maxInquiries } from './inquiry-list-loader.service';

/** The properties that the user has asked about, those that are no longer listed included. */
@Component({
  selector: '[app-inquiry-list]',
  imports: [
    FailedStateComponent,
    InquiryIntroductionComponent,
    InquiryListBoxComponent,
    IonContent,
    IonFooter,
    IonHeader,
    PartFooterComponent,
    PartHeaderComponent,
    PartLoadingComponent,
  ],
  templateUrl: './inquiry-list.page.html',
  styles: `
    .boxes {
      display: grid;
      gap: var(--space-m);
      padding: var(--space-l);
    }

    failed-state {
      padding-block: var(--space-l);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class InquiryListComponent extends BaseComponent {
  private readonly store = inject(Store);
  private readonly talks = inject(CheckTalkPropertyService);
  private readonly guarded = injectGuarded();
  private readonly database = inject(AppDatabase);
  private readonly events = inject(EventTrackingService);
  private readonly profile = inject(PushService);
  protected readonly loader = inject(InquiryListLoader);

  protected readonly maxInquiries = maxInquiries;
  protected readonly list = this.store.selectSignal(getInquiryList);
  protected readonly kivoraInfoCnt = this.store.selectSignal(KivoraInfoSelectors.getAppInfoCnt);
  private readonly inquired = this.store.selectSignal(AppSelectors.getInquiryIds);
  private readonly coupleId = this.store.selectSignal(CouplingSelectors.getCurrentCoupleId);

  /** Undefined until the phone has told what it knows of listings that have ended. */
  protected readonly inquiryListBox = signal<readonly InquiryListBoxItem[] | undefined>(undefined);
  /**
   * Undefined counts as an empty list here, so a template that must tell "not known yet" from
   * "none" has to ask inquiryListBox itself.
   */
  protected readonly drawn = drawGradually(computed(() => this.inquiryListBox() ?? []));
  private readonly endedTaps = new Subject<string>();

  constructor() {
    super();
    this.countViews('問い合わせ一覧', () => ({ dimension46: this.inquired().length }));
    this.receiveData();
    this.followEndedTaps();
  }

  override onResume(): void {
    void this.events.InquiryList();
    this.profile.setInquiryListExperience();
  }

  protected sendBukkenDetail(bukkenNo: string): void {
    this.push('BukkenDetailCommonComponent', { animation: 'slide', data: { bukkenNo } });
  }

  /**
   * The detail is requested before the page is pushed, since the push itself carries no number.
   */
  protected sendMemberDetail(kailinkNo: string): void {
    this.store.dispatch(GetMemberDetail({ payload: { kailinkNo } }));
    this.push('MemberDetailComponent', { animation: 'slide' });
  }

  /** A listing that has ended may still be talked about. */
  protected onClickNotAvailableBukkenBox(bukkenCd: string): void {
    // Opens nothing by itself; the page follows only if the check in followEndedTaps() succeeds.
    this.endedTaps.next(bukkenCd);
  }

  private receiveData(): void {
    // Either source triggers a new search, but only once loading is over, so the former boxes stay
    // during a reload. switchMap drops the result of a search that a newer one has overtaken. The
    // inquiries serve as a mere trigger, because findEntries() reads them from the signal.
    combineLatest([
      this.store.select(getInquiryList),
      this.store.select(AppSelectors.getInquiryIds),
    ])
      .pipe(
        filter(([{ getBukkenListLoading }]) => !getBukkenListLoading),
        switchMap(([list]) => this.findEntries(list)),
        takeUntil(this.destroyed$),
      )
      .subscribe((entries) => this.inquiryListBox.set(entries));
  }

  /**
   * First those that are listed, then the others as they were when the inquiry was sent. Without an
   * answer from the server none of them counts as ended.
   */
  private async findEntries({
    bukkenList,
    getBukkenListFailed,
    askedNumbers,
  }: InquiryListState): Promise<InquiryListBoxItem[]> {
    // The same limit as in the loader, so that no inquiry is shown here that the loader would not
    // ask about.
    const inquired = this.inquired().slice(0, maxInquiries);
    const entries = await Promise.all(
      inquired.map(async (bukkenIds): Promise<InquiryListBoxItem | undefined> => {
        const current = bukkenList.find(({ cd }) => cd === bukkenIds.bukkenId);
        if (current) return { bukkenIds, bukken: current, notAvailable: false };
        // A failed read counts as nothing kept. Otherwise a single rejection would fail
        // Promise.all, and with it the whole list.
        const kept = await this.database
          .findInquiryBukken(bukkenIds.bukkenId)
          .catch(() => undefined);
        // Absence from the list proves an end only if the server was asked and has answered. With
        // 1 and 2 asked and only 1 returned, 2 has ended; an inquiry 3 sent since then was not
        // asked about and does not count as ended.
        const notAvailable = !getBukkenListFailed && askedNumbers.includes(bukkenIds.bukkenId);
        // With neither a listing nor a kept copy there is nothing to draw, and the undefined entry
        // is filtered out below.
        return kept && { bukkenIds, bukken: readInquiryProperty(kept.bukken), notAvailable };
      }),
    );
    const found = entries.filter((entry) => entry !== undefined);
    // Filtering twice keeps the order of the inquiries within both groups: A ended, B listed, C
    // ended become B, A, C.
    return [
      ...found.filter(({ notAvailable }) => !notAvailable),
      ...found.filter(({ notAvailable }) => notAvailable),
    ];
  }

  /** A new tap ends the check of the one before, and so does a link that leads to another page. */
  private followEndedTaps(): void {
    // Emits when the page is no longer shown. A check still running then ends, so its late answer
    // cannot push a page over the one the user has gone to.
    const left$ = this.state$.pipe(filter((isShown) => !isShown));
    this.endedTaps
      .pipe(
        switchMap(
          this.guarded((bukkenNo) => {
            const coupleId = this.coupleId();
            // Talks belong to a couple, so without one the tap ends here, with no request and no
            // page.
            if (!coupleId) return EMPTY;
            // Only the first result counts, as a single property was asked about. An empty list or
            // a falsy result lets the tap end without a page.
            return this.talks.checkTalkProperty(coupleId, bukkenNo).pipe(
              filter(({ resultList }) => !!resultList[0]?.result),
              map(() => bukkenNo),
              takeUntil(left$),
            );
          }),
        ),
        takeUntil(this.destroyed$),
      )
      .subscribe((bukkenNo) =>
        this.push('BukkenDetailCommonComponent', {
          animation: 'slide',
          data: { talk: true, bukkenNo },
        }),
      );
  }
}
