/*
 * Draws amounts as a Chart.js ring on a canvas. An effect passes the segments to `show`, which
 * creates the chart the first time and afterwards gives new data to that same chart. The chart is
 * destroyed with the component.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { ArcElement, Chart, DoughnutController, Tooltip } from 'chart.js';

// Chart.js knows just the parts registered with it; without the controller and the arcs, creating
// a doughnut would throw.
Chart.register(ArcElement, DoughnutController, Tooltip);

export interface Segment {
  label: string;
  value: number;
  color: string;
}

/**
 * Labels, amounts and colours belong together by index, so the arrays keep the order of the
 * segments.
 */
const dataOf = (segments: readonly Segment[]) => {
  const colors = segments.map(({ color }) => color);
  return {
    labels: segments.map(({ label }) => label),
    datasets: [
      {
        data: segments.map(({ value }) => value),
        backgroundColor: colors,
        borderColor: colors,
        borderWidth: 0,
      },
    ],
  };
};

/** Amounts as parts of a ring. The list beside it names the colours. */
@Component({
  selector: 'app-doughnut',
  template: '<canvas #canvas aria-hidden="true"></canvas>',
  styles: `
    :host {
      position: relative;
      display: block;
      height: 220px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DoughnutComponent {
  readonly segments = input.required<readonly Segment[]>();

  private readonly canvas = viewChild.required<ElementRef<HTMLCanvasElement>>('canvas');
  private chart?: Chart<'doughnut'>;

  constructor() {
    // Reading the input here makes the effect depend on it. It runs again for a new array, not for
    // one changed in place.
    effect(() => this.show(this.segments()));
    inject(DestroyRef).onDestroy(() => this.chart?.destroy());
  }

  private show(segments: readonly Segment[]): void {
    if (this.chart) {
      // Chart.js refuses a second chart on a canvas in use, hence new data for the existing one.
      this.chart.data = dataOf(segments);
      this.chart.update();
      return;
    }
    this.chart = new Chart(this.canvas().nativeElement, {
      type: 'doughnut',
      data: dataOf(segments),
      options: {
        maintainAspectRatio: false,
        plugins: {
          tooltip: {
            callbacks: {
              title: () => '',
              // An amount of 30000 labelled 食費 reads 食費：30,000円.
              label: ({ label, parsed }) => `${label}：${parsed.toLocaleString('ja')}円`,
            },
          },
        },
      },
    });
  }
}
