/*
 * Presents the company behind the property with its facts, and leads to the page of all companies
 * that offer it. The data comes from `DetailRoom`; for the other page the numbers of the companies
 * are put into an action before the page is pushed.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import type { TenpoInfo } from '@app/core/model/property-detail';
import { BaseComponent } from '@app/navigation/base.component';
import { AddMemberInfo } from '../../bukken-detail/bukken-detail.actions';
import { subpageId } from '../../detail-subpage';
import { DetailRoom } from '../../page/detail-room.service';
import { ListingTaps } from '../../page/listing-taps.service';
import type { Fact } from '../facts/fact';
import { FactTableComponent } from '../facts/fact-table.component';
import { shopFacts } from '../facts/shop-facts';
import { ShopNameComponent } from './shop-name.component';
import { StaffCommentComponent } from './staff-comment.component';

/**
 * The code stands last, after the rows shared through `shopFacts`; spreading makes a new list and
 * leaves the shared one as it is.
 */
const facts: readonly Fact<TenpoInfo>[] = [
  ...shopFacts,
  { label: ['管理番号'], value: (shop) => shop.tenpoCode },
];

/** The company that offers the property, and the way to the others that do. */
@Component({
  selector: 'room-shop',
  imports: [FactTableComponent, IonButton, IonIcon, ShopNameComponent, StaffCommentComponent],
  templateUrl: './room-shop.component.html',
  styleUrl: './room-shop.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { class: 'section' },
})
export class RoomShopComponent extends BaseComponent {
  private readonly store = inject(Store);
  protected readonly room = inject(DetailRoom);
  protected readonly taps = inject(ListingTaps);
  protected readonly facts = facts;
  /** For those who get no connection by the free number. */
  protected readonly showShopPhoneNumber = signal(false);

  protected showCompanies(): void {
    const { bukkenNo, stackId } = this.room;
    // Two companies with 'A' and 'B' give 'A,B'. While `companies()` is still empty or missing,
    // the result is an empty text, and the action and the page follow all the same.
    const kaiLinkNo = (this.room.companies() ?? []).map(({ tenpo }) => tenpo.kaiLinkNo).join(',');
    this.store.dispatch(AddMemberInfo({ payload: { stackId, kaiLinkNo } }));
    const page = 'BukkenDetailMemberInfoComponent';
    // The numbers are not in the page's data; they travel only by the action, tied to this page by
    // `stackId`.
    this.push(page, { data: { bukkenNo, stackId } }, subpageId(page, stackId));
  }
}
