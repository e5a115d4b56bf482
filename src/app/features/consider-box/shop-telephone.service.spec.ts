import { TestBed } from '@angular/core/testing';
import { MemberDetailService } from '@app/core/api/agents.service';
import { GetPropertyListService } from '@app/core/api/inquiries.service';
import { firstValueFrom, of, throwError } from 'rxjs';
import { ShopTelephone } from './shop-telephone.service';

it.each([
  ['the number of the shop', of({ TEL: '03-1' }), '03-1'],
  ['nothing when the shop has none', of({ TEL: '' }), undefined],
  ['nothing when the shop is not known', throwError(() => ({ code: 'E' })), undefined],
])('gives %s', async (_, shop, telephone) => {
  const properties = { bukken_list: { bukken: [{ tenpoCode: 'shop' }] } };
  TestBed.configureTestingModule({
    providers: [
      { provide: GetPropertyListService, useValue: { getPropertyList: () => of(properties) } },
      { provide: MemberDetailService, useValue: { searchMemberDetail: () => shop } },
    ],
  });
  expect(await firstValueFrom(TestBed.inject(ShopTelephone).find('1'))).toBe(telephone);
});
