/**
 * Fetches the workbench's startup code only when called, then runs it.
 */
export const startWorkbench = () =>
  import('./workbench.start').then((module) => module.startWorkbench());
