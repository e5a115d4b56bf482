/*
 * Lists the routes that have been found, each with its label, destination, time and distance, and
 * below them a line of text while the search runs or when it found nothing. The component holds no
 * state of its own: the rows, the waiting flag and the number of goals come in as inputs, and the
 * labels are worked out from them.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import type { RouteRow } from './route-rows';

/** What each route on the map takes. */
@Component({
  selector: 'route-list',
  imports: [IonIcon],
  template: `
    @for (row of rows(); track row.id) {
      @if (row.time) {
        <div class="route">
          <p class="order"><i [style.background]="row.color"></i>{{ labelOf(row) }}</p>
          <p class="name">
            @if (row.line) {
              <small>{{ row.line }}</small>
            }
            {{ row.name }}
          </p>
          <p>
            <ion-icon [name]="row.icon" />{{ row.directions }} <b>{{ row.time }}</b>
            {{ row.distance }}
          </p>
        </div>
      }
    }
    @if (isWaiting()) {
      <p class="state">経路を調べています…</p>
    } @else if (!hasRoute()) {
      <p class="state">経路が見つかりませんでした。</p>
    }
  `,
  styleUrl: './route-list.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { role: 'status' },
})
export class RouteListComponent {
  readonly rows = input.required<readonly RouteRow[]>();
  readonly isWaiting = input(false);
  /** The goals that have a place: two by train share one route. */
  readonly goalsLength = input(0);

  protected hasRoute(): boolean {
    return this.rows().some(({ time }) => time);
  }

  /** A route that was not found leaves no gap. */
  protected labelOf(row: RouteRow): string {
    // While waiting, rows without a time still count, so a second route that arrives first is 経路2.
    // If the first is then not found, it drops out and the second becomes 経路1.
    const counted = this.rows().filter(({ time }) => time || this.isWaiting());
    const position = counted.indexOf(row) + 1;
    // Two goals with a single row between them give 経路1・2.
    return this.goalsLength() > this.rows().length ? `経路${position}・2` : `経路${position}`;
  }
}
