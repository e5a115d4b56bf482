/** The former name, for branches that have not followed yet. */
export { PageStack as Navigator } from './page-stack.component';
