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

/** Whether another tab has changed what this one holds: then this one saves and uploads nothing. */
export const isTabOutdated = (): boolean => isOutdated;

/** Starts the app anew after a change in another tab, as soon as somebody looks at this one. */
export const followOtherTabs = (): void => {
  const restart = () => {
    if (isOutdated && !document.hidden) location.reload();
  };
  addEventListener('storage', ({ key }) => {
    if (!sharedKeys.includes(key)) return;
    isOutdated = true;
    restart();
  });
  document.addEventListener('visibilitychange', restart);
};
