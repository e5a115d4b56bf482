/*
 * Tests the input page with the real reducers, while the page stack and the telephone dialog are
 * mocks. No effects are provided, so the tests dispatch the server's answers themselves. `start`
 * loads one property, creates the page and types a text; what it returns presses the page's
 * buttons. The mocks and `dialog` are shared by all tests, which is why calls and local storage
 * are cleared before each.
 */
import { TestBed } from '@angular/core/testing';
import { provideStore, Store } from '@ngrx/store';
import type { InquiryPropertyItem } from '@app/core/model/inquiry';
import { PageParams } from '@app/navigation/page-params';
import { PageStack } from '@app/navigation/page-stack.component';
import { ModalRef } from '@app/shared/ui/dialog/modal-ref';
import { AppReducer } from '@app/state/app/app.reducer';
import { AppSearchReducer } from '@app/state/app-search/app-search.reducer';
import { LocalStorageService } from '@app/state/storage/local-storage.service';
import { writeRecord } from '@app/state/storage/stored-record';
import { CallCrayonReducer } from '../call-crayon/call-crayon.reducer';
import type { TelModalConfig } from '../call-crayon/tel-modal-config';
import { UnansweredSend } from '../form/unanswered-send';
import { MemberDetailReducer } from '../member-detail/member-detail.reducer';
import { TelephoneDialog } from '../telephone-dialog';
import {
  EndBukkenToiValidation,
  GetPropertyList,
  SuccessGetPropertyList,
} from './bukken-inquiry.actions';
import { BukkenInquiryReducer } from './bukken-inquiry.reducer';
import { getBukkenInquiry } from './bukken-inquiry.selectors';
import { BukkenInquiryInputComponent } from './bukken-inquiry-input.page';

/**
 * The flag '1' is what lets the page offer a call, and together with the shop's code it makes the
 * page ask for the shop's record. That record doesn't come here, so the dialog has to do without a
 * telephone number.
 */
const property = {
  cd: '1',
  img: { shashin: '', mdr: '' },
  domain_list: { domain_name: '' },
  tenpoCode: '900001',
  freedial_flg: '1',
} as InquiryPropertyItem;
const popPage = vi.fn(async () => true);
const pushPage = vi.fn(async () => undefined);
const whenFree = async () => undefined;
let dialog: ModalRef;
/**
 * Each opening makes a new ModalRef and keeps it in `dialog`, through which a test plays the
 * user's answer.
 */
const open = vi.fn((_call: object, _config: TelModalConfig) => (dialog = new ModalRef()));

const start = (uid?: string) => {
  TestBed.configureTestingModule({
    providers: [
      provideStore({
        app: AppReducer,
        appSearch: AppSearchReducer,
        bukkenInquiry: BukkenInquiryReducer,
        callCrayon: CallCrayonReducer,
        memberDetail: MemberDetailReducer,
      }),
      { provide: TelephoneDialog, useValue: { open } },
      {
        provide: PageStack,
        useValue: { pages: [{}, {}], topPage: {}, popPage, pushPage, whenFree },
      },
      { provide: PageParams, useValue: { data: { uid } } },
    ],
  });
  const store = TestBed.inject(Store);
  // Both actions go out before the page exists, so it finds its property at once. One number is
  // asked for and one property comes, so there is nothing missing to alert about.
  store.dispatch(GetPropertyList({ payload: { bukkenNumbers: ['1'] } }));
  const propertyList = { bukken_count: 1, bukken_list: { bukken: [property] } };
  store.dispatch(SuccessGetPropertyList({ payload: { propertyList } }));
  const fixture = TestBed.createComponent(BukkenInquiryInputComponent);
  fixture.detectChanges();
  const page: HTMLElement = fixture.nativeElement;
  const field = page.querySelector<HTMLTextAreaElement>('#otherRequest')!;
  field.value = '見学したいです。';
  // Setting `value` from code fires no event, and without one the page wouldn't learn of the text.
  field.dispatchEvent(new Event('input'));
  fixture.detectChanges();
  return {
    fixture,
    goOn: () => page.querySelector<HTMLElement>('inquiry-next-step ion-button')!.click(),
    leave: () => page.querySelector<HTMLElement>('part-header ion-button')!.click(),
  };
};

