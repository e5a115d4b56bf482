/*
 * Checks the talk in four parts: the pure merge functions, the drafts, the messages left over from
 * an earlier run, and finally the store with its real reducers and effects. In the last part only
 * the edges are faked: frames and reconnections are pushed through subjects, and HTTP requests
 * stay open until a test answers them by key, which is the mode for a list of rooms and the room's
 * number for messages. The order in which a test answers and pushes is therefore what it examines.
 */
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Actions, ofType, provideEffects } from '@ngrx/effects';
import { provideStore, Store } from '@ngrx/store';
import { of, Subject } from 'rxjs';
import { ChatService } from '@app/core/api/chat.service';
import type { RequestParameters } from '@app/core/api/parameters';
import { GetTalkMessageService, GetTalkShareListService } from '@app/core/api/talk.service';
import { readTalks } from '@app/core/api/talk-records';
import { createDefaultUser } from '@app/core/constants/app-types';
import { AppType } from '@app/core/model/app-type';
import { CouplingStatus } from '@app/core/model/coupling';
import type { TalkMessage, TalkRoom } from '@app/core/model/talk';
import { NotificationService } from '@app/shared/notification/notification.service';
import { UpdateUserInfo } from '@app/state/app/app.actions';
import { AppReducer } from '@app/state/app/app.reducer';
import {
  DeleteCouplingSuccessAction,
  GetCouplingStateAction,
  GetCouplingStateSuccessAction,
} from '@app/state/coupling/coupling.actions';
import { CouplingReducer } from '@app/state/coupling/coupling.reducer';
import { answer, dispatch, fail, request, requests } from '@app/state/requests.fixture';
import { AppDatabase } from '@app/state/storage/app-database';
import { writeRecord } from '@app/state/storage/stored-record';
import { PushService } from '@app/state/tracking/push.service';
import { getCountChange, mergeMessages, mergeNewest, mergeRooms } from './merge-talk';
import { OutgoingMessages } from './outgoing-messages.service';
import * as TalkActions from './talk.actions';
import { TalkEffects } from './talk.effects';
import { TalkReducer } from './talk.reducer';
import { TalkSelectors } from './talk.selectors';
import { TalkConnectionEffects } from './talk-connection.effects';
import { TalkDrafts } from './talk-drafts.service';
import { TalkRoomsEffects } from './talk-rooms.effects';
import { TalkState } from './talk-state.service';

const appType = AppType.Couple;
const roomId = 'p-1';

/**
 * The date follows from the id, so ids have to be numeric and a higher one is later: '3' gets the
 * date 3000 and the text 'text 3'.
 */
const message = (id: string, sender: string, read = false): TalkMessage => ({
  id,
  sender,
  read,
  date: 1000 * Number(id),
  type: '01',
  data: `text ${id}`,
  sent: true,
});
/**
 * `creationDate` must not be 0, or the selectors would hide the room as a placeholder. `count`
 * follows the messages unless `changes` sets another.
 */
const room = (messages: TalkMessage[], changes: Partial<TalkRoom> = {}): TalkRoom => ({
  id: roomId,
  propertyId: roomId,
  creationDate: 1,
  starterId: 'me',
  unreadCount: 0,
  count: messages.length,
  messages,
  ...changes,
});
/**
 * Both ends are included: 71 to 120 makes 50 messages.
 */
const messages = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, index) => message(`${from + index}`, 'you'));
const ids = (held: readonly TalkMessage[]) => held.map(({ id }) => id);

