/*
 * Replaces `navigator` with a stub before the service is asked, to pin which user agents give
 * which platform number. `afterEach` takes the stub away, so that no row sees another's.
 */
import { OsPlatform, OsUtilService } from './os-util.service';

describe('OsUtilService', () => {
  afterEach(() => vi.unstubAllGlobals());

  it.each([
    ['Mozilla/5.0 (iPhone; CPU iPhone OS 14_4 like Mac OS X)', OsPlatform.IOs],
    ['something on an IPOD TOUCH', OsPlatform.IOs],
    ['something on an iPod', OsPlatform.Android],
    ['Mozilla/5.0 (Linux; Android 14)', OsPlatform.Android],
    ['Mozilla/5.0 (X11; Linux x86_64)', OsPlatform.Android],
  ])('takes %s for %i', (userAgent, platform) => {
    vi.stubGlobal('navigator', { userAgent });
    expect(new OsUtilService().getOsPlatform()).toBe(platform);
  });
});
