export const loadWorkbench = () =>
  import('./workbench.component').then((module) => module.WorkbenchComponent);
