/*
 * Keeps the switches for push notifications in step with the store and explains when the phone
 * doesn't allow any. Each change of a switch enters a queue, and its turn ends when the store has
 * finished the update; the switch is then set to what the store holds. Outside the local mode the
 * phone's permission is asked for at the start and again at each resume, as the user may have
 * changed it in the phone's settings meanwhile.
 */
import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  viewChild,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { Store } from '@ngrx/store';
import {
  asyncScheduler,
  concatMap,
  defer,
  filter,
  first,
  fromEvent,
  type Observable,
  Subject,
  subscribeOn,
  take,
  takeUntil,
  tap,
} from 'rxjs';
import { ENVIRONMENT } from '@app/core/environment';
import type { LocalNotifications } from '@app/core/model/user';
import { BaseComponent } from '@app/navigation/base.component';
import { DialogComponent } from '@app/shared/ui/dialog/dialog.component';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { GetPushNotificationState, UpdateLocalNotifications } from '@app/state/app/app.actions';
import { AppSelectors } from '@app/state/app/app.selectors';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';
import { notificationSections } from './push-notification-kinds';

interface SwitchChange {
  toggle: HTMLIonToggleElement;
  /** As the user left it; the toggle itself may show a stored state again before its turn comes. */
  isOn: boolean;
}

/** Lets the user choose what is pushed to their phone, and tells them when the phone keeps it out. */
@Component({
  selector: 'app-menu-push-notification-setting',
  imports: [
    DialogComponent,
    IonButton,
    IonContent,
    IonHeader,
    IonIcon,
    IonItem,
    IonList,
    IonToggle,
    PartHeaderComponent,
  ],
  templateUrl: './push-notification-setting.page.html',
  styleUrl: './push-notification-setting.page.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MenuPushNotificationSettingComponent extends BaseComponent implements AfterViewInit {
  private readonly store = inject(Store);
  /**
   * In the local mode the phone is neither asked for its permission nor sent to its settings.
   */
  private readonly hasPhone = inject(ENVIRONMENT).mode !== 'local';
  private readonly dialog = viewChild.required(DialogComponent);

  protected readonly isEnabled = this.store.selectSignal(AppSelectors.getPushNotificationState);
  protected readonly notifications = this.store.selectSignal(AppSelectors.getLocalNotifications);
  protected readonly isPaired = this.store.selectSignal(CouplingSelectors.isPaired);
  private readonly couplingEnabled = this.store.selectSignal(AppSelectors.isCouplingEnabled());
  /**
   * With coupling turned off, the section that needs a partner drops out and two of the three
   * remain.
   */
  protected readonly sections = computed(() =>
    notificationSections.filter(({ needsPartner }) => !needsPartner || this.couplingEnabled()),
  );

  private readonly changes = new Subject<SwitchChange>();

  constructor() {
    super();
    // One after the other: each sends all switches, and would undo a change that it doesn't know.
    this.changes.pipe(concatMap((change) => this.send(change))).subscribe();
    if (this.hasPhone) {
      this.askPhone();
      fromEvent(document, 'resume')
        .pipe(takeUntil(this.destroyed$))
        .subscribe(() => this.askPhone());
    }
  }

  /**
   * Waits for the view because the required dialog can't be read before it exists. Only the first
   * finished answer counts, so later ones don't open the dialog again. takeUntil stands after
   * first: the other way round, leaving early would end first without a value, which it raises as
   * an error.
   */
  ngAfterViewInit(): void {
    this.store
      .select(AppSelectors.getEndGetPushNotificationState)
      .pipe(first(Boolean), takeUntil(this.destroyed$))
      .subscribe(() => {
        if (!this.isEnabled()) this.explain();
      });
  }

  /** What still waits to be sent is sent all the same. */
  override onDestroy(): void {
    // Completing lets concatMap work through its queue and then end. That is why the queue has no
    // takeUntil, which would drop the waiting changes.
    this.changes.complete();
  }

  protected explain(): void {
    void this.dialog().show();
  }

  protected onChangeLocalNotification(event: Event): void {
    const toggle = event.target as HTMLIonToggleElement;
    // Reads the position now, as the change may have to wait behind others.
    this.changes.next({ toggle, isOn: toggle.checked });
  }

  protected sendNotificationSetting(): void {
    void this.dialog().hide();
    if (this.hasPhone) sendNotificationSetting();
  }

  private askPhone(): void {
    this.store.dispatch(GetPushNotificationState());
  }

  /**
   * Sends one change and completes when the store no longer loads, which lets the next begin. The
   * switch ends up on only if the phone allows notifications and the store has it on: turned on
   * while the phone refuses, it goes back to off.
   */
  private send({ toggle, isOn }: SwitchChange): Observable<unknown> {
    const id = toggle.id as keyof LocalNotifications;
    return defer(() => {
      // Built inside defer, so at its turn rather than at the tap. If favUpdate and then favDrop
      // are turned off quickly, the second copy already starts from the outcome of the first.
      const notification = { ...this.notifications(), [id]: isOn };
      this.store.dispatch(UpdateLocalNotifications({ payload: { notification } }));
      return this.store.select(AppSelectors.getLoadUpdateNotificationsApi);
    }).pipe(
      // The answer to the change before is still being told: the store takes no new one meanwhile.
      subscribeOn(asyncScheduler),
      filter((loading) => !loading),
      take(1),
      tap(() => (toggle.checked = this.isEnabled() && this.notifications()[id])),
    );
  }
}
