/*
 * Lists the ways to show the rooms as items inside a list-menu, which owns the dialog, the title
 * and the cross. A tap first tells the menu to hide and then emits the key of the display. Nothing
 * is remembered here: the parent has to act on the key and hand the new state back through the
 * inputs. What the parent puts in the bar slot is passed on to the same slot of the list-menu.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import type { BukkenListTypeKey } from '@app/core/constants/property-list';
import type { IconName } from '@app/shared/ui/icons/icons';
import { ListMenuComponent } from './list-menu.component';

/** Offers the ways to show the rooms of a plan, on whatever page they are shown. */
@Component({
  selector: 'display-menu',
  imports: [IonIcon, IonItem, IonLabel, IonList, ListMenuComponent],
  template: `
    <list-menu
      #menu
      title="表示切替"
      note="表示画面をあなたの見たい見方に変更することができます。1つ選択してください。"
      [closable]="!!stored()"
      (closed)="closed.emit()"
    >
      <ng-content select="[bar]" ngProjectAs="[bar]" />
      <ion-list lines="none">
        @for (display of displays; track display.key) {
          <ion-item
            button
            [detail]="false"
            [class.active]="display.key === current()"
            [attr.aria-current]="display.key === current()"
            (click)="menu.hide(); choose.emit(display.key)"
          >
            <ion-icon slot="start" [name]="display.icon" />
            <ion-label>{{ display.name }}</ion-label>
          </ion-item>
        }
      </ion-list>
    </list-menu>
  `,
  styles: `
    ion-item {
      --min-height: var(--tap-size);
      --background: transparent;
      --border-radius: var(--radius-m);
    }
    ion-icon {
      margin-inline-end: var(--space-m);
      color: inherit;
      font-size: 22px;
    }
    .active {
      --background: var(--color-action-soft);
      --color: var(--color-action-text);
      font-weight: 700;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DisplayMenuComponent {
  /** The display in use. */
  readonly current = input<string | null>();
  /** What the user chose once; before the first choice only a choice closes the menu. */
  readonly stored = input<string | null>();
  /**
   * Comes for the display in use as well, since a tap is not compared with the current one.
   */
  readonly choose = output<BukkenListTypeKey>();
  /**
   * The cross and a choice both hide the same dialog, so this does not tell whether something was
   * chosen.
   */
  readonly closed = output<void>();

  /**
   * The items stand in this order. A key has to be unique, because it tracks the item and is
   * compared with the current display: with 'map' as current, only 地図表示 is marked, and with null
   * none is.
   */
  protected readonly displays: readonly { key: BukkenListTypeKey; icon: IconName; name: string }[] =
    [
      { key: 'gazou', icon: 'image', name: '画像表示' },
      { key: 'syozaiti', icon: 'location', name: '所在地表示' },
      { key: 'gattido', icon: 'heart-outline', name: '合致度表示' },
      { key: 'madori', icon: 'expand', name: '間取り図表示' },
      { key: 'map', icon: 'map', name: '地図表示' },
      { key: 'tatemono', icon: 'list', name: '物件表示' },
    ];
}
