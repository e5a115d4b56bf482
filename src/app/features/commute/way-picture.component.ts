/*
 * Draws a row of three cells joined by arrows: the room, the icons and text handed in by the page,
 * and the goal. The outer cells are fixed in width by their content, while the middle one may
 * shrink and wraps at 150 pixels. The goal's icon and name come from commuteTexts, so pages pass
 * in only what belongs in the middle.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { commuteTexts } from './commute-texts';

/** From the room to the goal, with the question between them. */
@Component({
  selector: 'way-picture',
  imports: [IonIcon],
  template: `
    <span class="cell"><ion-icon name="home" />お部屋</span>
    <ion-icon class="arrow" name="arrow-forward" />
    <span class="cell middle">
      <span>
        @for (icon of icons(); track $index) {
          <ion-icon [name]="icon" />
        }
      </span>
      {{ text() }}
    </span>
    <ion-icon class="arrow" name="arrow-forward" />
    <span class="cell"><ion-icon [name]="texts.placeIcon" />{{ texts.place }}</span>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: center;
      gap: var(--space-m);
      margin: var(--space-l) 0 var(--space-m);
      padding: var(--space-l);
      border-radius: var(--radius-m);
      background: var(--color-brand-soft);
      font-size: var(--text-s);
      font-weight: 700;
      text-align: center;
      word-break: auto-phrase;
    }

    .cell {
      display: grid;
      flex: none;
      justify-items: center;
      gap: var(--space-xs);
    }

    .middle {
      flex: 0 1 auto;
      max-width: 150px;
    }

    .cell ion-icon {
      color: var(--color-brand-text);
      font-size: 30px;
    }

    .arrow {
      flex: none;
      color: var(--color-text-muted);
      font-size: 18px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class WayPictureComponent {
  /**
   * Shows a question mark icon until a page names others. The loop tracks by index, so the same
   * icon may appear twice.
   */
  readonly icons = input<readonly string[]>(['help']);
  readonly text = input('');
  /**
   * Read once when the picture is created.
   */
  protected readonly texts = commuteTexts();
}
