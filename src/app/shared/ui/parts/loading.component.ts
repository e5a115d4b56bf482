import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DotsSpinnerComponent } from './dots-spinner.component';

/** Dims its container, the nearest positioned one, while something loads. */
@Component({
  selector: 'part-loading',
  imports: [DotsSpinnerComponent],
  template: '<part-dots-spinner />',
  styles: `
    :host {
      position: absolute;
      z-index: var(--layer-loading);
      inset: 0;
      display: flex;
      align-items: center;
      justify-content: center;
      background: var(--color-mask);
      color: #fff;
      /* Takes the taps at once, but a short wait needs no dark screen */
      animation: appear 0.2s 0.15s both;
    }

    @keyframes appear {
      from {
        opacity: 0;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PartLoadingComponent {}
