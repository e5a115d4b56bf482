/*
 * Feeds the directive a series of states through a small host and counts how often the animation
 * plays. It must play when a room goes from unlit to lit, but not when the first known state is
 * already lit or when the button passes to another room.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FavAnimationDirective } from './fav-animation.directive';
import { FavAnimoconFactory } from './fav-animocon.factory';

@Component({
  imports: [FavAnimationDirective],
  template: `<button appFavAnimation [appFavAnimationState]="state" [appFavAnimationOf]="room">
    <i></i>
  </button>`,
  changeDetection: ChangeDetectionStrategy.Eager,
})
class Host {
  state?: boolean | null;
  room = 'a';
}

// In the last row the null doesn't count as a state: the `false` before it is still remembered, so
// the final `true` is the second burst.
it.each([
  [[true], 0, true],
  [[undefined, true], 0, true],
  [[false, true], 1, true],
  [[false, true, false], 1, false],
  [[false, true, false, null, true], 2, true],
])('states %o celebrate %i times', (states, bursts, isOn) => {
  const play = vi.fn();
  const factory = { createFavAnimocon: () => ({ play }) };
  TestBed.configureTestingModule({
    providers: [{ provide: FavAnimoconFactory, useValue: factory }],
  });
  const fixture = TestBed.createComponent(Host);
  for (const state of states) {
    fixture.componentInstance.state = state;
    fixture.changeDetectorRef.markForCheck();
    fixture.detectChanges();
  }
  expect(play).toHaveBeenCalledTimes(bursts);
  // The lit heart of another room takes the place of an unlit one.
  for (const [room, state] of [
    ['a', false],
    ['b', true],
    ['a', isOn],
  ] as const) {
    // Room and state change before a single round of change detection, so the directive meets both
    // together.
    Object.assign(fixture.componentInstance, { room, state });
    fixture.changeDetectorRef.markForCheck();
    fixture.detectChanges();
  }
  expect(play).toHaveBeenCalledTimes(bursts);
  const button: HTMLElement = fixture.nativeElement.querySelector('button');
  expect(button.classList.contains('fav-button--on')).toBe(isOn);
});