describe('what is merged', () => {
  it('keeps the number of messages that only an earlier reply has told', () => {
    // The app holds the newest 50 of 120 messages.
    const held = room(messages(71, 120), { count: 120 });
    // A list of rooms brings just the newest message and no usable number. Merging has to keep 120
    // and the 50 messages, yet take over that number 120 has been read.
    const fresh = room([message('120', 'you', true)], { count: 0 });
    const [merged] = mergeRooms([held], [fresh], []);
    expect(merged).toMatchObject({ count: 120 });
    expect(merged.messages).toHaveLength(50);
    expect(merged.messages.at(-1)?.read).toBe(true);
  });

  it('leaves no hole when more messages have come than a reply holds', () => {
    // The reply wasn't full, so nothing can be missing between 3 and 4, and both parts are joined.
    expect(ids(mergeNewest(messages(1, 3), messages(4, 5), false))).toHaveLength(5);
    // A full reply that shares message 4 with those held leaves no gap either.
    expect(ids(mergeNewest(messages(1, 4), messages(4, 5), true))).toHaveLength(5);
    // Full and without a common message: number 3 may be missing, so the held ones are dropped.
    // They can be loaded again as previous messages, which are asked for from the oldest one held.
    expect(ids(mergeNewest(messages(1, 2), messages(4, 5), true))).toEqual(['4', '5']);
  });

  it('keeps the order of messages from the same second, or older ones would never load', () => {
    // With equal dates, sorting by date can't help; the order has to come from the places in both
    // lists.
    const page = (from: number, to: number) =>
      messages(from, to).map((one) => ({ ...one, date: 1000 }));
    const newest = mergeNewest(page(6, 6), page(4, 6), true);
    const all = mergeMessages(page(1, 3), newest);
    expect(ids(all)).toEqual(['1', '2', '3', '4', '5', '6']);
    // As when the partner reads along, or when an answer has been overtaken.
    expect(ids(mergeMessages(all, page(2, 2)))).toEqual(ids(all));
    // An overtaken answer that holds known messages must not move them behind 5 and 6.
    expect(ids(mergeMessages(all, page(1, 4)))).toEqual(ids(all));
    // Here 3 and 4 are new and belong between 2 and 5, which can be seen only from their following
    // 2 in the reply.
    expect(ids(mergeMessages([...page(1, 2), ...page(5, 5)], page(1, 4)))).toEqual(ids(page(1, 5)));
  });

  it('takes no message for unread that has been read while an answer was on its way', () => {
    // The read copy comes first and the unread one second, so the later argument must not simply
    // win.
    const [merged] = mergeMessages([message('1', 'you', true)], [message('1', 'you')]);
    expect(merged.read).toBe(true);
  });

  // The last column is the expected change for a room with two unread messages of the partner, 1
  // and 2. Only an unknown, unread message of the partner adds one, and only a known unread one
  // that has now been read takes one away.
  it.each([
    ['own', message('3', 'me'), 0],
    ['new', message('3', 'you'), 1],
    ['new and read', message('3', 'you', true), 0],
    ['known', message('1', 'you'), 0],
    ['read by now', message('1', 'you', true), -1],
  ])('counts a message that is %s', (_, received, change) => {
    const held = room([message('1', 'you'), message('2', 'you')], { unreadCount: 2 });
    expect(getCountChange(held, received, 'me')).toBe(change);
  });
});

it('keeps what is being written until it is sent in some tab, or meant for an earlier partner', () => {
  localStorage.clear();
  // A new injector stands for a new start of the app or another tab. Services from earlier calls
  // live on, and all share the same `localStorage`.
  const start = (coupleId: string) => {
    TestBed.resetTestingModule();
    TestBed.configureTestingModule({
      providers: [{ provide: TalkState, useValue: { coupleId: () => coupleId } }],
    });
    return TestBed.inject(TalkDrafts);
  };
  const [one, other] = ['p-1', 'p-2'].map((id) => ({ appType, roomId: id }));
  const drafts = start('c-1');
  drafts.set(one, 'begun');
  drafts.set(other, 'deleted');
  // Setting an empty text is how a draft is removed.
  drafts.set(other, '');
  const again = start('c-1');
  expect([again.get(one), again.get(other)]).toEqual(['begun', '']);

  // Another tab sends it.
  start('c-1').set(one, '');
  // An open tab goes on with its own copy until it hears of the change.
  expect(again.get(one)).toBe('begun');
  // Browsers send this event only to other documents than the one that wrote, so within a single
  // test it has to be dispatched by hand.
  dispatchEvent(new StorageEvent('storage', { key: 'TalkDrafts' }));
  expect(again.get(one)).toBe('');

  again.set(one, 'for you');
  // The text was kept for couple c-1, so it must not turn up for c-2.
  expect(start('c-2').get(one)).toBe('');
});

