/*
 * Runs the adapter with the SDK's real page scripts from `node_modules`, and replaces only the
 * native side. The scripts are evaluated once and put on the global object. What they send through
 * `cordova.exec` lands in `calls`, and `answers` decides which actions call back. `calls` is
 * emptied before each test, while the globals and the adapter's loading promise last for the whole
 * file.
 */
import { readFileSync } from 'node:fs';
import { phoneAttribution } from './phone-attribution';

describe('the attribution SDK', () => {
  const calls: [string, unknown[]][] = [];
  const answers: Record<string, unknown> = {
    setAttributionCallback: { network: 'organic', campaign: '春' },
    getAdid: 'phone-1',
    getAppTrackingAuthorizationStatus: '3',
  };
  // Answers at once, within the call, and only actions that have an entry in `answers`; the others
  // are merely recorded.
  const exec = (
    answered: (data: unknown) => void,
    _failed: unknown,
    _plugin: string,
    action: string,
    args: unknown[],
  ) => {
    calls.push([action, args]);
    if (action in answers) answered(answers[action]);
  };

  beforeAll(() => {
    vi.spyOn(console, 'log').mockReturnValue();
    // The timeout lets the ready signal come in a later task, so the adapter really has to wait
    // for it.
    const channel = { onCordovaReady: { subscribe: (ready: () => void) => setTimeout(ready) } };
    vi.stubGlobal('cordova', { exec, require: () => channel });
    for (const [name, file] of [
      ['Adjust', 'adjust'],
      ['AdjustConfig', 'adjust_config'],
      ['AdjustEvent', 'adjust_event'],
    ]) {
      // Each script fills the `module` it is given, so each needs a fresh one.
      const module = { exports: {} };
      const script = readFileSync(`node_modules/com.adjust.sdk/www/${file}.js`, 'utf8');
      new Function('module', script)(module);
      vi.stubGlobal(name, module.exports);
    }
  });
  beforeEach(() => (calls.length = 0));
  afterAll(() => vi.unstubAllGlobals());

  // Throws as long as the action hasn't been sent, which makes `vi.waitFor` try again.
  const sent = (action: string) => {
    const [, args] = calls.find(([name]) => name === action)!;
    return JSON.parse(args[0] as string)[0];
  };

  it('starts, and tells of the campaign together with its own id of the phone', async () => {
    const attributionListener = vi.fn();
    phoneAttribution.start({
      appToken: 'token',
      environment: 'sandbox',
      logLevel: 'verbose',
      attributionListener,
    });
    const attribution = { network: 'organic', campaign: '春', adid: 'phone-1' };
    await vi.waitFor(() =>
      expect(attributionListener).toHaveBeenCalledExactlyOnceWith(attribution),
    );
    expect(sent('initSdk')).toMatchObject({
      appToken: 'token',
      environment: 'sandbox',
      logLevel: 'VERBOSE',
    });
  });

  it('takes an inquiry with its revenue, without what is unknown', async () => {
    phoneAttribution.track({
      token: 'event1',
      callbackParameters: { CV_TYPE: 'mail', TEL: '', CAMPUS: null },
      revenue: { amount: 2, currency: 'JPY' },
    });
    const event = await vi.waitFor(() => sent('trackEvent'));
    expect(event).toMatchObject({ eventToken: 'event1', revenue: 2, currency: 'JPY' });
    // Names and values travel in one flat list. The empty `TEL` stays, and `CAMPUS` with its null
    // is gone.
    expect(event.callbackParameters).toEqual(['CV_TYPE', 'mail', 'TEL', '']);
  });

  it('gives the answer about tracking as a number', async () => {
    expect(await phoneAttribution.getTrackingAuthorisation()).toBe(3);
  });
});
