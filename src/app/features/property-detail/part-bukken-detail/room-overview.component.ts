/*
 * Shows the title, rent, fees and five key facts of the property. The facts come from a constant
 * table that pairs an icon and a label with the name of a field, and the template looks that field
 * up in the current property. A new row therefore needs only an entry in the table, as long as its
 * field is in the type.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { RoomFeesComponent } from '@app/features/rooms/card/room-fees.component';
import type { IconName } from '@app/shared/ui/icons/icons';
import { DetailRoom } from '../page/detail-room.service';
import { RentComponent } from './rent.component';

/**
 * The order here is the order on the page. `field` also serves as the key of the loop, so it must
 * not occur twice.
 */
const rows: readonly {
  icon: IconName;
  label: string;
  /**
   * Limits the table to these fields, so that the lookup in the property is checked by type.
   * 'chikunen' is the one that the template treats apart: its row gets an extra chip if
   * `shinchiku` is set.
   */
  field: 'madori_short' | 'chikunen' | 'tateMs' | 'shumoku' | 'kouzou';
}[] = [
  { icon: 'layout', label: '間取り', field: 'madori_short' },
  { icon: 'years', label: '築年数', field: 'chikunen' },
  { icon: 'area', label: '部屋の広さ', field: 'tateMs' },
  { icon: 'building', label: '建物種別', field: 'shumoku' },
  { icon: 'structure', label: '構造', field: 'kouzou' },
];

/** What everybody wants to know first. */
@Component({
  selector: 'room-overview',
  imports: [IonIcon, RentComponent, RoomFeesComponent],
  template: `
    @if (room.detail(); as detail) {
      <h2>{{ detail.title }}</h2>
      <room-rent class="rent" [price]="detail.price" />
      <room-fees [room]="detail" />
      <dl>
        @for (row of rows; track row.field) {
          <dt><ion-icon [name]="row.icon" />{{ row.label }}</dt>
          <dd>
            {{ detail[row.field] }}
            @if (row.field === 'chikunen' && detail.shinchiku) {
              <span class="chip chip--new">新築</span>
            }
          </dd>
        }
      </dl>
    }
  `,
  styles: `
    h2 {
      font-size: var(--text-xl);
    }

    .rent {
      display: block;
      margin-top: var(--space-s);
    }

    dl {
      display: grid;
      grid-template-columns: auto 1fr;
      margin: var(--space-l) 0 0;
      border-top: 1px solid var(--color-line);
    }

    dt,
    dd {
      margin: 0;
      padding: var(--space-s) 0;
      border-bottom: 1px solid var(--color-line);
    }

    dt {
      display: flex;
      align-items: center;
      gap: var(--space-s);
      padding-inline-end: var(--space-l);
      color: var(--color-text-muted);
      font-size: var(--text-s);
    }

    dt ion-icon {
      color: var(--color-brand-text);
      font-size: 18px;
    }

    dd {
      font-weight: 700;
    }
  `,
  host: { class: 'section' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RoomOverviewComponent {
  protected readonly room = inject(DetailRoom);
  /**
   * Makes the module's constant visible to the template.
   */
  protected readonly rows = rows;
}
