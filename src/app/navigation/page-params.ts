import type { PageElement } from '@app/core/model/page';
import type { PageName } from './pages';

/** What a page is created with. */
export abstract class PageParams {
  abstract readonly name: PageName;
  /** The record handed over when the page was requested; also on the page's element. */
  abstract readonly data: PageElement['data'];
}
