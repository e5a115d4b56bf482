/*
 * Tests the phone's adapters together with the plug-ins' JavaScript and the shell's bridge script;
 * only the native side is played, by `FakePhone`. `beforeAll` announces the plug-ins, evaluates
 * the bridge and then lets `connectPhone` fill the shared `device`. Calls leave as JSON through
 * `postMessage`, are recorded, and are answered through `onmessage`; events come by `tell`. The
 * app is connected once for all tests, so what the adapters' modules remember, such as the last
 * reading of the contacts, lives on from one test to the next.
 */
import { globSync, readFileSync } from 'node:fs';
import { device } from '../device';
import { isInPhoneShell } from '../phone-shell';

/**
 * What the bridge posts for a call. `callbackId` has to come back unchanged, as the bridge finds
 * the waiting promise or listener by it.
 */
interface Call {
  callbackId: string;
  pluginId: string;
  methodName: string;
  options: Record<string, unknown>;
}

/** The methods that the app uses, as the shell names them to the page. */
const plugins: Record<string, string> = {
  App: 'exitApp',
  CapacitorSQLite:
    'isDatabase moveDatabasesAndAddSuffix checkConnectionsConsistency createConnection open run execute query',
  Clipboard: 'write',
  Contacts: 'getContacts checkPermissions requestPermissions',
  Device: 'getInfo getId',
  InAppBrowser: 'openInWebView openInExternalBrowser close',
  Keyboard: 'setAccessoryBarVisible',
  NativeSettings: 'open',
  PushNotifications: 'checkPermissions requestPermissions register removeAllDeliveredNotifications',
  ScreenOrientation: 'lock unlock',
  Share: 'share',
  SmsManager: 'send',
  SpeechRecognition: 'requestPermissions available start stop',
  StatusBar: 'hide show',
  TextZoom: 'getPreferred set',
};

/**
 * Needs a value of its own, because `undefined` already means success without data.
 */
const silence = Symbol('no answer');
const startLink = 'kivoracouple://talks';

/** A phone behind the shell's own bridge: it answers what `answers` says, and tells its listeners. */
class FakePhone {
  /**
   * Keyed by plug-in and method, as in 'Device.getInfo'. An `Error` refuses the call with its
   * message, and a method without an entry succeeds without data.
   */
  answers: Record<string, unknown> = {};
  calls: Call[] = [];
  /**
   * Set by the bridge script, which takes this object for Android's message port.
   */
  onmessage!: (event: { data: string }) => void;

  postMessage(text: string): void {
    const call: Call = JSON.parse(text);
    // Recorded before anything else, because the `tell` below looks for the new listener among
    // these calls.
    this.calls.push(call);
    if (call.methodName === 'addListener') {
      // The shell has kept the link that started the app.
      if (call.options['eventName'] === 'appUrlOpen')
        this.tell('App', 'appUrlOpen', { url: startLink });
      return;
    }
    const answer = this.answers[`${call.pluginId}.${call.methodName}`];
    if (answer === silence) return;
    const isError = answer instanceof Error;
    // Answers come only after `postMessage` has returned. Events sent by `tell` arrive at once
    // instead, and several tests check their effect on the very next line.
    queueMicrotask(() =>
      this.answer(call, isError ? { error: { message: answer.message } } : { data: answer }),
    );
  }

  tell(plugin: string, event: string, data: object): void {
    const listeners = this.calls.filter(
      ({ pluginId, options }) => pluginId === plugin && options['eventName'] === event,
    );
    // Takes the newest registration: a new page or a new recognition registers again, and the
    // older calls may still be in the list. `save` marks the callback as one that more events will
    // follow.
    this.answer(listeners.at(-1)!, { data, save: true });
  }

  /** What was asked of the plug-ins, without the listeners. */
  asked(): unknown[][] {
    return this.calls
      .filter(({ methodName }) => !/Listener/.test(methodName))
      .map(({ pluginId, methodName, options }) => [`${pluginId}.${methodName}`, options]);
  }

  private answer(call: Call, reply: object): void {
    // The reply is laid over the call, so that its ids go back with it. Success follows from the
    // absence of an `error`.
    this.onmessage({ data: JSON.stringify({ ...call, success: !('error' in reply), ...reply }) });
  }
}

