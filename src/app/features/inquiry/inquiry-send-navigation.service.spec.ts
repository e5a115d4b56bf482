/*
 * Runs both ways into an inquiry against a real store and checks three traces: the state of the
 * form, the end screen kept for a restart, and the pages asked for.
 */
import { TestBed } from '@angular/core/testing';
import { provideStore, Store } from '@ngrx/store';
import { AppType } from '@app/core/model/app-type';
import { MenuService, type PageRequest } from '@app/navigation/menu.service';
import { UpdatedAppFlg, UpdateUserAppType } from '@app/state/app/app.actions';
import { AppReducer } from '@app/state/app/app.reducer';
import { AppSelectors } from '@app/state/app/app.selectors';
import { FlagService } from '@app/state/app/flag.service';
import { BukkenInquiryReducer } from './bukken-inquiry/bukken-inquiry.reducer';
import { getBukkenInquiry } from './bukken-inquiry/bukken-inquiry.selectors';
import { InquirySendNavigationService } from './inquiry-send-navigation.service';

it('loads what the form needs, and remembers it for a restart', () => {
  // Reducers alone are provided, without effects, so the dispatched loads change the state but
  // call no server.
  TestBed.configureTestingModule({
    providers: [provideStore({ app: AppReducer, bukkenInquiry: BukkenInquiryReducer })],
  });
  const store = TestBed.inject(Store);
  const endScreen = store.selectSignal(AppSelectors.getEndScreen);
  const pages: PageRequest[] = [];
  // Subscribed before the calls, so that both page requests are collected in their order.
  TestBed.inject(MenuService).navigator$.subscribe((page) => pages.push(page));
  const flag = TestBed.inject(FlagService).createFlg();
  store.dispatch(UpdateUserAppType({ payload: { appType: AppType.Society, initFlg: false } }));
  // Puts a flag into the state before the service remembers anything.
  store.dispatch(UpdatedAppFlg({ payload: { flag } }));

  const entry = TestBed.inject(InquirySendNavigationService);
  entry.sendBukkenInquiryInput(['3', '1', '2'], 'u1');
  // The second inquiry is merged into the end screen, so the numbers and the uid of the first must
  // still be there below.
  entry.sendMemberInquiryInput('900001');

  // The count comes from the three requested numbers, as no property has been loaded.
  expect(store.selectSignal(getBukkenInquiry)().toiBukkenCount).toBe(3);
  expect(endScreen()).toMatchObject({
    inquiryngBukkenNumbers: ['3', '1', '2'],
    inquiryUid: 'u1',
    inquiringKaiLinkNo: '900001',
  });
  // The member form gets no data with its page; its number went into the store instead.
  expect(pages.map(({ componentType, option }) => [componentType, option.data])).toEqual([
    ['BukkenInquiryInputComponent', { uid: 'u1' }],
    ['MemberInquiryInputComponent', undefined],
  ]);
});
