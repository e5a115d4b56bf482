/*
 * Shows the companies that offer one property and lets the user open a company's own listing or
 * inquire about it by mail or telephone. The companies come from the store, chosen by the
 * inherited `entry`. An inquiry first loads the company's listing by its number and hands that
 * stream to the inherited `listing`. `awaited` and `waitEnds` are shared by both ways of
 * inquiring, so a new load ends the one before, and so does hiding or destroying the page.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { filter, finalize, map, type Observable, Subject, switchMap, takeUntil } from 'rxjs';
import { PropertyDetailAppService } from '@app/core/api/property.service';
import type { MemberInfoEntry, PropertyDetailModel } from '@app/core/model/property-detail';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { injectGuarded } from '@app/state/effects';
import { BukkenDetailService } from '../bukken-detail.service';
import { BukkenDetailSelectors } from '../bukken-detail/bukken-detail.selectors';
import { DetailSubpage } from '../detail-subpage';
import type { Fact } from '../part-bukken-detail/facts/fact';
import { FactTableComponent } from '../part-bukken-detail/facts/fact-table.component';
import { shopFacts } from '../part-bukken-detail/facts/shop-facts';
import { ShopNameComponent } from '../part-bukken-detail/shop/shop-name.component';
import { StaffCommentComponent } from '../part-bukken-detail/shop/staff-comment.component';
import { PropertyDetailScreenName, PropertyDetailSubCategory } from '../property-detail-ga.service';

/**
 * The order here is the order of the list: the facts shared with other shop tables, then the one
 * that this page adds.
 */
const facts: readonly Fact<MemberInfoEntry['tenpo']>[] = [
  ...shopFacts,
  {
    label: ['管理番号'],
    // The number is given only when `tempoKoukai` is the string '1'. With '0', or with no value,
    // the text is empty even if `kaiLinkNo` is filled.
    value: ({ tempoKoukai, kaiLinkNo }) => (tempoKoukai === '1' ? kaiLinkNo : ''),
    isOptional: true,
  },
];

/** The companies that offer one property. Each has a listing of its own for it, and is asked about that. */
@Component({
  selector: '[bukken-detail-member-info]',
  imports: [
    FactTableComponent,
    IonButton,
    IonContent,
    IonHeader,
    IonIcon,
    PartHeaderComponent,
    ShopNameComponent,
    StaffCommentComponent,
  ],
  templateUrl: './bukken-detail-member-info.page.html',
  styleUrl: './bukken-detail-member-info.page.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class BukkenDetailMemberInfoComponent extends DetailSubpage {
  private readonly service = inject(BukkenDetailService);
  private readonly details = inject(PropertyDetailAppService);
  /** Nothing when there is none any more. */
  private readonly findListing = injectGuarded()((bukkenNo: string) =>
    this.service.getCoupleSearch().pipe(
      map((plan) => this.service.createBukkenDetailSearchPrm(plan, bukkenNo)),
      switchMap((searchPrm) => this.details.callPropertyDetailAppService(searchPrm)),
      filter((reply) => !!reply),
      map((reply) => this.service.convertPropertyDetailModel(reply)),
    ),
  );

  /**
   * Both kinds of inquiry pass this on, so they are counted under the same category and screen.
   */
  protected readonly countedAs = {
    category: PropertyDetailSubCategory.DetailMember,
    screen: PropertyDetailScreenName.DetailMember,
  };
  protected readonly facts = facts;
  /**
   * `store` and `entry` are read while the fields are initialised, so the base class must have set
   * both by the end of its own construction. The selector is made once, for that one entry.
   */
  protected readonly companies = this.store.selectSignal(
    BukkenDetailSelectors.getMemberInfoList(this.entry),
  );
  /** The number of the listing that an inquiry waits for. */
  protected readonly awaited = signal('');
  /**
   * It carries no value: an emission only completes the load under way, by way of `takeUntil`.
   * With no load waiting it does nothing.
   */
  private readonly waitEnds = new Subject<void>();

  /** An inquiry that opened above another page would take the user by surprise. */
  override onHidden(): void {
    // The load completes without a listing, and its `finalize` empties `awaited`, so the page no
    // longer shows a wait when the user returns.
    this.waitEnds.next();
  }

  override onDestroy(): void {
    this.waitEnds.next();
  }

  /**
   * Needs no load beforehand: the detail page gets only the number.
   */
  protected sendToBukkenDetail(bukkenNo: string): void {
    this.push('BukkenDetailCommonComponent', { animation: 'lift', data: { bukkenNo } });
  }

  protected sendBukkenInquiry(bukkenNo: string): void {
    this.listing.inquireByMail(this.loadListing(bukkenNo), this.countedAs);
  }

  protected openTelModal(bukkenNo: string): void {
    this.listing.inquireByTelephone(this.loadListing(bukkenNo), this.countedAs);
  }

  /** Only the listing that was asked for last may come, whatever else arrives late. */
  private loadListing(bukkenNo: string): Observable<PropertyDetailModel> {
    // This must come before `awaited` is set. Ending the former load runs its `finalize` at once,
    // which empties `awaited`. When 'B' is asked for during the wait for 'A', the signal goes from
    // 'A' to '' to 'B'; the other way round it would end up as '' while 'B' is still loading.
    this.waitEnds.next();
    this.awaited.set(bukkenNo);
    // `finalize` runs on completion, on an error and on unsubscribing alike, so `awaited` is also
    // emptied when the stream ends without a listing.
    return this.findListing(bukkenNo).pipe(
      takeUntil(this.waitEnds),
      finalize(() => this.awaited.set('')),
    );
  }
}
