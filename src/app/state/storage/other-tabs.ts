import { CommonConstants } from '@app/core/constants/common';
import type { SearchPlan, VisitedEntry } from '@app/core/model/search-plan';
import { recordsOf } from './stored-form';
import { parseRecord } from './stored-record';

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

type Visit = readonly [planId: string, entry: VisitedEntry];
/** Rooms that were looked at in other tabs since this one has saved its plans. */
const visits: Visit[] = [];
export const takeVisits = (): Visit[] => visits.splice(0);

const visitsIn = (plans: unknown): Visit[] =>
  recordsOf<SearchPlan>(plans).flatMap(({ id, visitedId }) =>
    recordsOf<VisitedEntry>(visitedId).map((entry) => [id, entry] as const),
  );
const withoutVisits = (plans: unknown): string =>
  JSON.stringify(plans, (name, value) => (name === 'visitedId' ? null : value));

export const followOtherTabs = (): void => {
  addEventListener('storage', ({ key, oldValue, newValue }) => {
    if (!sharedKeys.includes(key)) return;
    const [before, now] = [oldValue, newValue].map((text) => parseRecord(key ?? '', text).data);
    // Nobody has to begin anew because a room was looked at elsewhere.
    if (!key || withoutVisits(before) !== withoutVisits(now)) return outdateTab();
    const known = new Set(visitsIn(before).map((visit) => JSON.stringify(visit)));
    visits.push(...visitsIn(now).filter((visit) => !known.has(JSON.stringify(visit))));
  });
  document.addEventListener('visibilitychange', restart);
};
