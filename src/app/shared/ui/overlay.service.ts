import {
  ApplicationRef,
  type ComponentRef,
  createComponent,
  inject,
  Injectable,
  Injector,
  type StaticProvider,
  type Type,
} from '@angular/core';
import { filter, type Observable, of, take } from 'rxjs';
import type { StackedPage } from '@app/navigation/stacked-page';

/** Yields once the user sees the page, if the layer belongs to one; it may be on its way in, or covered. */
export const whenShown = (page?: StackedPage | null): Observable<boolean> =>
  (page?.shown$ ?? of(true)).pipe(filter(Boolean), take(1));

/**
 * Puts components above all pages, outside the page stacks, or above the one page that they belong to:
 * then whatever covers the page covers them too, and they come back and go with it.
 */
@Injectable({ providedIn: 'root' })
export class OverlayService {
  private readonly application = inject(ApplicationRef);
  private readonly injector = inject(Injector);

  /**
   * The component takes part in redrawing from now on, but draws itself only when its caller, who
   * may want to listen first, runs `detectChanges()`. Its element goes when it is destroyed.
   */
  create(
    type: Type<unknown>,
    providers: StaticProvider[],
    page?: StackedPage | null,
  ): ComponentRef<unknown> {
    const component = createComponent(type, {
      environmentInjector: this.application.injector,
      elementInjector: Injector.create({ parent: this.injector, providers }),
    });
    const element: HTMLElement = component.location.nativeElement;
    const life = page?.shown$.subscribe({ complete: () => component.destroy() });
    component.onDestroy(() => {
      life?.unsubscribe();
      element.remove();
    });
    // The others lie in the app's element: one beside it would cover every dialog and toast.
    (page?.element ?? document.querySelector('ion-app') ?? document.body).append(element);
    this.application.attachView(component.hostView);
    return component;
  }
}
