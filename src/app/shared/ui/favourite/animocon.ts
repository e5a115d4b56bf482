/** An icon with the tweens that play on and around it, all at once. */
export class Animocon {
  constructor(
    readonly element: HTMLElement,
    private readonly tweens: readonly Animation[],
  ) {}

  /** Plays from the start, also while still running. */
  play(): void {
    for (const tween of this.tweens) {
      tween.currentTime = 0;
      tween.play();
    }
  }
}