it("declares all that Android's plug-ins ask the user for, without which the shell refuses them", () => {
  const asked = globSync('node_modules/{@*/*,capacitor-*}/android/src/main/java/**/*.java').flatMap(
    (file) =>
      [...readFileSync(file, 'utf8').matchAll(/@Permission\(\s*strings = \{([^}]+)\}/g)].flatMap(
        ([, names]) => names.match(/(?<=Manifest\.permission\.)\w+/g) ?? [],
      ),
  );
  // Guards the search itself: if the glob or the pattern found nothing, the check below would pass
  // on an empty list.
  expect(asked).toContain('RECORD_AUDIO');
  const declared = readFileSync('scripts/phone/config.mjs', 'utf8');
  // The quotes belong to the search, so that a name doesn't count as declared by being part of a
  // longer one.
  expect(asked.filter((name) => !declared.includes(`'${name}'`))).toEqual([]);
});

describe('the plug-ins of the phone', () => {
  /** Other test files use it too. */
  const browser = { ...device };
  const phone = new FakePhone();
  // Holds until `afterEach` restores the mocks; without it the adapters take the phone for an
  // Android one.
  const asIphone = () => vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue('iPhone; OS 17_0');
  const openedLinks: string[] = [];

  beforeAll(async () => {
    // The bridge builds the plug-ins' methods from these headers. `rtype` tells it whether a call
    // returns a promise or keeps a callback for many events, so `addListener` is listed apart.
    const PluginHeaders = Object.entries(plugins).map(([name, methods]) => ({
      name,
      methods: [
        { name: 'addListener', rtype: 'callback' },
        ...[...methods.split(' '), 'removeAllListeners', 'removeListener'].map((method) => ({
          name: method,
          rtype: 'promise',
        })),
      ],
    }));
    // Both have to be there before the bridge script runs: it knows Android by `androidBridge`,
    // and finds the headers in `Capacitor`.
    Object.assign(globalThis, { androidBridge: phone, Capacitor: { PluginHeaders } });
    const bridge = 'node_modules/@capacitor/android/capacitor/src/main/assets/native-bridge.js';
    new Function(readFileSync(bridge, 'utf8'))();
    // Must be in place before `connectPhone`, because the start link is handed over as soon as
    // `followLinks` listens.
    globalThis.handleOpenURL = (url) => openedLinks.push(url);
    phone.answers = {
      'Device.getInfo': { osVersion: '16' },
      'Device.getId': { identifier: 'phone-1' },
    };
    // Imported only now, because Capacitor's core ties itself to the global `Capacitor` when it is
    // loaded. A static import at the top would run before the bridge is there.
    const { connectPhone } = await import('./connect-phone');
    await connectPhone();
  });
  afterAll(() => {
    Object.assign(device, browser);
    for (const name of ['androidBridge', 'Capacitor']) Reflect.deleteProperty(globalThis, name);
  });

  beforeEach(() => {
    phone.answers = {};
    // The listeners from `beforeAll` have to stay, since the app registers them only once and
    // `tell` finds them here.
    phone.calls = phone.calls.filter(({ methodName }) => methodName === 'addListener');
  });
  afterEach(() => vi.restoreAllMocks());

  it('tells of the phone, and hands over the links that open the app', () => {
    expect(isInPhoneShell()).toBe(true);
    expect(device.info).toEqual({ platform: 'Android', version: '16', uuid: 'phone-1' });
    phone.tell('App', 'appUrlOpen', { url: 'kivorastudent://detail?id=1' });
    expect(openedLinks).toEqual([startLink, 'kivorastudent://detail?id=1']);
  });

  it.each([
    ['refuses', new Error('locked'), 'locked'],
    ['never answers', silence, 'Timeout'],
  ])('fails to tell of a phone that %s, but not before somebody asks', async (_, answer, error) => {
    phone.answers = { 'Device.getInfo': answer, 'Device.getId': {} };
    const { readPhoneInfo } = await import('./phone-info');
    // Switched on before the reading starts, so that the time limit inside `answerInTime` runs on
    // the fake clock.
    vi.useFakeTimers();
    const reading = readPhoneInfo();
    await vi.advanceTimersByTimeAsync(5000);
    vi.useRealTimers();
    // Resolves even though the reading failed: the error waits in the getters of `version` and
    // `uuid`, and `platform` comes from the browser's info.
    const info = await reading;
    expect(info.platform).toBe('Android');
    expect(() => info.uuid).toThrow(error);
  });

  it('takes the back key from the shell, and ends the app by it', () => {
    const listened = phone.calls.map(({ options }) => options['eventName']);
    expect(listened).toContain('backButton');
    // `navigator.app` is put there by the bridge script, which passes the call on to the `App`
    // plug-in.
    (navigator as Navigator & { app?: { exitApp(): void } }).app!.exitApp();
    expect(phone.asked()).toEqual([['App.exitApp', {}]]);
  });

  // The second phone has no number, so `taro` below has only one.
  const person = {
    name: { display: '山田 太郎' },
    emails: [{ address: 'taro@mail.example.test' }],
    phones: [{ number: '0000000102' }, { number: null }],
  };
  const taro = {
    displayName: '山田 太郎',
    emails: [{ value: 'taro@mail.example.test' }],
    phoneNumbers: [{ value: '0000000102' }],
  };
  // What the empty record `{}` turns into.
  const nobody = { displayName: null, emails: [], phoneNumbers: [] };
  const refused = new Error('refused');

  /** What the app asks, how the phone answers, and what the app gets: a value or an error. */
  const questions: [string, () => unknown, Record<string, unknown>, unknown][] = [
    [
      'everybody in the address book',
      () => device.contacts.find(''),
      { 'Contacts.getContacts': { contacts: [person, {}] } },
      [taro, nobody],
    ],
    [
      'people by their mail address',
      async () => {
        // Starts a new reading in place of the one left by the question before. The search after
        // it is answered from this reading, and its capitals show that case doesn't matter.
        await device.contacts.find('');
        return device.contacts.find('TARO@');
      },
      { 'Contacts.getContacts': { contacts: [{}, person] } },
      [taro],
    ],
    [
      'an address book that stays closed',
      () => device.contacts.find(''),
      { 'Contacts.getContacts': refused },
      refused,
    ],
    ...Object.entries({
      granted: 'GRANTED',
      limited: 'GRANTED',
      prompt: 'NOT_REQUESTED',
      'prompt-with-rationale': 'DENIED_ONCE',
      denied: 'DENIED_ALWAYS',
    }).map(([contacts, expected]): [string, () => unknown, Record<string, unknown>, unknown] => [
      `the permission for contacts: ${contacts}`,
      () => device.permissions.contactsStatus(),
      { 'Contacts.checkPermissions': { contacts } },
      expected,
    ]),
    [
      'for the permission for contacts',
      () => device.permissions.requestContacts(),
      { 'Contacts.requestPermissions': { contacts: 'denied' } },
      'DENIED_ALWAYS',
    ],
    ['to share', () => device.sharing.share('text', 'subject'), { 'Share.share': {} }, undefined],
    [
      'to share, which the user gives up',
      () => device.sharing.share('text', 'subject'),
      { 'Share.share': new Error('Share canceled') },
      undefined,
    ],
    [
      'to share, which fails',
      () => device.sharing.share('text', 'subject'),
      { 'Share.share': refused },
      refused,
    ],
    ['to copy', () => device.sharing.copy('text'), { 'Clipboard.write': refused }, refused],
    [
      'Android to send a message, which never says that it was sent',
      () => device.sharing.sendSms('0000000102', 'one\ntwo'),
      { 'SmsManager.send': new Error('SEND_CANCELLED') },
      undefined,
    ],
    [
      'an iPhone to send a message, which the user gives up',
      () => {
        // The same error passes silently in the question before this one, because there the phone
        // counts as Android. On an iPhone `sendSms` hands it to the caller.
        asIphone();
        return device.sharing.sendSms('0000000102', 'text');
      },
      { 'SmsManager.send': new Error('SEND_CANCELLED') },
      new Error('SEND_CANCELLED'),
    ],
    [
      'a phone without messages to send one',
      () => device.sharing.sendSms('0000000102', 'text'),
      { 'SmsManager.send': new Error('ERR_SERVICE_NOTFOUND') },
      new Error('ERR_SERVICE_NOTFOUND'),
    ],
    [
      'whether it may notify',
      () => device.push.hasPermission(),
      { 'PushNotifications.checkPermissions': { receive: 'prompt' } },
      false,
    ],
    [
      'whether it may listen',
      () => device.speech.requestPermission(),
      { 'SpeechRecognition.requestPermissions': { speechRecognition: 'denied' } },
      new Error('Speech recognition was refused.'),
    ],
    [
      'whether it can listen',
      () => device.speech.isRecognitionAvailable(),
      { 'SpeechRecognition.available': refused },
      refused,
    ],
  ];

  it.each(questions)('ask %s', async (_, ask, answers, expected) => {
    phone.answers = answers;
    const answer = Promise.resolve(ask());
    // An `Error` in the last column stands for a rejection. Only the message is compared, since
    // the error crosses the bridge as JSON and is built anew on this side.
    if (expected instanceof Error) await expect(answer).rejects.toThrow(expected.message);
    else expect(await answer).toEqual(expected);
  });

  it.each<[string, () => void, unknown[][]]>([
    [
      'lock the screen',
      () => device.screen.lockOrientation('portrait-primary'),
      [['ScreenOrientation.lock', { orientation: 'portrait-primary' }]],
    ],
    [
      'free the screen',
      () => device.screen.unlockOrientation(),
      [['ScreenOrientation.unlock', {}]],
    ],
    ['hide the status bar', () => device.screen.hideStatusBar(), [['StatusBar.hide', {}]]],
    ['show the status bar', () => device.screen.showStatusBar(), [['StatusBar.show', {}]]],
    [
      'keep the text size',
      () => device.screen.usePreferredTextZoom(false),
      [['TextZoom.set', { value: 1 }]],
    ],
    [
      "open the app's settings",
      () => device.permissions.openSettings(),
      [['NativeSettings.open', { optionAndroid: 'application_details', optionIOS: 'app' }]],
    ],
    [
      "show the bar above an iPhone's keyboard",
      () => {
        asIphone();
        // `connectPhone` has already called this once, but on an Android phone, where it does
        // nothing.
        void import('./phone-screen').then(({ showKeyboardBar }) => showKeyboardBar());
      },
      [['Keyboard.setAccessoryBarVisible', { isVisible: true }]],
    ],
  ])('%s, and let a refusal pass', async (_, act, expected) => {
    // Some adapters complain by `warn` and others by `error`, so either one will do.
    const complain = [vi.spyOn(console, 'warn'), vi.spyOn(console, 'error')];
    complain.forEach((spy) => spy.mockReturnValue());
    // The expected call names the method to refuse: its first entry has the form of the keys in
    // `answers`.
    phone.answers = { [String(expected[0][0])]: refused };
    act();
    // The complaint is written only when the refusal has come back, so by then the call has been
    // recorded as well.
    await vi.waitFor(() => expect(complain.some((spy) => spy.mock.calls.length)).toBe(true));
    expect(phone.asked()).toEqual(expected);
  });

  it('keep the database of earlier versions, on one connection', async () => {
    const options = { name: 'rooms.db', location: 'default', androidDatabaseProvider: 'system' };
    phone.answers = {
      'CapacitorSQLite.checkConnectionsConsistency': { result: false },
      'CapacitorSQLite.isDatabase': { result: false },
      'CapacitorSQLite.moveDatabasesAndAddSuffix': refused,
    };
    // A new file in its place would hide it for ever.
    await expect(device.sqlite.open(options)).rejects.toThrow('refused');
    // `connect` has to stop at the failed move, before it creates or opens anything.
    expect(phone.asked().map(([method]) => method)).not.toContain('CapacitorSQLite.open');

    // The same name can be tried again, because `open` removes a failed connection from its map.
    phone.answers['CapacitorSQLite.moveDatabasesAndAddSuffix'] = {};
    phone.answers['CapacitorSQLite.query'] = { values: [{ key: 'User', value: '{}' }] };
    phone.answers['CapacitorSQLite.run'] = { changes: { changes: 1 } };
    phone.calls = [];
    // The second call comes while the first is still connecting. It has to find the first one's
    // promise in the map, or the plug-in would be asked for another connection.
    const [database, same] = await Promise.all([
      device.sqlite.open(options),
      device.sqlite.open(options),
    ]);
    expect(same).toBe(database);
    // Without parameters a statement goes through `execute` and gets a semicolon; the next one has
    // parameters and goes through `run` as it is.
    await database.transaction('DELETE FROM Backup');
    await database.transaction('INSERT OR REPLACE INTO Backup VALUES (?, ?)', ['User', '{}']);
    expect(await database.select('SELECT * FROM Backup')).toEqual([{ key: 'User', value: '{}' }]);
    // Fixes the order too: consistency check, move of the earlier file, then creating and opening.
    // The name is 'rooms' for the plug-in's own lookups, but the move needs the real file name,
    // 'rooms.db'.
    expect(phone.asked()).toMatchObject([
      ['CapacitorSQLite.checkConnectionsConsistency', {}],
      ['CapacitorSQLite.isDatabase', { database: 'rooms' }],
      [
        'CapacitorSQLite.moveDatabasesAndAddSuffix',
        { folderPath: 'default', dbNameList: ['rooms.db'] },
      ],
      ['CapacitorSQLite.createConnection', { database: 'rooms', encrypted: false }],
      ['CapacitorSQLite.open', {}],
      ['CapacitorSQLite.execute', { statements: 'DELETE FROM Backup;' }],
      ['CapacitorSQLite.run', { values: ['User', '{}'] }],
      ['CapacitorSQLite.query', { statement: 'SELECT * FROM Backup' }],
    ]);
    vi.spyOn(console, 'error').mockReturnValue();
    phone.answers['CapacitorSQLite.run'] = new Error('disk full');
    await expect(database.transaction('INSERT', ['User'])).rejects.toThrow('disk full');
  });

  it('pass on registrations, notifications and failures of the push service', async () => {
    const listener = { registered: vi.fn(), notified: vi.fn(), failed: vi.fn() };
    const ios = { senderID: '1', alert: true, badge: true, sound: true, clearBadge: true };
    const register = () => device.push.register({ android: { senderID: '1' }, ios }, listener);
    // Only the last step of `connect` is refused, after the listeners and the question to the
    // user, and its error still has to reach `failed`.
    phone.answers = { 'PushNotifications.register': refused };
    asIphone();
    register();
    await vi.waitFor(() => expect(listener.failed).toHaveBeenCalledOnce());

    phone.answers = {};
    // Empties the list of the first attempt's calls. Otherwise the wait below would be content
    // with the `register` that was refused.
    phone.calls = [];
    register();
    await vi.waitFor(() =>
      expect(phone.asked().at(-1)).toEqual(['PushNotifications.register', {}]),
    );
    for (const value of ['token', 'renewed'])
      phone.tell('PushNotifications', 'registration', { value });
    expect(listener.registered.mock.calls).toEqual([['token'], ['renewed']]);
    // The badge goes once: an iPhone that isn't registered yet would refuse.
    const asked = () => phone.asked().map(([method]) => String(method).split('.')[1]);
    await vi.waitFor(() => expect(asked()).toContain('removeAllDeliveredNotifications'));
    // Two tokens came, but the last two calls show a single removal right after `register`: the
    // first token has used up `clearsBadge`.
    expect(asked().slice(-2)).toEqual(['register', 'removeAllDeliveredNotifications']);
    const notification = { title: '新着', body: '3件', data: { id: '7' } };
    phone.tell('PushNotifications', 'pushNotificationReceived', notification);
    // A notification that the user tapped comes wrapped in an object, while one that arrives in
    // the open app comes bare. Afterwards only `foreground` tells them apart.
    phone.tell('PushNotifications', 'pushNotificationActionPerformed', { notification });
    expect(listener.notified.mock.calls).toEqual(
      [true, false].map((foreground) => [
        { title: '新着', message: '3件', additionalData: { id: '7', foreground } },
      ]),
    );
  });

  describe('listen', () => {
    const heard = vi.fn();
    const start = async () => {
      heard.mockReset();
      device.speech.startListening(
        { language: 'ja-JP', matches: 1, prompt: '', showPopup: true, showPartial: true },
        heard,
      );
      // `listen` registers both of its listeners before it asks for `start`, so once this wait is
      // over `tell` can reach them.
      await vi.waitFor(() =>
        expect(phone.asked().at(-1)).toMatchObject([
          'SpeechRecognition.start',
          { language: 'ja-JP', maxResults: 1, popup: true, partialResults: true },
        ]),
      );
    };

    it("to what Android's own dialog says at its end", async () => {
      phone.answers = { 'SpeechRecognition.start': { matches: ['青葉台'] } };
      await start();
      await vi.waitFor(() => expect(heard).toHaveBeenCalledExactlyOnceWith(['青葉台']));
    });

    it('to partial results, the last one once more when the phone has stopped by itself', async () => {
      // `start` has no answer set and succeeds without matches, so whatever is heard here comes
      // from the listener.
      await start();
      phone.tell('SpeechRecognition', 'partialResults', { matches: ['青葉'] });
      phone.tell('SpeechRecognition', 'partialResults', { matches: ['青葉台'] });
      // Sets `hasEnded`. `stopListening` then sends no `stop`, but hands over the last matches
      // again in a later task, which makes 青葉台 the third entry as well as the second.
      phone.tell('SpeechRecognition', 'listeningState', { status: 'stopped' });
      device.speech.stopListening();
      await vi.waitFor(() =>
        expect(heard.mock.calls.flat(2)).toEqual(['青葉', '青葉台', '青葉台']),
      );
    });

    it('until it is stopped, even before it has begun', async () => {
      await start();
      device.speech.stopListening();
      await vi.waitFor(() => expect(phone.asked().at(-1)).toEqual(['SpeechRecognition.stop', {}]));
      phone.calls = [];
      // Started and stopped in one go: `listen` is still adding its listeners when `current` is
      // cleared, and returns before `start`. The empty options will do, as they are read only
      // after that point.
      device.speech.startListening({} as never, heard);
      device.speech.stopListening();
      await vi.waitFor(() =>
        expect(phone.calls.at(-1)?.options['eventName']).toBe('listeningState'),
      );
      // Gives a `start` that mustn't come the time to show up before the calls are checked.
      await new Promise((later) => setTimeout(later));
      expect(phone.asked()).toEqual([['SpeechRecognition.stop', {}]]);
    });
  });

  describe('open a page above the app', () => {
    const open = (url: string, target: '_blank' | '_system' = '_blank') => {
      // Of these options the phone's adapter looks only for `location=yes`, which becomes
      // `showURL`. The listeners are added after `open` has returned, as the app's own code has to
      // do.
      const page = device.inAppBrowser.open(url, target, 'location=yes,hidden=yes');
      const events: string[] = [];
      for (const event of ['loadstop', 'loaderror', 'exit'] as const) {
        page.addEventListener(event, ({ type, url }) => events.push(url ? `${type} ${url}` : type));
      }
      return { page, events };
    };
    const address = 'https://portal.example.test/';

    it('and tell of its end', async () => {
      const { page, events } = open(address);
      await vi.waitFor(() =>
        expect(phone.asked().at(-1)).toMatchObject([
          'InAppBrowser.openInWebView',
          { url: address, options: { showURL: true, clearCache: false } },
        ]),
      );
      // `isOpen` turns true only when the answer to `openInWebView` has arrived, and until then
      // `close` asks nothing of the plug-in.
      await new Promise((later) => setTimeout(later));
      phone.tell('InAppBrowser', 'browserPageNavigationCompleted', { url: address });
      page.close();
      await vi.waitFor(() => expect(phone.asked().at(-1)).toEqual(['InAppBrowser.close', {}]));
      // `exit` follows from this event and not from the call of `close`, so a page that the user
      // closes is told of in the same way.
      phone.tell('InAppBrowser', 'browserClosed', {});
      expect(events).toEqual([`loadstop ${address}`, 'exit']);
    });

    it('and tell that it could not', async () => {
      vi.spyOn(console, 'error').mockReturnValue();
      phone.answers = { 'InAppBrowser.openInWebView': refused };
      const { events } = open(address);
      await vi.waitFor(() => expect(events).toEqual(['loaderror', 'exit']));
    });

    it("or leave it to the phone's browser and other apps", async () => {
      // Other apps are opened by a click on a link, which is caught here so that the test page
      // doesn't try to follow it.
      const click = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockReturnValue();
      open(address, '_system');
      open('tel:0000000101', '_system');
      await vi.waitFor(() =>
        expect(phone.asked()).toEqual([['InAppBrowser.openInExternalBrowser', { url: address }]]),
      );
      // One click for two addresses: the web page went to the plug-in, and only `tel:` was left to
      // another app.
      expect(click).toHaveBeenCalledOnce();
    });
  });
});
