/*
 * Checks signatureFault against fixed signatures for a POST to the facade and a GET of the version
 * file. The clock is passed in, so the outcome does not depend on the day of the run.
 */
import { describe, expect, it } from 'vitest';
import { signatureFault } from './signature';

const keys = {
  marvoApiDomain: 'localhost:8780',
  marvoApiAccessKey: 'localaccess1',
  marvoApiSecretKey: '00c0ffee',
};
/**
 * The same moment as the x-kvr-timestamp header, in milliseconds where the header counts seconds.
 */
const signedAt = 1_700_000_000_000;
const facade = '/iphone_api/studentApiFacade.php';
/**
 * The query is signed as part of the path here, which is why this request is checked with no
 * parameters.
 */
const versionFile = '/news/apppush_version.xml?rand=11111111-1111-4111-8111-111111111111';

const request = (method: string, signature: string) => ({
  method,
  path: '',
  query: '',
  body: '',
  headers: {
    signaturemethod: 'HmacSHA256',
    signatureversion: '1',
    'x-kvr-timestamp': '1700000000',
    'x-kvr-accesskeyid': 'localaccess1',
    'x-kvr-signature': signature,
  },
});
const parameters = new Map([
  ['SERVICE', 'getCsrfTokenService'],
  ['APP_VERSION', '1.0.0'],
]);
const post = request('POST', '/tWkB9YbmqkDnGYDlH/lCFBxyUJwy/+H6MFpAYMIV98=');
const get = request('GET', 'B0pJAi/jpqCTFpvoHmNyem7n5xjg26EWZVK30ME7fBs=');

describe('signatureFault', () => {
  it('accepts what the app signs', () => {
    expect(signatureFault(post, facade, parameters, keys, signedAt)).toBeUndefined();
    expect(signatureFault(get, versionFile, new Map(), keys, signedAt)).toBeUndefined();
  });

  // Each case departs from the accepted POST in one respect; 960_000 ms are 960 seconds, past the
  // limit of 900.
  it.each([
    ['a changed parameter', post, new Map([...parameters, ['UID', 'x']]), signedAt],
    ['a signature 16 minutes old', post, parameters, signedAt + 960_000],
    ['no signature', { ...post, headers: {} }, parameters, signedAt],
  ])('refuses %s in words', (_case, sent, sentParameters, now) => {
    expect(signatureFault(sent, facade, sentParameters, keys, now)).toMatch(/signature|signed/i);
  });
});
