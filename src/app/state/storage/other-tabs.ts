import { CommonConstants } from '@app/core/constants/common';

const keys = CommonConstants.LocalStragekey;
/** What a tab holds in memory and writes as a whole. The rest may differ from tab to tab. */
const sharedKeys: readonly (string | null)[] = [
  keys.User,
  keys.STUDENT_SEARCH,
  keys.SOCIETY_SEARCH,
  keys.COUPLE_SEARCH,
  keys.InquiryList,
  // Everything was deleted.
  null,
];

let isOutdated = false;

/** Whether something else is stored now than this tab holds: then it saves and uploads nothing. */
export const isTabOutdated = (): boolean => isOutdated;

const restart = () => {
  if (isOutdated && !document.hidden) location.reload();
};

/** Starts the app anew with what is stored now, as soon as somebody looks at this tab. */
export const outdateTab = (): void => {
  // A reset changes one record after the other, and the first of them is enough.
  if (isOutdated) return;
  isOutdated = true;
  restart();
};

const linkKey = 'openingLink';
/** Keeps a link for the next start of this tab: the phone tells of each only once. */
export const keepLink = (link: string): void => sessionStorage.setItem(linkKey, link);

export const takeKeptLink = (): string | null => {
  const link = sessionStorage.getItem(linkKey);
  sessionStorage.removeItem(linkKey);
  return link;
};

export const followOtherTabs = (): void => {
  addEventListener('storage', ({ key }) => {
    if (sharedKeys.includes(key)) outdateTab();
  });
  document.addEventListener('visibilitychange', restart);
};
