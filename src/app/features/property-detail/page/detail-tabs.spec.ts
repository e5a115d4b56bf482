import { ElementRef, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { BehaviorSubject, of, Subject } from 'rxjs';
import { AppType } from '@app/core/model/app-type';
import type { PageElement } from '@app/core/model/page';
import { PageStack } from '@app/navigation/page-stack.component';
import { NotificationService } from '@app/shared/notification/notification.service';
import { PairingNoticesService } from '@app/shared/pairing/pairing-notices.service';
import { AppSelectors } from '@app/state/app/app.selectors';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';
import { PropertyDetailGaService } from '../property-detail-ga.service';
import { DetailRoom } from './detail-room.service';
import { DetailTabs } from './detail-tabs.service';
import { RoomMatch } from './room-match.service';

/**
 * Shared by all tests, like the mocks below, so calls must be cleared before each one.
 */
const analytics = {
  setScreen: vi.fn(),
  setCustomDimension: vi.fn(),
  sendChangeTab: vi.fn(),
};
const popPage = vi.fn();
const closeNotice = vi.fn();
const dispatch = vi.fn();
let maintenance: BehaviorSubject<boolean>;
/**
 * One entry per opened notice, oldest first; the length therefore tells how often the talk was
 * refused.
 */
let answers: Subject<void>[];
let page: PageElement;
let tabs: DetailTabs;

beforeEach(() => {
  vi.resetAllMocks();
  maintenance = new BehaviorSubject(false);
  answers = [];
  page = Object.assign(document.createElement('div'), { data: {}, __kvPageId: 'page' });
  const isMaintained = signal(false);
  // Must subscribe before DetailTabs does. Subscribers are told in order, and refuse() reads the
  // signal from within the stream's callback: the other way round it would still see the old value
  // and open no notice.
  maintenance.subscribe((value) => isMaintained.set(value));
  const signals = new Map<unknown, unknown>([
    [AppSelectors.getAppType, signal(AppType.Couple)],
    [AppSelectors.getEndScreen, signal({ openedBukkenList: true })],
    [CouplingSelectors.getMaintenanceMode, isMaintained],
  ]);
  TestBed.configureTestingModule({
    providers: [
      DetailTabs,
      { provide: ElementRef, useValue: { nativeElement: page } },
      { provide: PageStack, useValue: { popPage } },
      {
        provide: Store,
        useValue: {
          dispatch,
          // Ignores the selector, which is enough as DetailTabs opens a stream for the maintenance
          // mode only.
          select: () => maintenance,
          selectSignal: (selector: unknown) => signals.get(selector),
        },
      },
      {
        provide: DetailRoom,
        useValue: { bukkenNo: '7', whenLoaded: () => of({ room: {} }) },
      },
      { provide: RoomMatch, useValue: { rates: () => null } },
      { provide: PropertyDetailGaService, useValue: analytics },
      {
        provide: PairingNoticesService,
        useValue: {
          openMaintenanceModal: () => {
            answers.push(new Subject());
            return { afterConfirmed: answers.at(-1), close: closeNotice };
          },
        },
      },
    ],
  });
  tabs = TestBed.inject(DetailTabs);
});

/**
 * Asks the service itself, so the test sees the effect of registering the page and not merely a
 * call. The target is the stubbed room's number.
 */
const handlesTalk = () =>
  TestBed.inject(NotificationService).pageHandlesNotification(
    { appType: AppType.Couple, type: '01', targetId: '7' },
    page,
  );
/**
 * The last action is enough, because remember() is the only place where DetailTabs dispatches.
 */
const endScreen = () => dispatch.mock.lastCall?.[0].payload.endScreen;

it('remembers an open talk, keeps its toasts away, and counts the change once views count', () => {
  tabs.start('bukkenDetail');
  tabs.talk();
  expect(analytics.sendChangeTab).not.toHaveBeenCalled();
  expect(handlesTalk()).toBe(true);
  expect(endScreen()).toEqual({
    openedBukkenList: true,
    name: 'page',
    tab: 'bukkenDetailTalk',
    talkBukkenNo: '7',
  });
  // The stubbed room yields at once, so the view is counted before the next line. The tab is set
  // before the change is sent, hence the category expected below is that of the tab gone to.
  tabs.countView();
  tabs.select('bukkenDetail');
  expect(analytics.sendChangeTab).toHaveBeenCalledExactlyOnceWith('物件詳細');
  expect(handlesTalk()).toBe(false);
  expect(endScreen().talkBukkenNo).toBe('');
});

it('leads back to the property when a maintenance closes the talk', () => {
  tabs.start('bukkenDetailTalk');
  // The notice opens, but the talk stays selected until it is confirmed. The later tap on the talk
  // is refused before anything is set, which makes the second notice.
  maintenance.next(true);
  expect(tabs.selected()).toBe('bukkenDetailTalk');
  answers[0].next();
  expect(tabs.selected()).toBe('bukkenDetail');
  tabs.talk();
  expect(tabs.selected()).toBe('bukkenDetail');
  expect(answers).toHaveLength(2);
});

it('closes a page that was to open on a talk under maintenance', () => {
  maintenance.next(true);
  // select() refuses the talk and leaves null. The stream then reports the maintenance at once,
  // but refusing null opens nothing, so there is one notice. With no tab to fall back on,
  // confirming it pops the page.
  tabs.start('bukkenDetailTalk');
  expect(tabs.selected()).toBeNull();
  expect(answers).toHaveLength(1);
  answers[0].next();
  expect(popPage).toHaveBeenCalledTimes(1);
});

it('opens the talk after all when the maintenance turns out to be over', () => {
  maintenance.next(true);
  tabs.start('bukkenDetailTalk');
  // Nothing is selected yet, so the end of the maintenance selects the tab that start() was given.
  maintenance.next(false);
  expect(closeNotice).toHaveBeenCalledOnce();
  expect(tabs.selected()).toBe('bukkenDetailTalk');
});
