/*
 * Writes three values of a room beside their labels just as they come, without calculating or
 * formatting them.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { RoomSummary } from '../room-summary';

/** What a room costs beside its rent: the monthly fee, the deposit and the key money. */
@Component({
  selector: 'room-fees',
  template: `
    <p>管理費等：{{ room().kanrihi }}</p>
    <p>
      <span class="fee"><span class="chip chip--muted">敷</span> {{ room().shikikin }}</span>
      <span class="fee"><span class="chip chip--muted">礼</span> {{ room().reikin }}</span>
    </p>
  `,
  styles: `
    :host {
      display: block;
      color: var(--color-text-muted);
      font-size: var(--text-s);
    }
    p {
      margin: 0;
    }
    .chip {
      padding: 0 6px;
    }
    /* Goes to a line of its own before it breaks */
    .fee {
      display: inline-block;
      margin-inline-end: var(--space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RoomFeesComponent {
  /**
   * Asks for these three fields only, so an object that has them will do without being a full
   * summary. A value that is null or undefined is written as empty text, and its label stays.
   */
  readonly room = input.required<Pick<RoomSummary, 'kanrihi' | 'shikikin' | 'reikin'>>();
}
