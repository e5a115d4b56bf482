import { ExternalLinkConstants } from '@app/core/constants/external-links';

/** The form that reports a mistake in a listing. The number may come from a link into the app. */
export const createMissTakeUrl = (bukkenNo: string): string =>
  `${ExternalLinkConstants.inquire.url}?BUKKEN_NO=${encodeURIComponent(bukkenNo)}` +
  '&item=kr&art=01&tgtdmin=tsumikiAPP&SHUMOKU=chintai';
