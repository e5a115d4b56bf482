import {
  Directive,
  ElementRef,
  inject,
  input,
  type OnChanges,
  type SimpleChanges,
} from '@angular/core';
import type { Animocon } from './animocon';
import { FavAnimationSize, FavAnimoconFactory } from './fav-animocon.factory';

/**
 * Keeps the look of a favourite button, on or off, and celebrates when the user turns it on. The
 * button holds one icon.
 */
@Directive({
  selector: '[appFavAnimation]',
  // The UI kit's buttons would cut the burst off at their edges.
  host: { style: '--overflow: visible' },
})
export class FavAnimationDirective implements OnChanges {
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private readonly factory = inject(FavAnimoconFactory);
  /** Made when it's first needed: a list holds many buttons, of which few are ever tapped. */
  private animocon?: Animocon;
  private state?: boolean;

  readonly appFavAnimation = input<FavAnimationSize | ''>(FavAnimationSize.normal);
  readonly appFavAnimationClass = input('fav-button');
  readonly appFavAnimationState = input<boolean | null>();
  /** What the state is of: when that changes too, the user has turned nothing on. */
  readonly appFavAnimationOf = input<unknown>();

  ngOnChanges(changes: SimpleChanges): void {
    const state = this.appFavAnimationState();
    const appFavAnimationClass = this.appFavAnimationClass();
    this.host.classList.add(appFavAnimationClass);
    if (typeof state !== 'boolean') {
      return;
    }
    this.host.classList.toggle(`${appFavAnimationClass}--on`, state);
    if (this.state === false && state && !changes['appFavAnimationOf']) {
      this.play();
    }
    this.state = state;
  }

  private play(): void {
    const icon = this.host.querySelector<HTMLElement>('i, ion-icon');
    if (icon) {
      this.animocon ??= this.factory.createFavAnimocon(
        icon.parentElement!,
        icon,
        this.appFavAnimation() || FavAnimationSize.normal,
      );
      this.animocon.play();
    }
  }
}
