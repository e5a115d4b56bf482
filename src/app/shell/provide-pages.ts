/*
 * Provides the function that turns a page's name into its component. The first pages are at hand
 * at once; others are fetched together with the state slices and the icons.
 */
import '@app/shared/ui/icons/first-icons';
import { inject, makeEnvironmentProviders, type Type } from '@angular/core';
import { MyPageComponent } from '@app/features/my-page/my-page.page';
import { loadPage, PAGE_LOADER, type PageName } from '@app/navigation/pages';
import { CoupleComponent } from './modes/couple.page';
import { SocietyComponent } from './modes/society.page';
import { StudentComponent } from './modes/student.page';
import { reloadWhenReplaced } from './replaced-app';
import { SliceLoaderService } from './slice-loader.service';

/** What nearly every start shows. It lies in the main file, as fetching it would take a phone longer. */
const firstPages: Partial<Record<PageName, Type<unknown>>> = {
  CoupleComponent,
  MyPageComponent,
  SocietyComponent,
  StudentComponent,
};

const loadIcons = () => import('@app/shared/ui/icons/icons');

const loadLater = async (name: PageName, slices: SliceLoaderService): Promise<Type<unknown>> => {
  try {
    // The three load side by side, but the page is handed over only when all are there; one
    // failure fails the whole.
    const [page] = await Promise.all([loadPage(name), slices.load(), loadIcons()]);
    return page;
  } catch (error) {
    // If this restarts the app it never settles, so the error is thrown only when no restart
    // follows.
    await reloadWhenReplaced();
    throw error;
  }
};

export const providePages = () =>
  makeEnvironmentProviders([
    {
      provide: PAGE_LOADER,
      // The default value is evaluated when the factory runs, where inject is allowed; in the
      // async function it would come too late.
      useFactory:
        (slices = inject(SliceLoaderService)) =>
        async (name: PageName): Promise<Type<unknown>> =>
          firstPages[name] ?? loadLater(name, slices),
    },
  ]);
