/*
 * Runs the real MenuRequestsService and MenuService against a mocked store, dialogs and navigator,
 * and checks what reaches pushPage, removePage and dispatch. A test sends a request through
 * MenuService, lets fake time pass the 175 ms that the menu gets for closing, then looks at the
 * mocks. The navigator object and afterConfirmed are shared by the tests, so a lasting change to
 * them carries over into the next one.
 */
import { TestBed } from '@angular/core/testing';
import { menuController } from '@ionic/core/components';
import { Store } from '@ngrx/store';
import { of, Subject } from 'rxjs';
import type { PageElement } from '@app/core/model/page';
import { MenuService } from '@app/navigation/menu.service';
import { NavigatorService } from '@app/navigation/navigator.service';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { AddPlan } from '@app/state/app-search/app-search.actions';
import { MenuRequestsService } from './menu-requests.service';

describe('MenuRequestsService', () => {
  const pushPage = vi.fn();
  const removePage = vi.fn();
  const dispatch = vi.fn();
  const afterConfirmed = new Subject<void>();
  const pages = ['MyPageComponent', 'FaqComponent', 'TalkListComponent'].map(
    (__kvPageId) => ({ __kvPageId }) as PageElement,
  );
  const navigator = {
    pages,
    topPage: pages.at(-1),
    isBusy: false,
    whenFree: async () => {},
    pushPage,
    removePage,
  };
  let mayLeave: boolean;
  let requests: MenuService;

  beforeEach(() => {
    vi.useFakeTimers();
    vi.clearAllMocks();
    mayLeave = true;
    vi.spyOn(menuController, 'open').mockResolvedValue(true);
    vi.spyOn(menuController, 'close').mockResolvedValue(true);
    TestBed.configureTestingModule({
      providers: [
        { provide: Store, useValue: { dispatch } },
        {
          provide: ModalService,
          useValue: {
            open: () => ({ afterConfirmed }),
            dismissAll: () => {},
            whenStill: async () => {},
          },
        },
        {
          provide: NavigatorService,
          useValue: {
            getCurrentNavigator: () => of(navigator),
            // Plays the page on top: while mayLeave is false, the follow-up doesn't run, as when a
            // page refuses to be left.
            onPageClose: (followUp: () => void) => mayLeave && followUp(),
          },
        },
      ],
    });
    requests = TestBed.inject(MenuService);
    TestBed.inject(MenuRequestsService).start();
  });
  afterEach(() => vi.useRealTimers());

  it('opens a page once the menu is out of the way, in place of an older one of its kind', async () => {
    requests.sendTo('FaqComponent');
    // One millisecond short of the menu's 175, so a shorter wait in the service fails here. The
    // async variant also lets the promises run that openPage awaits before it pushes.
    await vi.advanceTimersByTimeAsync(174);
    expect(pushPage).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(1);
    expect(pushPage).toHaveBeenCalledExactlyOnceWith('FaqComponent', { data: {} });
    expect(removePage).toHaveBeenCalledExactlyOnceWith(pages[1]);
  });

  it('opens a page once, however often it is asked for while its code is loading', async () => {
    // The first push leaves the navigator busy, so the second request has to wait in openPage's
    // loop. whenFree then puts the FAQ page on top, and the second request finds its page there
    // and stops.
    pushPage.mockImplementationOnce(() => (navigator.isBusy = true));
    navigator.whenFree = async () => {
      Object.assign(navigator, { isBusy: false, topPage: pages[1] });
    };
    requests.sendTo('FaqComponent');
    requests.sendTo('FaqComponent');
    await vi.runAllTimersAsync();
    expect(pushPage).toHaveBeenCalledOnce();
    // Later tests expect the talk list on top again.
    navigator.topPage = pages.at(-1);
  });

  // Both cases end without a push, but at different points: in the first, the follow-up runs and
  // stops at the page's name, after before; in the second it doesn't run at all.
  it.each([
    ['the page is on top already', 'TalkListComponent', true],
    ['the page on top refuses to be left', 'FaqComponent', false],
  ] as const)('opens nothing when %s', async (_, page, allowed) => {
    const before = vi.fn();
    mayLeave = allowed;
    requests.sendTo(page, { before });
    await vi.runAllTimersAsync();
    expect(pushPage).not.toHaveBeenCalled();
    // Such as the selection of another plan.
    expect(before).toHaveBeenCalledTimes(allowed ? 1 : 0);
  });

  it("adds a plan when the user asks the menu or the plans' dialog, and leaves their page", () => {
    mayLeave = false;
    requests.addPlan();
    vi.runAllTimers();
    expect(dispatch).not.toHaveBeenCalled();

    mayLeave = true;
    requests.showModal(class {}, () => requests.addPlan());
    vi.runAllTimers();
    expect(dispatch).not.toHaveBeenCalled();
    // Confirming sends a second request, which waits for the menu again: hence one more run of the
    // timers before AddPlan is dispatched.
    afterConfirmed.next();
    vi.runAllTimers();
    expect(dispatch).toHaveBeenCalledExactlyOnceWith(AddPlan());
    expect(pushPage).toHaveBeenCalledExactlyOnceWith('SchoolSearchComponent', {
      data: { newPlanFlg: true },
    });
  });
});
