/*
 * Checks how version numbers turn into a forced, a recommended or no update, first in
 * `judgeUpdate` alone and then through the service, which gets its XML from a mocked HTTP backend.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { AppPushVersionService, judgeUpdate } from './app-push-version.service';

describe('judgeUpdate', () => {
  const none = { forceFlg: false, recommendFlg: false };
  const recommend = { forceFlg: false, recommendFlg: true };
  const force = { forceFlg: true, recommendFlg: false };

  // Parts compare as numbers, so 3.10.0 is above 3.9.9, and a missing part equals zero, as 3.2
  // against 3.2.0 shows. Falling below the minimum outweighs the recommendation.
  it.each([
    ['3.2.0', '3.1.0', '3.2.0', none],
    ['3.2.0', '3.1.0', '3.3', recommend],
    ['3.2.0', '3.2.1', '3.3.0', force],
    ['3.2', '3.2.0', '3.2.0', none],
    ['3.10.0', '3.9.9', '3.9.9', none],
    ['3.2.0.7', '3.2.0', '3.2.0', none],
    ['1.0.0', '', '', none],
    ['3.2.0', '3.x', '3.2.0', force],
  ])('%s against at least %s, better %s', (current, minimum, recommended, decision) => {
    expect(judgeUpdate(minimum, recommended, current)).toEqual(decision);
  });
});

describe('AppPushVersionService', () => {
  const answer = async (file: string) => {
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting()],
    });
    // The promise subscribes and so sends the request; awaiting it before the flush below would
    // never finish.
    const decision = firstValueFrom(TestBed.inject(AppPushVersionService).checkUpdate());
    TestBed.inject(HttpTestingController)
      .expectOne(({ url }) => url.includes('/news/apppush_version.xml?rand='))
      .flush(file);
    return decision;
  };
  // Set far above the running version, so a section that is read must force an update.
  const versions = '<MIN_VERSION>99.0</MIN_VERSION><RECOMMEND_VERSION>99.0</RECOMMEND_VERSION>';

  it.each([
    ['the own system', `<PELORIN_ANDROID>${versions}</PELORIN_ANDROID>`, true],
    ['another system', `<PELORIN_IOS>${versions}</PELORIN_IOS>`, undefined],
  ])('reads a file that speaks of %s', async (_, list, forceFlg) => {
    const decision = await answer(`<MAIN><APP_LIST>${list}</APP_LIST></MAIN>`);
    // The optional chaining lets a null decision count as undefined here.
    expect(decision?.forceFlg).toBe(forceFlg);
  });

  it('decides nothing by a file that is no XML', async () => {
    expect(await answer('Service unavailable')).toBeNull();
  });
});
