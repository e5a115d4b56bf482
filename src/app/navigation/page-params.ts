import type { PageName } from './pages';

/** The data of a page that takes none. */
export type NoData = Record<string, never>;

/**
 * What a page is created with. A page declares what data it takes by injecting its parameters as a
 * public member: `readonly params: PageParams<{ infoId: string }> = inject(PageParams)`.
 */
export abstract class PageParams<Data extends object = NoData> {
  abstract readonly name: PageName;
  /** The record handed over when the page was requested; also on the page's element. */
  abstract readonly data: Data;
}
