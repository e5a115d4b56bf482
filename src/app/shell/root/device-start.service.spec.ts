import { TestBed } from '@angular/core/testing';
import { DEVICE, device } from '@app/core/device/device';
import { announceBrowserAsDevice } from '@app/core/device/device-ready';
import { ENVIRONMENT, type Environment } from '@app/core/environment';
import { PushService } from '@app/state/tracking/push.service';
import { DeviceStartService } from './device-start.service';

it.each([
  ['refuses', () => Promise.reject(new Error('refused'))],
  ['never answers', () => new Promise<never>(() => undefined)],
])('an iPhone gets push messages also when the attribution SDK %s', async (_, answer) => {
  const log = vi.spyOn(console, 'error').mockReturnValue();
  const init = vi.fn();
  const attribution = { ...device.attribution, requestTrackingAuthorisation: answer };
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
  await vi.advanceTimersByTimeAsync(5000);
  vi.useRealTimers();
  expect(init).toHaveBeenCalledOnce();
  log.mockRestore();
});
