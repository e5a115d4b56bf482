import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Eight dots on a circle, along which a pulse runs. Takes the colour of the text around it. */
@Component({
  selector: 'part-dots-spinner',
  template: `@for (dot of dots; track dot) {
    <i [style.rotate.deg]="dot * -45" [style.animation-delay.s]="dot * 0.12 - 0.96"></i>
  }`,
  styleUrl: './dots-spinner.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { role: 'progressbar', 'aria-label': '読み込み中' },
})
export class DotsSpinnerComponent {
  /** Counted from the lowest one against the clock. */
  protected readonly dots = [0, 1, 2, 3, 4, 5, 6, 7];
}
