/*
 * Maps the id in the address to the section that the workbench shows. WorkbenchComponent takes the
 * first entry with a matching id, calls its load and renders the class that comes back.
 */
import type { Type } from '@angular/core';

/** One subject of the workbench, shown alone at `#workbench/<id>`. */
export interface WorkbenchSection {
  /**
   * Compared with the part between the first and second slash of the hash, so it must be unique
   * and hold no slash.
   */
  id: string;
  title: string;
  load: () => Promise<Type<unknown>>;
}

export const workbenchSections: WorkbenchSection[] = [
  {
    id: 'look',
    title: 'Common look',
    load: () => import('./sections/look.section').then((module) => module.LookSection),
  },
  {
    id: 'dialogs',
    title: 'Dialogs and toasts',
    load: () => import('./sections/dialogs.section').then((module) => module.DialogsSection),
  },
  {
    id: 'pages',
    title: 'Pages and headers',
    load: () => import('./sections/pages.section').then((module) => module.PagesSection),
  },
  {
    id: 'parts',
    title: 'Small parts',
    load: () => import('./sections/parts.section').then((module) => module.PartsSection),
  },
  {
    id: 'sheet',
    title: 'Bottom sheet',
    load: () => import('./sections/sheet.section').then((module) => module.SheetSection),
  },
  {
    id: 'map',
    title: 'Map',
    load: () => import('./sections/map.section').then((module) => module.MapSection),
  },
];
