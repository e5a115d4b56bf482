import { PageIdConstants } from '@app/core/constants/page-ids';
import type { PageElement, PageNavigator, PageOptions } from '@app/core/model/page';

/** The options with a record for the page's data, which pages may rely on. */
export const withData = (options: PageOptions): PageOptions & { data: object } => ({
  ...options,
  data: options.data ?? {},
});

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

/**
 * Whether the only page of a stack has an arrow all the same, which leads to My page: so does the first
 * setting of a mode, but none of the pages that the tab bar opens.
 */
export const leadsHome = (page: PageElement | undefined): boolean =>
  !!page && page.__kvPageId !== PageIdConstants.myPage && page.data['showBackButton'] !== false;
