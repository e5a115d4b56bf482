/*
 * Checks the page script through the global functions that the app itself calls: opening and
 * closing outside pages, and voice input. The browser's own versions of the in-app browser and of
 * speech are spied on, so a test sees what they are asked and plays their answers. The voice tests
 * run on fake timers, because pauses decide when the input ends. The phone is taken for Android
 * unless `asIphone` is called first.
 */
import { browserInAppBrowser } from '@app/core/device/in-app-browser';
import { browserSpeech } from '@app/core/device/speech';

/**
 * The user agent is what tells Apple's phones apart; the spy lasts until `afterEach` restores it.
 */
const asIphone = () => vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue('iPhone; OS 17_0');

describe('the page script', () => {
  // User agent, globals and clock are shared by all tests, so each must give them back.
  afterEach(() => {
    vi.restoreAllMocks();
    vi.unstubAllGlobals();
    vi.useRealTimers();
  });

  // Each row holds the given options and the expected ones for Android and iOS. An option that is
  // already there keeps its place and changes its value: 'hidden=no,zoom=no' starts with
  // hidden=yes, and the missing ones follow, on iOS location before usewkwebview.
  it.each([
    [
      undefined,
      'usewkwebview=yes,location=yes,hidden=yes',
      'usewkwebview=yes,location=no,hidden=yes',
    ],
    [
      'hidden=no,zoom=no',
      'hidden=yes,zoom=no,usewkwebview=yes',
      'hidden=yes,zoom=no,location=no,usewkwebview=yes',
    ],
  ])(
    'opens pages hidden with the options %s, and without address bar on iOS',
    (given, android, ios) => {
      // A bare event target is enough, since `showHelp` just adds listeners here and no event is
      // fired.
      const open = vi
        .spyOn(browserInAppBrowser, 'open')
        .mockReturnValue(new EventTarget() as never);
      showHelp('https://portal.example.test/', null, given);
      expect(open).toHaveBeenLastCalledWith('https://portal.example.test/', '_blank', android);
      asIphone();
      // Another address than before, or the call would count as a double tap and open nothing. The
      // intention 'tel' hands it to the system.
      showHelp('tel:0000000101', 'tel', given);
      expect(open).toHaveBeenLastCalledWith('tel:0000000101', '_system', ios);
    },
  );

  it('opens a page once for a double tap', () => {
    const page = Object.assign(new EventTarget(), { show: vi.fn(), close: vi.fn() });
    const open = vi.spyOn(browserInAppBrowser, 'open').mockReturnValue(page);
    const tap = (name: string) => showHelp(`https://portal.example.test/${name}`);
    // The second 'a' comes within a second of the first and returns the open page; 'b' is another
    // address, so two pages are opened.
    ['a', 'a', 'b'].forEach(tap);
    expect(open).toHaveBeenCalledTimes(2);
    // Forgets the open page, so the same address opens again although hardly any time has passed.
    closeHelp();
    tap('b');
    expect(open).toHaveBeenCalledTimes(3);
  });

  describe('voice input', () => {
    let heard: (text: string) => void;
    let clicks: number;
    const element = (id: string) => document.getElementById(id)!;

    // `onSpeechRecognition` finds its elements by id, so the page is built anew for each test,
    // with 'old' texts that show whether they were replaced.
    beforeEach(() => {
      vi.useFakeTimers();
      document.body.innerHTML = `
        <div id="dialog" hidden><p id="searchtext">old</p><p id="hint" hidden></p></div>
        <p id="searchdata">old</p><button id="end"></button>`;
      clicks = 0;
      element('end').addEventListener('click', () => clicks++);
      // No animation runs here; its end comes at once.
      Element.prototype.getAnimations = () => [];
      Element.prototype.animate = () =>
        ({
          // Assigning the handler runs it, so `fadeOut` hides its element within the same call.
          set onfinish(end: () => void) {
            end();
          },
        }) as never;
      vi.spyOn(browserSpeech, 'isRecognitionAvailable').mockResolvedValue(false);
      vi.spyOn(browserSpeech, 'stopListening').mockReturnValue();
      // Keeps the listener, so that `heard` can deliver results whenever a test wants them.
      vi.spyOn(browserSpeech, 'startListening').mockImplementation((_, listener) => {
        heard = (text) => listener([text]);
      });
    });

    const listen = async () => {
      onSpeechRecognition('end', 'search', 'dialog', 'hint');
      // Advancing by nothing still lets pending promises settle, so listening has begun when this
      // returns.
      await vi.advanceTimersByTimeAsync(0);
    };

    it('hands every result to the page, and shows all but the long ones', async () => {
      await listen();
      expect(element('searchtext').textContent).toBe('');
      heard('あ'.repeat(199));
      heard('い'.repeat(200));
      heard('う'.repeat(201));
      // The text of 199 characters is shown with dots; those of 200 and 201 leave it standing. The
      // page's own field takes each result whole, so it ends with the longest.
      expect(element('searchtext').textContent).toBe('あ'.repeat(199) + '...');
      expect(element('searchdata').textContent).toBe('う'.repeat(201));
      expect(clicks).toBe(3);
      expect(element('dialog').hidden).toBe(true);
    });

    it('shows a dialog on iOS, which closes after a pause; the next result ends the input', async () => {
      asIphone();
      await listen();
      expect([element('dialog').hidden, element('hint').hidden]).toEqual([false, false]);
      // The hint is gone by now, while the dialog still waits for speech.
      vi.advanceTimersByTime(4000);
      expect(element('hint').hidden).toBe(true);
      heard('青葉');
      vi.advanceTimersByTime(1400);
      heard('青葉台');
      // 2800 milliseconds after the first result but 1400 after the second: each result starts the
      // pause anew, and it ends at 1500. The five seconds of silence no longer count either, as
      // 5400 have passed since the start in the line above.
      vi.advanceTimersByTime(1400);
      expect([element('dialog').hidden, clicks]).toEqual([false, 0]);
      vi.advanceTimersByTime(100);
      expect(element('dialog').hidden).toBe(true);
      expect(browserSpeech.stopListening).toHaveBeenCalledOnce();
      // Closing the dialog hands nothing over by itself; the result that follows does, with one
      // click.
      heard('青葉台駅');
      expect(clicks).toBe(1);
      expect(element('searchdata').textContent).toBe('青葉台駅');
    });

    it("hands over on an iPhone's browser what it heard before it ended by itself", async () => {
      let recogniser: { onresult(event: object): void; onend(): void };
      class Recogniser {
        constructor() {
          // The code under test creates the instance, so the constructor keeps it for the test to
          // fire its events.
          recogniser = this as never;
        }
        start() {}
        stop() {}
      }
      vi.stubGlobal('webkitSpeechRecognition', Recogniser);
      // Brings back the browser's real functions, which now meet the class above.
      vi.mocked(browserSpeech.startListening).mockRestore();
      vi.mocked(browserSpeech.stopListening).mockRestore();
      asIphone();
      await listen();
      recogniser!.onresult({ results: [[{ transcript: '青葉台' }]] });
      recogniser!.onend();
      // One millisecond short of the pause of 1500, so nothing is handed over yet, though the
      // recogniser has ended.
      vi.advanceTimersByTime(1499);
      expect(clicks).toBe(0);
      vi.runAllTimers();
      expect([element('searchdata').textContent, clicks]).toEqual(['青葉台', 1]);
    });

    it('gives up on iOS after five seconds of silence', async () => {
      asIphone();
      await listen();
      // Without any result the input ends by itself, and the recogniser has to be stopped as well.
      vi.advanceTimersByTime(5000);
      expect(element('dialog').hidden).toBe(true);
      expect(browserSpeech.stopListening).toHaveBeenCalledOnce();
    });

    it('says so when the phone cannot listen', async () => {
      const alert = vi.spyOn(globalThis, 'alert').mockReturnValue();
      // A rejected question stands for a phone that cannot listen; the user is told once and the
      // field is left empty.
      vi.mocked(browserSpeech.isRecognitionAvailable).mockRejectedValue(new Error());
      await listen();
      expect(alert).toHaveBeenCalledExactlyOnceWith('エラーが発生しました。');
      expect(element('searchdata').textContent).toBe('');
    });
  });
});
