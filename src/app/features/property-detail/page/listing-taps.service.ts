import { inject, Injectable } from '@angular/core';
import { map, type Observable, of } from 'rxjs';
import type { PropertyDetailModel } from '@app/core/model/property-detail';
import { ListingActions } from '../listing-actions.service';
import { DetailRoom } from './detail-room.service';
import { DetailTabs } from './detail-tabs.service';

/** What the favourite and inquiry buttons of a detail page do, wherever on the page they stand. */
@Injectable()
export class ListingTaps {
  private readonly room = inject(DetailRoom);
  private readonly tabs = inject(DetailTabs);
  private readonly listing = inject(ListingActions);

  /**
   * A tap that comes before the property takes effect when the property is there, as do the next.
   * Only a favourite goes at once: the server may no longer know what it was.
   */
  toggleFavourite(): void {
    const { bukkenNo: bukkenCd } = this.room;
    const room$: Observable<Partial<PropertyDetailModel>> = this.room.isFavourite()
      ? of({ bukkenCd })
      : this.room.whenLoaded().pipe(map(({ room }) => room));
    room$.subscribe((room) =>
      this.listing.toggleFavourite(room, this.tabs.page, { isRaised: true, takesEnded: true }),
    );
  }

  inquireByMail(): void {
    this.room
      .whenLoaded()
      .subscribe(({ room }) => this.listing.inquireByMail(room, this.tabs.page));
  }

  /** `isShopAsked`: the user asks the shop itself, not about the property. */
  inquireByTelephone(isShopAsked = false): void {
    this.room
      .whenLoaded()
      .subscribe(({ room }) => this.listing.inquireByTelephone(room, this.tabs.page, isShopAsked));
  }
}
