import { AsyncPipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  Output,
} from '@angular/core';
import { BaseComponent } from '@app/navigation/base.component';
import { MenuService } from '@app/navigation/menu.service';
import { AppSelectors } from '@app/state/app/app.selectors';
import { IonButton, IonButtons, IonIcon, IonTitle, IonToolbar } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { BehaviorSubject, type Subject } from 'rxjs';
import { ModalAppChangeComponent } from '../dialog/app-change.modal';
import { ModalService } from '../dialog/modal.service';
import { FavAnimationDirective } from '../favourite/fav-animation.directive';
import '../icons';
import { ModeIcons } from '../mode-icons';
import { InputStopEventDirective } from '../parts/input-stop-event.directive';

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
  @Input() title = '';
  /** The text after the title, for pages that write it themselves. */
  @Input() count$: Subject<string> = new BehaviorSubject('');
  @Input() centerTitle = false;
  /** The arrow, "戻る" and the cross lead back; the cross belongs to pages that were lifted in. */
  @Input() showBackButton = false;
  @Input() showTextBackButton = false;
  @Input() showModalBackButton = false;
  @Input() showCloseButton = false;
  /** Whether the app is a test version. */
  @Input() isTesting = false;
  @Input() showFavButton = false;
  @Input() isFavChecked = false;
  @Input() showSelectedAppIcon = false;
  @Input() showNotificationSettingButton = false;
  @Input() showChangeDisplayButton = false;
  @Input() showMenuButton = false;
  /** Unread notices of the operator. */
  @Input() kivoraInfoCnt?: number | null;
  /** Pages may set it; no button depends on it. */
  @Input() showMyInfoButton = false;

  @Output() readonly closeClicked = new EventEmitter<void>();
  /** A page that listens goes back by itself. */
  @Output() readonly back = new EventEmitter<void>();
  @Output() readonly displayChange = new EventEmitter<void>();
  @Output() readonly notificationSettingsClick = new EventEmitter<void>();
  @Output() readonly fav = new EventEmitter<void>();

  /** A number of results, or "--" while it's unknown; nothing is shown for none. */
  @Input() set count(count: number | string | null | undefined) {
    this.count$.next(this.countText(`${count || ''}`));
  }

  protected onBack(animation = 'slide'): void {
    if (this.back.observed) {
      this.back.emit();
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
    return `&nbsp;&nbsp;${Number.isNaN(number) ? count : number.toLocaleString('ja')}件`;
  }
}
