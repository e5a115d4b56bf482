import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { InputStopEventDirective } from './input-stop-event.directive';

/** Cuts a long text to a height, and lets the user open it. */
@Component({
  selector: 'part-read-more',
  imports: [InputStopEventDirective, IonButton],
  templateUrl: './read-more.component.html',
  styleUrl: './read-more.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PartReadMoreComponent implements AfterViewInit {
  private readonly content = viewChild.required<ElementRef<HTMLElement>>('content');

  /** Pixels. */
  readonly maxHeight = input(150);
  /** The whole height of a text that is too long; 0 for one that fits. */
  protected readonly fullHeight = signal(0);
  protected readonly isCollapsed = signal(false);

  ngAfterViewInit(): void {
    if (typeof ResizeObserver === 'undefined') {
      return; // Where nothing is laid out, nothing is too high.
    }
    // The page around may be laid out only later. A text that fits then is never cut.
    const observer = new ResizeObserver(() => {
      const height = this.content().nativeElement.offsetHeight;
      if (this.fullHeight()) {
        // In a turned window the lines break anew; on a covered page there are none.
        this.fullHeight.update((before) => height || before);
      } else if (height > this.maxHeight()) {
        this.fullHeight.set(height);
        this.isCollapsed.set(true);
      } else {
        observer.disconnect();
      }
    });
    observer.observe(this.content().nativeElement);
  }
}
