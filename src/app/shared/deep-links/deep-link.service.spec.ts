/*
 * Sends links in where the phone does, through the global `handleOpenURL`, and checks what comes
 * out at the mocked menu, navigator and dialog. The store and its reducers are real, so a mode
 * that a link sets is really in force for the steps that follow. The tests first call `start`,
 * which builds the services for one mode and registers `handleOpenURL`; before that there is
 * nothing to call. Dialog answers, the page in front and the clock are in the tests' hands, which
 * lets them stop between a link, the user's consent, the change of mode and the opening of the
 * page.
 */
import { TestBed } from '@angular/core/testing';
import { provideStore, Store } from '@ngrx/store';
import { defer, of } from 'rxjs';
import { type AppMode, AppType } from '@app/core/model/app-type';
import type { PageElement, PageNavigator } from '@app/core/model/page';
import type { SearchPlan } from '@app/core/model/search-plan';
import { MenuService } from '@app/navigation/menu.service';
import { NavigatorService } from '@app/navigation/navigator.service';
import { UpdateCoupleNavi, UpdateUserAppType } from '@app/state/app/app.actions';
import { AppInitialState, AppReducer } from '@app/state/app/app.reducer';
import { BukkenListService } from '@app/state/app/bukken-list.service';
import { ChangePlan } from '@app/state/app-search/app-search.actions';
import { AppSearchReducer, createAppSearchState } from '@app/state/app-search/app-search.reducer';
import { ModalService } from '../ui/dialog/modal.service';
import { ModalRef } from '../ui/dialog/modal-ref';
import { DeepLinkService } from './deep-link.service';