beforeEach(() => {
  localStorage.clear();
  vi.clearAllMocks();
});

it('closes at once when the inquiry didn’t begin at a property’s detail', () => {
  start().leave();
  expect(open).not.toHaveBeenCalled();
  expect(popPage).toHaveBeenCalledOnce();
});

describe('the confirm page', () => {
  const startFilledIn = () => {
    const contact = { firstName: '山田', lastName: '花子', mailAddress: 'hanako@example.jp' };
    const form = { ...contact, contents: ['02:実際に物件を見たい'] };
    // Has to be stored before the page is created, as the constructor looks for the draft. The
    // subject ends in a space because the page appends its property numbers, and here there are
    // none.
    localStorage.setItem('InquiryDraft', writeRecord('V1', { subject: 'properties ', form }));
    return start();
  };
  const answerCheck = async (CODE: string) => {
    const validationResult = { CODE, VALIDATE_MESSAGE: '' };
    TestBed.inject(Store).dispatch(EndBukkenToiValidation({ payload: { validationResult } }));
    // A timer runs after the pending promise callbacks, so the page has got past its `await` when
    // the test goes on.
    await new Promise((resolve) => setTimeout(resolve));
  };

  it.each([
    ['opens after the check', () => {}, 1],
    ['doesn’t follow a user who has left', ({ leave }: ReturnType<typeof start>) => leave(), 0],
    [
      'doesn’t follow a user whom a link has led away',
      ({ fixture }: ReturnType<typeof start>) =>
        fixture.nativeElement.dispatchEvent(new Event('hide')),
      0,
    ],
  ])('%s', async (_, act, pushes) => {
    const form = startFilledIn();
    form.goOn();
    // Falls between the start of the check and its answer, the gap in which a user can leave.
    act(form);
    await answerCheck('0');
    expect(pushPage).toHaveBeenCalledTimes(pushes);
  });

  it('opens for a double only when the answer to the first send got lost', async () => {
    const { goOn } = startFilledIn();
    goOn();
    await answerCheck('0');
    // The first round has put this request into the store. Using it for the lost send makes that
    // send equal to what the form still holds.
    const inquiryParam = TestBed.inject(Store).selectSignal(getBukkenInquiry)().requestParam;
    // The first round has opened the confirm page, which mustn't count below.
    pushPage.mockClear();

    goOn();
    // '2' is the answer for a double. Nothing has been sent yet as far as the page knows, so it
    // stays where it is.
    await answerCheck('2');
    expect(pushPage).not.toHaveBeenCalled();

    const send = { inquiryParam, num: '1', bukkenNo: '1', toiNoResult: { REQUEST_NO: 'Q1' } };
    // The operator that `follow` returns isn't needed: the call itself notes the send as
    // unanswered.
    TestBed.inject(UnansweredSend).follow(send, { TOTAL_RESULT_CODE: '000' });
    goOn();
    await answerCheck('2');
    expect(pushPage).toHaveBeenCalledOnce();
  });
});

// Each row gives the user's answer, how often the page closes, and the text left in the draft. A
// call closes the page but keeps the draft, the end of the inquiry drops it, and a mere closing of
// the dialog leaves the user on the page.
it.each([
  ['a call', () => dialog.called(), 1, '見学したいです。'],
  ['the end of the inquiry', () => dialog.confirm(), 1, undefined],
  ['neither', () => dialog.close(), 0, '見学したいです。'],
])('offers a call without a shop’s record; after %s', (_, answer, pops, kept) => {
  const { fixture, leave } = start('u1');
  leave();
  // A second press while the dialog is open mustn't open another one.
  leave();
  expect(open).toHaveBeenCalledOnce();
  expect(open.mock.calls[0][1]).toMatchObject({ bukkenCd: '1', shopTel: undefined });
  answer();
  expect(popPage).toHaveBeenCalledTimes(pops);
  fixture.destroy();
  const [draft] = TestBed.inject(LocalStorageService).getInquiryDrafts();
  expect(draft?.form['requestText']).toBe(kept);
});
