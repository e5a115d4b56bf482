import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';

/** The three buttons above the rooms. A menu repeats the one that opened it. */
@Component({
  selector: 'list-bar',
  imports: [IonIcon],
  template: `
    <button type="button" [class.chosen]="open() === 'display'" (click)="display.emit()">
      <ion-icon name="images" />表示切替
    </button>
    <button type="button" [class.chosen]="open() === 'sort'" (click)="sort.emit()">
      <ion-icon name="swap-vertical" />{{ sortName() }}
    </button>
    <button type="button" (click)="plan.emit()"><ion-icon name="search" />プラン確認</button>
  `,
  styleUrl: './list-bar.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { '[class.repeated]': '!!open()' },
})
export class ListBarComponent {
  readonly sortName = input('');
  /** The menu that repeats the bar: only its own button shows then, and takes no taps. */
  readonly open = input<'display' | 'sort'>();
  readonly display = output<void>();
  readonly sort = output<void>();
  readonly plan = output<void>();
}
