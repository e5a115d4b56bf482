/*
 * Checks that push messages begin on an iPhone whatever becomes of the attribution SDK, but not
 * while the question about tracking is open. A helper starts the service with a replaced SDK and a
 * fake clock, and tells whether push was begun.
 */
import { TestBed } from '@angular/core/testing';
import type { AttributionSdk } from '@app/core/device/attribution-sdk';
import { DEVICE, device } from '@app/core/device/device';
import { announceBrowserAsDevice } from '@app/core/device/device-ready';
import { ENVIRONMENT, type Environment } from '@app/core/environment';
import { PushService } from '@app/state/tracking/push.service';
import { DeviceStartService } from './device-start.service';

/** Whether push messages have begun on an iPhone five seconds after the start. */
const startOnIPhone = async (sdk: Partial<AttributionSdk>): Promise<boolean> => {
  const log = vi.spyOn(console, 'error').mockReturnValue();
  const init = vi.fn();
  // The given functions replace those of the normal device; the rest stay as they are.
  const attribution = { ...device.attribution, ...sdk };
  TestBed.configureTestingModule({
    providers: [
      { provide: DEVICE, useValue: { ...device, info: { platform: 'iOS' }, attribution } },
      { provide: ENVIRONMENT, useValue: { mode: 'test' } as Environment },
      { provide: PushService, useValue: { init } },
    ],
  });
  vi.useFakeTimers();
  announceBrowserAsDevice();
  TestBed.inject(DeviceStartService).start();
  // The async variant also lets promises settle between timers, which the start's awaited answers
  // need.
  await vi.advanceTimersByTimeAsync(5000);
  vi.useRealTimers();
  log.mockRestore();
  // Exactly one call counts, so a second start of push messages would fail too.
  return init.mock.calls.length === 1;
};
/**
 * Stands for an answer that is still awaited.
 */
const never = () => new Promise<never>(() => undefined);

it.each([
  ['refuses', () => Promise.reject(new Error('refused'))],
  ['never answers', never],
])('an iPhone gets push messages also when the attribution SDK %s', async (_, answer) => {
  expect(await startOnIPhone({ getTrackingAuthorisation: answer })).toBe(true);
});

it('a user who still reads the question about tracking isn’t asked about push messages', async () => {
  expect(await startOnIPhone({ requestTrackingAuthorisation: never })).toBe(false);
});
