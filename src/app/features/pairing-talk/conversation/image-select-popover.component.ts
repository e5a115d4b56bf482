/*
 * Draws a hint next to a target element and repeats that element's icon at the same spot. A tap on
 * the mask or on the text hides it through the popover's ref, and whoever opened it hears of that
 * from hidden$, as the talk's input bar does.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { PopoverComponent } from '@app/shared/ui/popover/popover.component';
import { PopoverConfig, PopoverRef } from '@app/shared/ui/popover/popover.service';

/** Explains for once that photos can be sent too. */
@Component({
  selector: 'app-image-select-popover',
  imports: [IonIcon, PopoverComponent],
  template: `
    <app-popover [target]="config.target!" (maskClick)="ref.hidden()">
      <span
        behind
        [style.left.px]="place.left"
        [style.top.px]="place.top"
        [style.width.px]="place.width"
        [style.height.px]="place.height"
      >
        <ion-icon name="image" />
      </span>
      <button type="button" (click)="ref.hidden()">
        画像ボタンを押すと<br />この物件の物件写真を<br />相手に送ることができます。
      </button>
    </app-popover>
  `,
  styles: `
    button {
      width: 100%;
      font-weight: 700;
    }

    /* The button itself lies below the mask */
    span {
      position: absolute;
      display: grid;
      place-items: center;
      color: var(--color-on-action);
      font-size: 24px;
      opacity: 0.6;
      pointer-events: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ImageSelectPopoverComponent {
  protected readonly ref = inject(PopoverRef);
  readonly config: PopoverConfig = inject(PopoverConfig);
  /**
   * Measured once, in viewport pixels, so the target must already be at its final place when the
   * popover is created; the icon doesn't follow later moves. It reads config, which therefore has
   * to be declared above it, and creation fails without a target.
   */
  protected readonly place = this.config.target!.getBoundingClientRect();
}