describe('messages on their way when the app ended', () => {
  const resume = vi.fn();
  const opened$ = new Subject<void>();
  const start = (kept: unknown, messages?: TalkMessage[]) => {
    resume.mockClear();
    // Has to be written before the service is created, because that is when the leftovers are
    // looked for.
    localStorage.setItem('OutgoingTalk', writeRecord('V1', kept));
    const state = { coupleId: () => 'c-1', room: () => messages && { messages }, selfId: 'me' };
    TestBed.configureTestingModule({
      providers: [
        {
          provide: ChatService,
          useValue: { resume, opened$, confirm: vi.fn(), sendMessage: () => ({}) },
        },
        { provide: TalkState, useValue: state },
      ],
    });
    TestBed.inject(OutgoingMessages);
    return settle();
  };
  // Waits for a macrotask, by when the promises around the lock have been resolved.
  const settle = () => new Promise((resolve) => setTimeout(resolve));
  // Removes the fake put on `navigator` itself, so that the next test doesn't find it.
  afterEach(() => Reflect.deleteProperty(navigator, 'locks'));

  // The first value isn't a list; the second is one, but with entries that lack what a message
  // needs.
  it.each([[{ foreign: 1 }], [[null, 'foreign', { frame: null }]]])(
    'are not found in %j, and the app starts',
    async (kept) => {
      await start(kept);
      expect(resume).not.toHaveBeenCalled();
    },
  );

  it.each([
    ['connects', () => opened$.next()],
    [
      'writes',
      () => TestBed.inject(OutgoingMessages).send({ appType, roomId }, { type: '01', data: '' }),
    ],
  ])('are left to the tab that has them, until it is closed and this one %s', async (_, act) => {
    let isOtherOpen = true;
    // Behaves like the Web Locks API with `ifAvailable`: the callback gets null while another tab
    // holds the lock, and a lock object otherwise.
    const request = async (_name: string, _options: object, hold: (lock: object | null) => void) =>
      hold(isOtherOpen ? null : {});
    Object.defineProperty(navigator, 'locks', { configurable: true, value: { request } });
    await start([{ appType, message: {}, frame: { data: {} }, known: [] }]);
    expect(resume).not.toHaveBeenCalled();
    // From here on the other tab counts as closed. Nothing tells this one, so it has to ask for
    // the lock again when it connects or writes.
    isOtherOpen = false;
    act();
    await settle();
    expect(resume).toHaveBeenCalledOnce();
  });

  it('arrive although an earlier version has noted a later time, as it did west of Japan', async () => {
    // Nine hours ahead, while the server's copy below is dated one second from now. Compared by
    // time alone, that copy would seem older than the message it answers.
    const later = Date.now() + 9 * 3_600_000;
    const { id, type, data } = message('1', 'me');
    const kept = { appType, roomId, coupleId: 'c-1', message: { type, data }, known: [] };
    const sent = { ...message(id, 'me'), date: Date.now() + 1000 };
    await start([{ ...kept, frame: { data: {}, sentOver: 'earlier run' }, since: later }], [sent]);
    const outgoing = TestBed.inject(OutgoingMessages);
    // The copy is in the room from the start, but the message stays on its way until `settle` is
    // called.
    expect(outgoing.of(appType, roomId)).toHaveLength(1);
    outgoing.settle({ appType, roomId });
    expect(outgoing.of(appType, roomId)).toEqual([]);
  });
});

