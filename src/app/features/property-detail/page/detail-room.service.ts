import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { filter, first, map, type Observable } from 'rxjs';
import { UuidUtil } from '@app/core/device/uuid-util';
import type { PropertyDetailModel } from '@app/core/model/property-detail';
import type { SearchPlan } from '@app/core/model/search-plan';
import { PageParams } from '@app/navigation/page-params';
import { AppSelectors } from '@app/state/app/app.selectors';
import { BukkenDetailService } from '../bukken-detail.service';
import {
  DeleteBukkenDetail,
  LoadBukkenDetail,
  LoadedFailedBukkenDetail,
  LoadMemberInfoList,
} from '../bukken-detail/bukken-detail.actions';
import { BukkenDetailSelectors } from '../bukken-detail/bukken-detail.selectors';
import { ListingActions } from '../listing-actions.service';

/** What opens a detail page. */
export interface DetailPageData {
  bukkenNo: string;
  /** Stands in the header from the start. */
  title?: string;
  /** Opens the talk about the property. */
  talk?: boolean;
  /** The mode of the talk; it's always the one in use. */
  appType?: string;
}

/**
 * The property of one detail page, for all parts of the page. Each page has its own, also when two
 * show the same property.
 */
@Injectable()
export class DetailRoom {
  private readonly store = inject(Store);
  private readonly service = inject(BukkenDetailService);
  private readonly listing = inject(ListingActions);
  private readonly params: PageParams<DetailPageData> = inject(PageParams);
  private readonly destroyRef = inject(DestroyRef);

  readonly stackId = UuidUtil.generateV4();
  readonly bukkenNo = this.params.data.bukkenNo;
  private readonly entry = { id: this.stackId };

  /** Null until it has come. */
  readonly detail = this.store.selectSignal(BukkenDetailSelectors.getBukkenDetailInfo(this.entry));
  readonly imagesLoaded = this.store.selectSignal(BukkenDetailSelectors.imagesLoaded(this.entry));
  readonly companies = this.store.selectSignal(BukkenDetailSelectors.getMemberInfoList(this.entry));
  /** Whether the property could not be loaded. */
  readonly hasFailed = signal(false);

  private readonly isUnknown = signal(false);
  readonly hasEnded = computed(() => this.isUnknown() || this.detail()?.bukkenCount === 0);
  readonly isFavourite = computed(() => this.listing.isFavourite(this.bukkenNo));
  private readonly inquiries = this.store.selectSignal(AppSelectors.getInquiryIds);
  readonly inquiry = computed(() =>
    this.inquiries().find(({ bukkenId }) => bukkenId === this.bukkenNo),
  );

  /** The plan that the property was asked for with; what follows belongs to the same. */
  private plan!: SearchPlan;

  constructor() {
    const { stackId } = this;
    inject(Actions)
      .pipe(
        ofType(LoadedFailedBukkenDetail),
        filter(({ payload }) => payload.stackId === stackId),
        takeUntilDestroyed(),
      )
      .subscribe(({ payload: { isUnknown } }) =>
        (isUnknown ? this.isUnknown : this.hasFailed).set(true),
      );
    this.whenLoaded().subscribe(({ room }) => {
      const prm = { item: 'kr', art: '01', propertyId: room.bukkenCd ?? '' };
      this.store.dispatch(LoadMemberInfoList({ payload: { stackId, prm } }));
    });
    this.destroyRef.onDestroy(() =>
      this.store.dispatch(DeleteBukkenDetail({ payload: { stackId } })),
    );
    this.load();
  }

  load(): void {
    this.hasFailed.set(false);
    this.service
      .getCoupleSearch()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((plan) => {
        this.plan = plan;
        const searchPrm = this.service.createBukkenDetailSearchPrm(plan, this.bukkenNo);
        this.store.dispatch(LoadBukkenDetail({ payload: { stackId: this.stackId, searchPrm } }));
      });
  }

  /** Yields once, when the property is there, be it without its pictures. */
  whenLoaded(): Observable<{ room: PropertyDetailModel; plan: SearchPlan }> {
    return this.store.select(BukkenDetailSelectors.getBukkenDetailInfo(this.entry)).pipe(
      first((room) => !!room),
      map((room) => ({ room, plan: this.plan })),
      takeUntilDestroyed(this.destroyRef),
    );
  }
}
