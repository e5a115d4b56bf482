/**
 * Starts the workbench, a page that shows every shared part in all its states. Only the test build
 * has one: it puts workbench.enabled.ts in the place of this file.
 */
export const startWorkbench: (() => Promise<unknown>) | undefined = undefined;
