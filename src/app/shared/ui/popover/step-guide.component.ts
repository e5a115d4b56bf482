/*
 * Walks through the steps handed over in the popover's config. A signal holds the position, and an
 * effect redraws the copied element whenever that changes. Going on from the last step reports the
 * popover as hidden, upon which PopoverService destroys it.
 */
import {
  ChangeDetectionStrategy,
  Component,
  effect,
  ElementRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { MarkupDirective } from '../parts/markup.directive';
import { PopoverComponent } from './popover.component';
import { PopoverConfig, PopoverRef } from './popover.service';

export interface GuideStep {
  target: HTMLElement;
  /** Markup. */
  content: string;
}

/** Leads the user from one element of the screen to the next; each stands out in full. */
@Component({
  selector: 'app-step-guide-popover',
  imports: [IonButton, MarkupDirective, PopoverComponent],
  templateUrl: './step-guide.component.html',
  styleUrl: './step-guide.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StepGuidePopoverComponent {
  private readonly ref = inject(PopoverRef);
  private readonly popoverHelp = viewChild.required<ElementRef<HTMLElement>>('popoverHelp');
  readonly config: PopoverConfig<readonly GuideStep[]> = inject(PopoverConfig);
  protected readonly steps = this.config.data;
  protected readonly index = signal(0);

  constructor() {
    // Reading index() here makes the effect run again for every step. The list needs at least one
    // entry, since the first is read without a check.
    effect(() => this.copyTarget(this.steps[this.index()].target));
  }

  protected nextTarget(): void {
    // With three steps, positions 0 and 1 move on, and position 2 ends the guide.
    if (this.index() + 1 < this.steps.length) {
      this.index.update((index) => index + 1);
    } else {
      this.ref.hidden();
    }
  }

  /** The element itself lies below the mask, so a copy of it takes its place above. */
  private copyTarget(target: HTMLElement): void {
    const { top, left, width, height } = target.getBoundingClientRect();
    const copy = target.cloneNode(true) as HTMLElement;
    copy.removeAttribute('disabled');
    copy.classList.remove('button-disabled');
    // Keeps focus and taps off the copy, which only has to look like the element.
    copy.inert = true;
    const layer = this.popoverHelp().nativeElement;
    layer.style.cssText = `top:${top}px;left:${left}px;width:${width}px;height:${height}px`;
    // The layer already has the measured size, so the copy fills it; a margin of its own would
    // shift it.
    Object.assign(copy.style, { width: '100%', height: '100%', margin: '0' });
    // Replaces the copy of the step before, so there is only one at a time.
    layer.replaceChildren(copy);
  }
}
