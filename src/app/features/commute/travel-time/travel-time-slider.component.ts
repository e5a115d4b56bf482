import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  model,
  NgZone,
  untracked,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import noUiSlider, { type API } from 'nouislider';

/** Minutes by their place on the track, each stretch with a step of its own. */
const ranges = {
  long: { min: [5, 5], '37%': [20, 10], '87%': [60, 30], max: [90] },
  short: { min: [5, 5], '40%': [20, 10], max: [60] },
};

/** Chooses how long a way may take. The longer it is, the coarser the steps. */
@Component({
  selector: 'travel-time-slider',
  template: `
    <p>
      <ng-content />所要時間<b>{{ minutes() }}</b
      >分以内
    </p>
    <div #track></div>
  `,
  styleUrls: [
    '../../../../../node_modules/nouislider/dist/nouislider.css',
    './travel-time-slider.component.css',
  ],
  // The track and its handle are elements of the slider library.
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TravelTimeSliderComponent {
  private readonly zone = inject(NgZone);
  private readonly track = viewChild.required<ElementRef<HTMLElement>>('track');

  readonly minutes = model.required<number>();
  /** Up to an hour and a half instead of an hour. */
  readonly isLong = input(false);
  private slider?: API;

  constructor() {
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => this.create());
    effect(() => {
      const minutes = this.minutes();
      if (this.slider && Number(this.slider.get()) !== minutes) this.slider.set(minutes);
    });
    destroyRef.onDestroy(() => this.slider?.destroy());
  }

  private create(): void {
    const track = this.track().nativeElement;
    // The library lets the browser take a quick pull for the start of a scroll; the next tap would only
    // stop that.
    this.zone.runOutsideAngular(() =>
      track.addEventListener('touchmove', (touch) => touch.preventDefault(), { passive: false }),
    );
    this.slider = this.zone.runOutsideAngular(() =>
      noUiSlider.create(track, {
        start: untracked(this.minutes),
        connect: 'lower',
        range: ranges[this.isLong() ? 'long' : 'short'] as never,
        handleAttributes: [{ 'aria-label': '所要時間' }],
        ariaFormat: { to: (value) => `${Math.round(value)}分`, from: Number },
        format: { to: Math.round, from: Number },
      }),
    );
    this.slider.on('update', ([value]) => this.zone.run(() => this.minutes.set(Number(value))));
  }
}
