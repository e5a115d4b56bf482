/*
 * Asks for inquiries before their slice exists, then loads the late slices and looks at the state
 * and the HTTP requests. Together they show that reducers and effects both catch up, and that each
 * action is answered once.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { GetInquiryBukkenList } from '@app/features/inquiry/inquiry-list/inquiry-list.actions';
import { InquiryListInitialState } from '@app/features/inquiry/inquiry-list/inquiry-list.reducer';
import { getInquiryList } from '@app/features/inquiry/inquiry-list/inquiry-list.selectors';
import { ResetStoreAction } from '@app/state/app/app.actions';
import { SliceLoaderService } from './slice-loader.service';
import { provideStoreAlone } from './store.fixture';

describe('SliceLoaderService', () => {
  const ask = (number: string) =>
    TestBed.inject(Store).dispatch(GetInquiryBukkenList({ payload: { bukkenNumbers: [number] } }));
  const state = () => TestBed.inject(Store).selectSignal(getInquiryList)();
  // `match` also takes the requests it finds off the list of open ones, so each call counts only
  // those made since the last.
  const requests = () =>
    TestBed.inject(HttpTestingController).match(({ body }) =>
      `${body}`.includes('getPropertyList'),
    );

  beforeEach(() =>
    TestBed.configureTestingModule({
      providers: [provideStoreAlone()],
    }),
  );

  it('lets a slice answer once what was asked before it came', async () => {
    const slices = TestBed.inject(SliceLoaderService);
    ask('1');
    // Two callers at the same time share one promise. If the slices came twice, the action could
    // be answered by two requests.
    await Promise.all([slices.load(), slices.load()]);
    expect(state()).toMatchObject({ getBukkenListLoading: true, askedNumbers: ['1'] });
    expect(requests()).toHaveLength(1);

    // From here the slice hears actions directly. One new request shows that the earlier action
    // isn't replayed and the new one isn't heard twice.
    ask('2');
    expect(state().askedNumbers).toEqual(['2']);
    expect(requests()).toHaveLength(1);
    TestBed.inject(Store).dispatch(ResetStoreAction());
    expect(state()).toEqual(InquiryListInitialState);
  });

  it('forgets what was asked before the mode changed', async () => {
    const slices = TestBed.inject(SliceLoaderService);
    ask('1');
    // The reset empties the list of kept actions, so there is nothing to replay after loading: no
    // state and no request of the old mode.
    TestBed.inject(Store).dispatch(ResetStoreAction());
    await slices.load();
    expect(state()).toEqual(InquiryListInitialState);
    expect(requests()).toEqual([]);
  });
});
