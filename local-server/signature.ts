/*
 * Computes the HMAC-SHA256 signature of a request and compares it with the one sent. The cheap
 * checks come first: a signature must be present, the access key id must match and the timestamp
 * must be recent. Only then are the parameters and signed headers merged and handed to sign.
 */
import { createHmac, timingSafeEqual } from 'node:crypto';
import type { HttpRequest } from './http';

export interface SigningKeys {
  marvoApiDomain: string;
  marvoApiAccessKey: string;
  marvoApiSecretKey: string;
}

const maximumAgeInSeconds = 15 * 60;
const signedHeaders = [
  'SignatureMethod',
  'SignatureVersion',
  'X-KVR-Timestamp',
  'X-KVR-AccessKeyId',
] as const;

export const sign = (
  secret: string,
  method: string,
  domain: string,
  path: string,
  entries: Iterable<readonly [string, string]>,
): string => {
  // Sorting by name makes the order of sending irrelevant: B=2 and A=1 give A=1&B=2.
  const line = [...entries]
    .sort(([a], [b]) => (a < b ? -1 : 1))
    .map(([name, value]) => `${name}=${value}`)
    .join('&')
    .replaceAll('%26', '&');
  return createHmac('sha256', secret)
    .update([method, domain, path, line].join('\n'))
    .digest('base64');
};

/**
 * What is wrong with a request's signature, in words; nothing when it holds.
 * `path` and `parameters` are what the app signed, which differs between the facade and plain files.
 */
export const signatureFault = (
  request: HttpRequest,
  path: string,
  parameters: Map<string, string>,
  keys: SigningKeys,
  now = Date.now(),
): string | undefined => {
  // Node keeps header names in lower case; an absent header reads as an empty string.
  const header = (name: string) => String(request.headers[name.toLowerCase()] ?? '');
  const given = header('X-KVR-Signature');
  if (!given) return 'The request is not signed: X-KVR-Signature is missing.';
  if (header('X-KVR-AccessKeyId') !== keys.marvoApiAccessKey) {
    return 'The access key id differs from the one in the local settings.';
  }
  const age = Math.abs(now / 1000 - Number(header('X-KVR-Timestamp')));
  // Negated so that NaN, from a timestamp that is no number, is refused too; age > maximum would
  // let it through.
  if (!(age <= maximumAgeInSeconds)) {
    return 'The signature is more than 15 minutes off. Does the clock run right?';
  }
  const entries = new Map([
    ...parameters,
    ...signedHeaders.map((name) => [name, header(name)] as const),
  ]);
  const expected = sign(keys.marvoApiSecretKey, request.method, keys.marvoApiDomain, path, entries);
  // timingSafeEqual throws on buffers of unequal length, so the lengths are compared first.
  const [a, b] = [Buffer.from(expected), Buffer.from(given)];
  return a.length === b.length && timingSafeEqual(a, b)
    ? undefined
    : 'The signature does not fit the request.';
};
