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

/** Puts components above all pages, outside the page stacks. */
@Injectable({ providedIn: 'root' })
export class OverlayService {
  private readonly application = inject(ApplicationRef);
  private readonly injector = inject(Injector);

  /**
   * The component takes part in redrawing from now on, but draws itself only when its caller, who
   * may want to listen first, runs `detectChanges()`. Its element goes when it is destroyed.
   */
  create(type: Type<unknown>, providers: StaticProvider[]): ComponentRef<unknown> {
    const component = createComponent(type, {
      environmentInjector: this.application.injector,
      elementInjector: Injector.create({ parent: this.injector, providers }),
    });
    const element: HTMLElement = component.location.nativeElement;
    component.onDestroy(() => element.remove());
    // All layers lie in the app's element: one beside it would cover every dialog and toast.
    (document.querySelector('ion-app') ?? document.body).append(element);
    this.application.attachView(component.hostView);
    return component;
  }
}
