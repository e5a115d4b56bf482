import { ExternalLinkConstants } from '@app/core/constants/external-links';

/**
 * The path of an interior case as a link gives it, or "top", the page of all cases, when the path
 * would lead elsewhere: links can come from anybody.
 */
export function insideInteriorCases(path: string | undefined): string | undefined {
  if (!path) return path;
  const { url } = ExternalLinkConstants.interiorCase;
  return new URL(url + path).href.startsWith(new URL(url).href) ? path : 'top';
}