describe('the talk', () => {
  const frames = new Subject<object>();
  const opened$ = new Subject<object>();
  const notify = vi.fn();
  // Records the calls to the connection. `sendMessage` gets its result in `beforeEach`, and
  // `roomsOfLost` in the test that needs it.
  const chat = {
    openRoom: vi.fn(),
    clear: vi.fn(),
    reset: vi.fn(),
    createRoom: vi.fn(),
    sendMessage: vi.fn(),
    sendAgain: vi.fn(),
    confirm: vi.fn(),
    roomsOfLost: vi.fn(),
    resume: vi.fn(),
    getObservable: () => frames,
    opened$,
  };
  // Sends a raw frame, so the message takes the whole way through `readFrames$`, `notification$`
  // and the reducer.
  const receive = ({ id, sender, date, read, type, data }: TalkMessage) =>
    frames.next({
      appType,
      message: {
        status: 200,
        data: {
          id,
          read,
          type,
          senderUid: sender,
          createDatetime: date,
          message: data,
          propertyNo: roomId,
        },
      },
    });
  // Reads through the selectors, so it is undefined as long as the store has just a placeholder
  // for the room.
  const held = () =>
    TestBed.inject(Store).selectSignal(TalkSelectors.getRoom({ appType, id: roomId }))();
  const onTheWay = () => TestBed.inject(OutgoingMessages).of(appType, roomId);
  const send = (data: string) =>
    dispatch(
      TalkActions.SendMessageAction({
        payload: { appType, roomId, message: { type: '01', data } },
      }),
    );
  const replyWithRoom = (talk_unread_count = '1') => {
    // Numbers come as strings here. The creation time is what makes the room visible after the
    // answer.
    const bukken = { cd: roomId, create_room_datetime: '20240101000000', talk_unread_count };
    answer(appType, readTalks({ bukken_count: '1', bukken_list: [{ bukken }] }));
  };
  const reply = (...entries: TalkMessage[]) =>
    answer(roomId, {
      message_count: entries.length,
      message_list: entries.map((entry) => ({
        message_id: entry.id,
        sender_uuid: entry.sender,
        message_type: '01',
        send_date: '20300101000000',
        status: '0',
        message: entry.data,
      })),
    });

  beforeEach(() => {
    vi.clearAllMocks();
    // Drafts and outgoing messages of the test before would otherwise be found when the services
    // start.
    localStorage.clear();
    chat.sendMessage.mockImplementation(() => ({ sentOver: {} }));
    TestBed.configureTestingModule({
      providers: [
        provideStore({ app: AppReducer, coupling: CouplingReducer, talk: TalkReducer }),
        provideEffects(TalkRoomsEffects, TalkEffects, TalkConnectionEffects),
        { provide: ErrorHandler, useValue: { handleError: vi.fn() } },
        { provide: ChatService, useValue: chat },
        { provide: NotificationService, useValue: { notify } },
        { provide: AppDatabase, useValue: { findTalkRoom: () => of(undefined) } },
        {
          provide: PushService,
          useValue: { setCouplingExperienceDetail: vi.fn(), setTalkExperienceDetail: vi.fn() },
        },
        {
          provide: GetTalkShareListService,
          useValue: { getMessages: (_: object, mode: string) => request(mode) },
        },
        {
          provide: GetTalkMessageService,
          useValue: { getMessages: (asked: RequestParameters) => request(`${asked['BUKKEN_NO']}`) },
        },
      ],
    });
    // The user comes first, since connecting needs the own id. The pairing then opens the
    // connection and asks for the rooms, so each test starts with that request still open.
    dispatch(
      UpdateUserInfo({ payload: { user: { ...createDefaultUser(), UUID: 'me' } } }),
      GetCouplingStateSuccessAction({
        payload: {
          appType,
          id: 'c-1',
          status: CouplingStatus.PAIRED,
          self: { uid: 'me' },
          partner: { name: '<b>花' },
        },
      }),
    );
  });

  it('connects with a new partner, and loads the rooms of a message that came before them', () => {
    expect(chat.openRoom).toHaveBeenCalledExactlyOnceWith(appType, 'c-1', 'me');
    receive(message('1', 'you'));
    // The message waits in a placeholder, which the selectors hide, though the user has already
    // been notified.
    expect(held()).toBeUndefined();
    // The partner's name is passed on as plain text, with its angle brackets unchanged.
    expect(notify.mock.lastCall?.[0]).toMatchObject({
      message: '<b>花さんから、メッセージが届いています。',
      link: 'kivoracouple://talks',
    });
    replyWithRoom();
    // The room appears with the server's unread number, 1, and not with 2: the message that came
    // before isn't counted twice.
    expect(held()).toMatchObject({ unreadCount: 1, propertyExists: false });
  });

  it('keeps nothing that was begun for a partner who has gone', () => {
    TestBed.inject(TalkDrafts).set({ appType, roomId }, 'begun');
    expect(localStorage.getItem('TalkDrafts')).toContain('begun');
    dispatch(DeleteCouplingSuccessAction({ payload: { appType } }));
    expect(localStorage.getItem('TalkDrafts')).not.toContain('begun');
  });

  it('looks for the pairing when somebody writes whose acceptance it has yet to learn of', () => {
    const payload = { appType, id: 'c-1', status: CouplingStatus.PENDING };
    dispatch(GetCouplingStateSuccessAction({ payload }));
    const asked = vi.fn();
    TestBed.inject(Actions).pipe(ofType(GetCouplingStateAction)).subscribe(asked);
    // An own message says nothing about whether the partner has accepted.
    receive(message('1', 'me'));
    expect(asked).not.toHaveBeenCalled();
    receive(message('2', 'you'));
    expect(asked).toHaveBeenCalledOnce();
    // While the invitation is pending, looking for the pairing takes the place of the
    // notification.
    expect(notify).not.toHaveBeenCalled();
  });

  it("loads a mode's rooms also when another mode's are asked for meanwhile", () => {
    const { Student } = AppType;
    const payload = { appType: Student, id: 'c-2', status: CouplingStatus.PAIRED };
    dispatch(
      GetCouplingStateSuccessAction({ payload }),
      TalkActions.GetRoomsAction({ payload: { appTypes: [Student] } }),
    );
    // The first one's list is out of date as soon as it has come.
    opened$.next({ appType });
    replyWithRoom();
    answer(Student, readTalks({ bukken_count: '0' }));
    expect(held()).toBeDefined();
    const { loaded } = TestBed.inject(Store).selectSignal(TalkSelectors.getState)();
    // A mode is added when its list arrives, so the order shows which answer came first.
    expect(loaded).toEqual([appType, Student]);
  });

  it('asks again for the rooms that could not be loaded', () => {
    vi.useFakeTimers();
    fail(appType);
    // Long enough for the pause before the next try to pass, so that a new request is open for the
    // answer below.
    vi.advanceTimersByTime(60_000);
    vi.useRealTimers();
    replyWithRoom();
    expect(held()).toBeDefined();
  });

  describe('with a room', () => {
    // The room starts with an own message 1 and the partner's 2, both unread. Its `unreadCount` is
    // 0 all the same.
    beforeEach(() =>
      dispatch(
        TalkActions.GetRoomsSuccessAction({
          payload: { appType, rooms: [room([message('1', 'me'), message('2', 'you')])] },
        }),
      ),
    );

    it('marks the messages before a read one, on its side only', () => {
      // Number 4 comes before 3, so 3 has to be sorted in between. Reading 3 then marks 1, but
      // neither 2, which is the partner's, nor 4, which is later.
      receive(message('4', 'me'));
      receive(message('3', 'me', true));
      expect(
        held()
          ?.messages.filter(({ read }) => read)
          .map(({ id }) => id),
      ).toEqual(['1', '3']);
      expect(held()?.count).toBe(4);
      // A message already held changes nothing in the number: 2 at first and two new ones make 4.
      receive(message('4', 'me'));
      expect(held()?.count).toBe(4);
      expect(notify).not.toHaveBeenCalled();
    });

    it('marks only what was said before a read message, also within its second', () => {
      const inOneSecond = (...args: Parameters<typeof message>) => ({
        ...message(...args),
        date: 5000,
      });
      // All three have the date 5000, so what came before number 4 can be told only by its place
      // in the list.
      ['3', '4', '5'].forEach((id) => receive(inOneSecond(id, 'me')));
      receive(inOneSecond('4', 'me', true));
      expect(held()?.messages.map(({ id, read }) => [id, read])).toEqual([
        ['1', true],
        ['2', false],
        ['3', true],
        ['4', true],
        ['5', false],
      ]);
    });

    // The columns are the messages that arrive, whether they are read, the unread count while the
    // overtaken list is ignored, and the number in the second answer. In the first row 0 + 2 gives
    // 2; in the second 0 - 1 is held at 0.
    it.each([
      ['come', ['3', '4'], false, 2, '5'],
      // Their number was 0 before, since the app had yet to learn of them.
      ['are read', ['2'], true, 0, '0'],
    ])('asks again when messages %s while the list is on its way', (_, some, read, now, then) => {
      dispatch(TalkActions.GetRoomsAction({ payload: { appTypes: [appType] } }));
      some.forEach((id) => receive(message(id, 'you', read)));
      // This answer was asked for before the messages came, so its 3 must not replace the count.
      replyWithRoom('3');
      expect(held()?.unreadCount).toBe(now);
      replyWithRoom(then);
      expect(held()?.unreadCount).toBe(Number(then));
      // After the second answer no request is left open, or the list would be loaded over and
      // over.
      expect(requests.get(appType)!.observed).toBe(false);
    });

    it('loads the list anew once the connection is there: the partner may have written before', () => {
      dispatch(TalkActions.GetRoomsAction({ payload: { appTypes: [appType] } }));
      // Opened while the first list is on its way: that one is still used, but a second request
      // follows it.
      opened$.next({ appType });
      replyWithRoom('1');
      expect(held()?.unreadCount).toBe(1);
      replyWithRoom('2');
      expect(held()?.unreadCount).toBe(2);
      opened$.next({ appType });
      replyWithRoom('3');
      expect(held()?.unreadCount).toBe(3);
    });

    it('loads the messages of several rooms side by side', () => {
      const other = room([], { id: 'p-2', propertyId: 'p-2' });
      const rooms = [held()!, other];
      dispatch(
        TalkActions.GetRoomsSuccessAction({ payload: { appType, rooms } }),
        ...rooms.map(({ id }) =>
          TalkActions.GetMessagesAction({ payload: { appType, roomId: id } }),
        ),
      );
      // The answer is for p-1, although p-2 was asked for last. A request cancelled by the later
      // one would leave the message out.
      reply(message('3', 'you'));
      expect(ids(held()!.messages)).toContain('3');
    });

    it('knows the whole talk when nothing comes before it, whatever the server has counted', () => {
      dispatch(TalkActions.GetPreviousMessagesAction({ payload: { appType, roomId } }));
      // An empty page means that the two messages held are all there are, so the 12 is not taken
      // over.
      answer(roomId, { message_count: 12, message_list: [] });
      expect(held()?.count).toBe(2);
    });

    it('shows what is on its way until it comes back, also with another text', () => {
      // Two equal texts are two messages, and each needs a copy of its own from the server.
      send('a');
      send('a');
      expect(onTheWay()).toHaveLength(2);
      // The server may change a text, so 'A' settles one of the two 'a'.
      receive({ ...message('3', 'me'), data: 'A' });
      expect(onTheWay()).toHaveLength(1);
      // The same id again, now read, is no second copy and must not settle the other one.
      receive(message('3', 'me', true));
      expect(onTheWay()).toHaveLength(1);
      receive(message('4', 'me'));
      expect(onTheWay()).toHaveLength(0);
    });

    it('takes no message for another that the server has refused', () => {
      send('refused');
      send('b');
      // The exact text decides here: 'b' is settled although 'refused' was sent earlier.
      receive({ ...message('3', 'me'), data: 'b' });
      expect(onTheWay().map((one) => one.message.data)).toEqual(['refused']);
    });

    it('sends again what a lost connection took along, but nothing twice', () => {
      send('got');
      send('lost');
      chat.roomsOfLost.mockReturnValue([roomId]);
      opened$.next({ appType });
      // Nothing is sent before the newest messages have come, as it isn't known yet what the
      // server has got.
      expect(chat.sendAgain).not.toHaveBeenCalled();
      // One message came back, with a text that matches neither, so it settles the earlier one,
      // 'got'. Just 'lost' remains to be sent again.
      reply(message('3', 'me'));
      expect(chat.confirm).toHaveBeenCalledOnce();
      expect(chat.sendAgain).toHaveBeenCalledExactlyOnceWith(appType, roomId);
      expect(onTheWay().map((one) => one.message.data)).toEqual(['lost']);
    });
  });
});
