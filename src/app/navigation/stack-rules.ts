import { PageIdConstants } from '@app/core/constants/page-ids';
import type { PageNavigator, PageOptions } from '@app/core/model/page';

/** Gives the options a record for the page's data, in place. */
export function createPushOption(options: PageOptions): PageOptions & { data: object } {
  return Object.assign(options, { data: options.data ?? {} });
}

/**
 * Takes the older pages with the given id off the stack. A page whose push was just asked for isn't
 * on it yet, and stays. Of two My pages only the upper one goes, since the other is the home below.
 */
export function doubleStackDelete(navigator: PageNavigator, pageId: string): void {
  const older = navigator.pages.filter((page) => page.__kvPageId === pageId);
  if (pageId === PageIdConstants.myPage) {
    older.splice(0, older.length === 2 ? 1 : older.length);
  }
  older.forEach((page) => navigator.removePage(page));
}
