import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** What a room costs beside its rent. */
@Component({
  selector: 'room-fees',
  template: `
    <p>管理費等：{{ kanrihi() }}</p>
    <p>
      <span class="chip chip--muted">敷</span> {{ shikikin() }}
      <span class="chip chip--muted">礼</span> {{ reikin() }}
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
    .chip + .chip {
      margin-inline-start: var(--space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RoomFeesComponent {
  readonly kanrihi = input('');
  /** Deposit and key money. */
  readonly shikikin = input('');
  readonly reikin = input('');
}
