import { AsyncPipe, formatNumber, NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, Input, input, output } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Store } from '@ngrx/store';
import { BehaviorSubject, Subject } from 'rxjs';
import { BaseComponent } from '@app/navigation/base.component';
import { MenuService } from '@app/navigation/menu.service';
import { AppSelectors } from '@app/state/app/app.selectors';
import { ModalAppChangeComponent } from '../dialog/app-change.modal';
import { ModalService } from '../dialog/modal.service';
import { FavAnimationDirective } from '../favourite/fav-animation.directive';
import { ModeIcons } from '../mode-icons';
import { InputStopEventDirective } from '../parts/input-stop-event.directive';
import { MarkupDirective } from '../parts/markup.directive';

/**
 * The toolbar of a page: `<ion-header><part-header title="…" /></ion-header>`. The page says which
 * buttons there are; those that lead back or open something of the app work by themselves.
 */
@Component({
  selector: 'part-header',
  imports: [
    AsyncPipe,
    FavAnimationDirective,
    InputStopEventDirective,
    IonButton,
    IonButtons,
    IonIcon,
    IonTitle,
    IonToolbar,
    MarkupDirective,
    NgTemplateOutlet,
  ],
  templateUrl: './header.component.html',
  styleUrl: './header.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PartHeaderComponent extends BaseComponent {
  private readonly menuService = inject(MenuService);
  private readonly modalService = inject(ModalService);
  protected readonly appType$ = inject(Store).select(AppSelectors.getAppType);
  protected readonly modeIcons = ModeIcons;

  /** Markup; without a title the logo stands there. */
  readonly title = input('');
  /** The text after the title, for pages that write it themselves. */
  readonly count$ = input<Subject<string>>(new BehaviorSubject(''));
  readonly centerTitle = input(false);
  /** The arrow, "戻る" and the cross lead back; the cross belongs to pages that were lifted in. */
  readonly showBackButton = input(false);
  readonly showTextBackButton = input(false);
  readonly showModalBackButton = input(false);
  readonly showCloseButton = input(false);
  /** Whether the app is a test version. */
  readonly isTesting = input(false);
  readonly showFavButton = input(false);
  readonly isFavChecked = input(false);
  readonly showSelectedAppIcon = input(false);
  readonly showNotificationSettingButton = input(false);
  readonly showChangeDisplayButton = input(false);
  readonly showMenuButton = input(false);
  /** Unread notices of the operator. */
  readonly kivoraInfoCnt = input<number | null>();

  private readonly backTaps = new Subject<void>();

  readonly closeClicked = output<void>();
  /** A page that listens goes back by itself. */
  readonly back = outputFromObservable(this.backTaps);
  readonly displayChange = output<void>();
  readonly notificationSettingsClick = output<void>();
  readonly fav = output<void>();

  /** A number of results, or "--" while it's unknown; nothing is shown for none. */
  @Input() set count(count: number | string | null | undefined) {
    this.count$().next(this.countText(`${count || ''}`));
  }

  protected onBack(animation = 'slide'): void {
    if (this.backTaps.observed) {
      this.backTaps.next();
    } else {
      void this.pop({ animation });
    }
  }

  protected openMenu(): void {
    this.menuService.open();
  }

  protected changeApp(): void {
    this.modalService.open(ModalAppChangeComponent);
  }

  private countText(count: string): string {
    if (!count || count.startsWith('0')) {
      return '';
    }
    const number = Number(count);
    return `&nbsp;&nbsp;${Number.isNaN(number) ? count : formatNumber(number, 'en')}件`;
  }
}
