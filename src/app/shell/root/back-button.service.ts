import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { menuController } from '@ionic/core/components';
import { leaveBrowserPage } from '@app/core/device/app-events';
import { BackKeyOrder } from '@app/navigation/back-key-order';
import { NavigatorService } from '@app/navigation/navigator.service';
import { leadsHome } from '@app/navigation/stack-rules';
import { ToastService } from '@app/shared/ui/toast/toast.service';

/** The phone's own way out, which a browser doesn't have. */
type PhoneNavigator = Navigator & { app?: { exitApp(): void } };

/** Goes back one page with the phone's back button, and asks before it leaves the app. */
@Injectable({ providedIn: 'root' })
export class BackButtonService {
  private readonly platform = inject(Platform);
  private readonly navigators = inject(NavigatorService);
  private readonly toasts = inject(ToastService);
  /** Whether the user has been told that another press leaves the app. */
  private isWarned = false;

  start(): void {
    this.platform.backButton.subscribeWithPriority(BackKeyOrder.app, () => this.goBack());
  }

  private async goBack(): Promise<void> {
    // A menu takes the button once it stands still. Until then nobody means the page below it.
    if (await menuController.isAnimating()) return;
    this.navigators.getCurrentNavigator().subscribe((navigator) => {
      if (navigator.pages.length > 1) void navigator.popPage({ animation: 'slide' });
      else if (leadsHome(navigator.topPage)) {
        void navigator.resetToPage('MyPageComponent', { animation: 'slide' });
      } else if (this.isWarned) this.exit();
      else void this.warn();
    });
  }

  private exit(): void {
    const { app } = navigator as PhoneNavigator;
    if (app) app.exitApp();
    else leaveBrowserPage();
  }

  private async warn(): Promise<void> {
    this.isWarned = true;
    const toast = await this.toasts.show({
      message: '本当にアプリを終了しますか？ Backボタンをもう一回押すとアプリを終了します。',
      duration: 2000,
      animation: 'liftInFadeOut',
      cssClass: 'fav-toast fav-toast--large-bottom',
    });
    await toast.onDidDismiss();
    this.isWarned = false;
  }
}