describe('DeepLinkService', () => {
  const sendTo = vi.fn();
  const openPropertyList = vi.fn();
  const onPageClose = vi.fn();
  const updateBukkenListFlag = vi.fn();
  const openModal = vi.fn();
  // What `openModal` returns. A test says yes for the user by `dialog.confirm()`, and can watch
  // `afterClosed` to see whether the question was withdrawn.
  let dialog: ModalRef;
  // The page in front. `getCurrentPage` is deferred and reads this variable at each subscription,
  // so a test can let a page appear halfway by assigning another object.
  let page: Partial<PageElement>;
  let store: Store;

  /** Starts the app in a mode, by a link if there is one. */
  const start = (appType: AppType, link?: string) => {
    // The state holds a navigator for the starting mode alone. Any other mode counts as not yet
    // started until a test dispatches its navigator.
    TestBed.configureTestingModule({
      providers: [
        provideStore(
          { app: AppReducer, appSearch: AppSearchReducer },
          {
            initialState: {
              app: { ...AppInitialState, appType, [`${appType}Navi`]: {} },
              appSearch: {
                ...createAppSearchState(),
                searchArray: [{ id: 'first' }, { id: 'second' }] as SearchPlan[],
              },
            },
          },
        ),
        { provide: MenuService, useValue: { sendTo } },
        {
          provide: NavigatorService,
          useValue: { openPropertyList, onPageClose, getCurrentPage: () => defer(() => of(page)) },
        },
        { provide: BukkenListService, useValue: { updateBukkenListFlag } },
        {
          provide: ModalService,
          useValue: { open: openModal, dismissAll: () => {}, whenAnswered: () => of(true) },
        },
      ],
    });
    store = TestBed.inject(Store);
    // The spy passes actions on to the reducers, so a test can count them and still have their
    // effect. It is in place before the service starts.
    vi.spyOn(store, 'dispatch');
    // Has to be set before the start, which reads it once. Without a link it becomes undefined,
    // which also clears what an earlier test has left.
    globalThis.handleOpenURL_LastURL = link;
    TestBed.inject(DeepLinkService).startDeepLinkService();
  };
  // The action that puts a mode in force. Tests compare with it, and dispatch it themselves where
  // the mode changes by something other than the link.
  const switchTo = (appType: AppMode) =>
    UpdateUserAppType({ payload: { appType, initFlg: false, changeFlg: false } });

  beforeEach(() => {
    // The clock is faked before `start` runs, so that waits begun by the services follow
    // `advanceTimersByTime`.
    vi.useFakeTimers();
    // This also wipes return values and implementations, so the ones that the tests rely on are
    // set again below.
    vi.resetAllMocks();
    page = { __kvPageId: 'MyPageComponent' };
    dialog = new ModalRef();
    openModal.mockReturnValue(dialog);
    // By default the page in front lets go at once, and what waits for it runs within the same
    // call.
    onPageClose.mockImplementation((leave: () => void) => leave());
  });
  afterEach(() => vi.useRealTimers());

  const detail = 'BukkenDetailCommonComponent';
  const favourites = 'ConsiderBoxComponent';
  const notices = 'CoupleInfoComponent';
  const articles = 'LifestyleSeriesComponent';
  const interior = (interorType: string) => ({ data: { interorType } });
  // A row holds the link, the page, its options and, where it differs from the page's name, the
  // page's id. The type "x" has no route of its own, so that link falls to the route for its
  // action without a type. In the invitation, the second "://" is dropped before parsing:
  // `a%2525b%252Fcd` becomes `a%25b%2Fcd` by the first decoding and `a%b/cd` by the second. The
  // last row decodes to `a/../..\x`, whose dots lead out of the cases' address, hence "top".
  it.each([
    ['detail?id=123', detail, { data: { bukkenNo: '123' } }],
    ['talk?id=123', detail, { data: { talk: true, bukkenNo: '123' } }],
    ['favorite_list?notification_type=list', favourites, {}],
    ['menu?notification_type=kivora_info', notices, {}],
    ['information_private', notices, { data: { tab: 'myInfo' } }, 'KivoraInfoComponent'],
    [
      'information?notification_type=x&id=7',
      'CoupleDetailInfoComponent',
      { data: { infoId: '7' } },
      'CoupleDetailInfo',
    ],
    // Values arrive encoded twice, and may hold addresses of their own.
    [
      'coupling?coupleId=a%2525b%252Fc://d',
      'CouplingPermitComponent',
      { data: { coupleId: 'a%b/cd', appType: 'student' } },
      'CouplingPermit',
    ],
    // No link leads the articles' browser to other pages of the host.
    ['interior_case?notification_type=kitchen%3Fid=1', articles, interior('kitchen?id=1')],
    ['interior_case?notification_type=../x', articles, interior('top')],
    ['interior_case?notification_type=a/%252e%252e/..%5Cx', articles, interior('top')],
  ])('leads %s to its page', (link, target, options, pageId = target) => {
    start(AppType.Student);
    handleOpenURL(`kivorastudent://${link}`);
    expect(sendTo).toHaveBeenCalledExactlyOnceWith(target, options, pageId);
    // The link's scheme belongs to the mode in use, so there is nothing to ask.
    expect(openModal).not.toHaveBeenCalled();
  });

  // In turn: a type that none of the action's routes has, a missing type where the only route
  // demands one, an unknown action, and a scheme that belongs to no mode.
  it.each([
    'kivorastudent://favorite_list?notification_type=other',
    'kivorastudent://menu',
    'kivorastudent://unknown',
    'other://detail?id=123',
  ])('leaves %s alone', (link) => {
    start(AppType.Student);
    handleOpenURL(link);
    expect(sendTo).not.toHaveBeenCalled();
    expect(openModal).not.toHaveBeenCalled();
  });

  it('shows the new rooms of the plan that a student is told of, by building', () => {
    start(AppType.Student);
    handleOpenURL('kivorastudent://list_build?planId=second');
    const { user } = AppInitialState;
    // This route names no page, so the navigator gets a callback instead. The test calls it with a
    // list page's name and id to choose the list by building.
    const [open] = openPropertyList.mock.lastCall!;
    open('BukkenListBuildComponent', 'BukkenListBuildComponent');
    // The page on top may refuse to be left, and its plan stays selected then.
    expect(store.dispatch).not.toHaveBeenCalled();
    // The plan changes only in this hook, which the menu is handed along with the page. "second"
    // is at index 1 of the plans in the state.
    sendTo.mock.lastCall![1].before();
    expect(store.dispatch).toHaveBeenCalledWith(ChangePlan({ payload: { user, selectIndex: 1 } }));
    expect(updateBukkenListFlag).toHaveBeenCalledWith('tatemono', 'newDesc');
    expect(openPropertyList).toHaveBeenCalledTimes(1);
  });

  it('asks before it changes the mode, and opens the page when the new mode has started', () => {
    start(AppType.Student);
    handleOpenURL('kivoracouple://detail?id=123');
    expect(openModal.mock.lastCall?.[1].data.content).toBe(
      '現在「学生ひとり暮らし」を使用しています。<br>「カップルふたり暮らし」に切り替えて物件を確認しますか。',
    );
    expect(store.dispatch).not.toHaveBeenCalled();
    dialog.confirm();
    // Counted before the test dispatches anything itself, as its own actions go through the same
    // spy.
    expect(store.dispatch).toHaveBeenCalledExactlyOnceWith(switchTo(AppType.Couple));
    // The mode has changed but has no navigator yet, so time alone must not open the page.
    vi.advanceTimersByTime(2000);
    expect(sendTo).not.toHaveBeenCalled();
    store.dispatch(UpdateCoupleNavi({ payload: { coupleNavi: {} as PageNavigator } }));
    expect(sendTo).toHaveBeenCalledTimes(1);
  });

  it('asks about the last of several links', () => {
    start(AppType.Student);
    const closed = vi.fn();
    dialog.afterClosed.subscribe(closed);
    handleOpenURL('kivoracouple://detail?id=123');
    // The first dialog is used up once the second link closes it, so the second question needs one
    // of its own.
    openModal.mockReturnValue(new ModalRef());
    handleOpenURL('kivorasociety://detail?id=123');
    expect(closed).toHaveBeenCalledOnce();
    expect(openModal).toHaveBeenCalledTimes(2);
  });

  it('keeps the mode when the user has followed another link before the page in front lets go', () => {
    // Takes away the immediate consent. The callback is now only recorded, and the test decides
    // when the page lets go.
    onPageClose.mockReset();
    start(AppType.Student);
    handleOpenURL('kivoracouple://detail?id=123');
    dialog.confirm();
    handleOpenURL('kivorastudent://detail?id=123');
    const [leave] = onPageClose.mock.lastCall!;
    // The consent comes after the second link has had its page. It must neither switch the mode
    // nor open a second page.
    leave();
    expect(store.dispatch).not.toHaveBeenCalled();
    expect(sendTo).toHaveBeenCalledOnce();
  });

  it('opens no page for a link whose mode has been left before it was there', () => {
    start(AppType.Student);
    handleOpenURL('kivoracouple://detail?id=123');
    dialog.confirm();
    // Leaving the mode drops the link for good. The later return to it, navigator included, must
    // not bring the page back.
    store.dispatch(switchTo(AppType.Society));
    vi.advanceTimersByTime(2000);
    store.dispatch(switchTo(AppType.Couple));
    store.dispatch(UpdateCoupleNavi({ payload: { coupleNavi: {} as PageNavigator } }));
    vi.advanceTimersByTime(2000);
    expect(sendTo).not.toHaveBeenCalled();
  });

  it('gives a mode to somebody without one only for an invitation or a school', () => {
    start(AppType.None);
    handleOpenURL('kivoracouple://detail?id=123');
    expect(store.dispatch).not.toHaveBeenCalled();
    handleOpenURL('kivoracouple://information?id=7&notification_type=disaster');
    // A disaster notice opens in whatever mode is in use, even in none, and so sets no mode. The
    // link before it did nothing.
    expect(sendTo).toHaveBeenCalledTimes(1);
    handleOpenURL('kivoracouple://coupling?coupleId=1');
    expect(openModal).not.toHaveBeenCalled();
    // With no mode to leave, the invitation sets its own without a question.
    expect(store.dispatch).toHaveBeenCalledExactlyOnceWith(switchTo(AppType.Couple));
  });

  it('follows the link that started the app once its first page is there', () => {
    // Without a page id the page doesn't count as there yet.
    page = {};
    start(AppType.Couple, 'kivoracouple://talks');
    vi.advanceTimersByTime(500);
    expect(sendTo).not.toHaveBeenCalled();
    page = { __kvPageId: 'MyPageComponent' };
    vi.advanceTimersByTime(100);
    expect(sendTo).toHaveBeenCalledTimes(1);
    // Later links wait for nothing, whatever page they meet.
    page = {};
    handleOpenURL('kivoracouple://talks');
    expect(sendTo).toHaveBeenCalledTimes(2);
  });

  it('starts after a broken link, and tells of a later one', () => {
    // `%25E3` decodes to `%E3`, the beginning of an incomplete UTF-8 character, on which the
    // second decoding throws. The start swallows that, but by then `handleOpenURL` is registered,
    // and a call to it passes the error on.
    expect(() => start(AppType.Couple, 'kivoracouple://talk?id=%25E3')).not.toThrow();
    expect(() => handleOpenURL('kivoracouple://talk?id=%25E3')).toThrow();
  });
});
