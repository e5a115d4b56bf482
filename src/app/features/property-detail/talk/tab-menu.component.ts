/*
 * Draws two tabs, one for the details of a property and one for its talk, with a badge for unread
 * messages on the second. Which tab is marked comes from DetailTabs, and the clicks go back to it,
 * so no selection is kept here. A popover hangs on the talk tab while TalkIntroduction says that
 * it should point there, and a tap on the popover ends that.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { PopoverComponent } from '@app/shared/ui/popover/popover.component';
import { DetailTabs } from '../page/detail-tabs.service';
import { TalkIntroduction } from './talk-introduction.service';

/** Leads from a property to the talk about it and back. */
@Component({
  selector: 'tab-menu',
  imports: [IonIcon, PopoverComponent],
  template: `
    <button
      type="button"
      role="tab"
      [attr.aria-selected]="tabs.selected() === 'bukkenDetail'"
      (click)="tabs.select('bukkenDetail')"
    >
      <ion-icon name="list" />物件詳細
    </button>
    <button
      #talk
      type="button"
      role="tab"
      [attr.aria-selected]="tabs.selected() === 'bukkenDetailTalk'"
      (click)="tabs.talk()"
    >
      <ion-icon name="talk" />トークする
      @if (unreadCount(); as count) {
        <span class="badge">
          {{ count > 99 ? 99 : count }}
          @if (count > 99) {
            <small>＋</small>
          }
        </span>
      }
    </button>
    @if (introduction.pointsAtTab()) {
      <app-popover [target]="talk" (click)="introduction.pointsAtTab.set(false)">
        ここからトークができます
      </app-popover>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex: none;
      height: 40px;
      border-bottom: 1px solid var(--color-line);
      background: var(--color-card);
    }

    button {
      display: flex;
      flex: 1;
      align-items: center;
      justify-content: center;
      gap: var(--space-xs);
      border-bottom: 3px solid transparent;
      color: var(--color-text-muted);
      font-weight: 700;
    }

    button[aria-selected='true'] {
      border-color: var(--color-action);
      color: var(--color-action-text);
    }

    ion-icon {
      font-size: 18px;
    }

    .badge {
      min-width: 20px;
      padding: 0 6px;
      border-radius: var(--radius-pill);
      background: var(--color-action);
      color: var(--color-on-action);
      font-size: var(--text-xs);
      line-height: 20px;
      white-space: nowrap;
    }

    small {
      margin-inline: -3px;
      font-size: 9px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { role: 'tablist' },
})
export class TabMenuComponent {
  /**
   * The first tab selects by name, while the second goes through talk() instead of select(). Its
   * mark still depends on selected() becoming "bukkenDetailTalk".
   */
  protected readonly tabs = inject(DetailTabs);
  /**
   * Has to be the instance whose show() opened the dialog, since that one sets pointsAtTab when
   * the dialog closes. The service is not provided in root, so a provider further up must supply
   * it.
   */
  protected readonly introduction = inject(TalkIntroduction);
  /**
   * Zero counts as false in the template and draws no badge. 99 is shown as it is, and 100 becomes
   * 99 with a small plus behind it.
   */
  readonly unreadCount = input(0);
}
