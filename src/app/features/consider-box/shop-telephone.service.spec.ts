/*
 * Checks that a call is offered before the shop's number is known, and that the number still
 * reaches the open dialog. Each row supplies one answer of the shop lookup, while a subject holds
 * back the property list until the test lets it go.
 */
import { TestBed } from '@angular/core/testing';
import { NEVER, of, Subject, throwError } from 'rxjs';
import { MemberDetailService } from '@app/core/api/agents.service';
import { GetPropertyListService } from '@app/core/api/inquiries.service';
import type { FavoriteBukkenItem } from '@app/core/model/favourites';
import { InquirySendNavigationService } from '@app/features/inquiry/inquiry-send-navigation.service';
import { ShopTelephone } from './shop-telephone.service';

it.each([
  ['the number of the shop', of({ TEL: '03-1' }), '03-1'],
  ['nothing when the shop has none', of({ TEL: '' }), undefined],
  ['nothing when the shop is not known', throwError(() => ({ code: 'E' })), undefined],
])('offers a call at once, and adds %s', (_, shop, telephone) => {
  const offerCall = vi.fn(() => ({ afterDestroyed: NEVER }));
  const properties = new Subject();
  TestBed.configureTestingModule({
    providers: [
      { provide: GetPropertyListService, useValue: { getPropertyList: () => properties } },
      { provide: MemberDetailService, useValue: { searchMemberDetail: () => shop } },
      { provide: InquirySendNavigationService, useValue: { offerCall } },
    ],
  });
  TestBed.inject(ShopTelephone).offerCall({ cd: '1' } as FavoriteBukkenItem);
  // The property list has sent nothing yet, so the dialog can't have waited for the lookup.
  expect(offerCall).toHaveBeenCalledOnce();
  properties.next({ bukken_list: { bukken: [{ tenpoCode: 'shop' }] } });
  // The mock keeps a reference to the options, whose shopTel is a getter, so the value compared
  // here is the one after the lookup.
  expect(offerCall).toHaveBeenCalledWith(
    expect.anything(),
    expect.objectContaining({ shopTel: telephone }),
  );
});
