/*
 * Lays out one property's page as a scrolling column of sections with an inquiry strap outside the
 * scrolled part. Nothing renders until `room.detail()` holds a property. Sections written without
 * inputs, such as the pictures, overview and place, inject `DetailRoom` and read the property
 * there, while the two fact tables get it through `source`. Taps on the strap come back as events
 * and go to `ListingTaps`, so this class keeps no state of its own.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { InquiryStrapComponent } from '@app/features/inquiry/inquiry-strap.component';
import { DateFormatPipe } from '@app/shared/ui/pipes/date.pipe';
import { DetailRoom } from '../page/detail-room.service';
import { ListingTaps } from '../page/listing-taps.service';
import { RoomAccessComponent } from './access/room-access.component';
import { LastButtonsComponent } from './ask/last-buttons.component';
import { RecommendButtonsComponent } from './ask/recommend-buttons.component';
import { FactTableComponent } from './facts/fact-table.component';
import { basicFacts, furtherFacts } from './facts/room-facts';
import { RoomMatchDegreeComponent } from './match/room-match-degree.component';
import { NearbyPlacesComponent } from './nearby-places.component';
import { PhotoStripComponent } from './pictures/photo-strip.component';
import { RoomPicturesComponent } from './pictures/room-pictures.component';
import { RoomPlaceComponent } from './place/room-place.component';
import { RoomOverviewComponent } from './room-overview.component';
import { RoomShopComponent } from './shop/room-shop.component';

/** Everything about one property, from top to bottom. Each section shows as soon as it can. */
@Component({
  selector: 'part-bukken-detail',
  imports: [
    DateFormatPipe,
    FactTableComponent,
    InquiryStrapComponent,
    LastButtonsComponent,
    NearbyPlacesComponent,
    PhotoStripComponent,
    RecommendButtonsComponent,
    RoomAccessComponent,
    RoomMatchDegreeComponent,
    RoomOverviewComponent,
    RoomPicturesComponent,
    RoomPlaceComponent,
    RoomShopComponent,
  ],
  template: `
    @if (room.detail(); as detail) {
      <div class="body">
        @if (room.inquiry(); as inquiry) {
          <p class="inquired">
            この物件は{{ inquiry.date | dateFormat: 'yyyy/MM/dd' }}に問い合わせしました。
          </p>
        }
        <room-pictures />
        <room-overview />
        <room-place />
        <room-access />
        <room-match-degree />
        <recommend-buttons />
        <section class="section">
          <h2 class="section__title">基本情報</h2>
          <fact-table [facts]="basicFacts" [source]="detail" />
        </section>
        <section class="section">
          <h2 class="section__title">物件概要</h2>
          <fact-table [facts]="furtherFacts" [source]="detail" />
          <p class="note">※「ー」と表示されている項目については、情報提供会社にご確認ください。</p>
        </section>
        <nearby-places />
        <photo-strip />
        <room-shop />
        <last-buttons />
      </div>
      <inquiry-strap
        text="物件の空室状況などを問い合わせ（無料）"
        [canCall]="detail.tenpo.freedialFlg === '1'"
        [canMail]="!!detail.tenpo.ryutsuToiawaseUrl"
        (telInquiry)="taps.inquireByTelephone()"
        (mailInquiry)="taps.inquireByMail()"
      />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      min-height: 0;
    }

    /* As wide as the window, so that a mouse wheel works beside the text too */
    .body {
      flex: 1;
      min-height: 0;
      margin: 0 calc(50% - 50vw);
      padding: 0 calc(50vw - 50%);
      overflow-y: auto;
      overscroll-behavior-y: contain;
    }

    .inquired {
      padding: var(--space-s) var(--space-l);
      background: var(--color-brand-soft);
      color: var(--color-brand-text);
      font-size: var(--text-s);
      text-align: center;
    }

    room-overview {
      display: block;
      padding-top: var(--space-l);
    }

    room-shop {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PartBukkenDetailComponent {
  /**
   * The signals are read in the template, so a section or the strap follows a later change without
   * any code here. `inquiry()` is checked apart from `detail()`: without an inquiry only the line
   * with its date is left out.
   */
  protected readonly room = inject(DetailRoom);
  /**
   * The strap offers a call only if `freedialFlg` is exactly the text '1', and mail only if
   * `ryutsuToiawaseUrl` is not empty. With '0' and an address, for example, `canCall` is false and
   * `canMail` is true.
   */
  protected readonly taps = inject(ListingTaps);
  /**
   * A template reads members of its class and not the module's imports, hence these two fields.
   */
  protected readonly basicFacts = basicFacts;
  /**
   * Goes to a second table over the same `detail`; the lists differ, the source does not.
   */
  protected readonly furtherFacts = furtherFacts;
}
