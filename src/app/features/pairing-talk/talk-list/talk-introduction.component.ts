/*
 * Renders the hint shown where there is no talk yet: an example for the app type held in the
 * store, texts that name the partner and, unless the user is coupled, an invitation button. A
 * click on that button goes no further here than the output, so the parent decides where it leads.
 */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { AppSelectors } from '@app/state/app/app.selectors';
import { TalkExampleComponent } from '../conversation/talk-start-notification.component';
import { InviteButtonComponent } from '../pairing/invite-button.component';

/** Tells those without any talk what it's good for, and leads to a partner. */
@Component({
  selector: 'app-talk-introduction',
  imports: [InviteButtonComponent, IonIcon, TalkExampleComponent],
  template: `
    <h2><ion-icon name="talk" />トークって？</h2>
    <p>
      {{
        partnerTitle()
      }}をアプリに招待すると、アプリ内で物件ごとにトークしたり、画像を送ってふたりで検討することができます！
    </p>
    <talk-example [appType]="appType()" />
    <p class="introduction__band">{{ partnerTitle() }}と一緒に使うとさらに便利！</p>
    @if (!isCoupled()) {
      <invite-button (click)="sendToCouplingScreen.emit()"
        >{{ partnerTitle() }}を招待する</invite-button
      >
    }
  `,
  styles: `
    p {
      max-width: 400px;
    }

    talk-example {
      width: 100%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { class: 'introduction' },
})
export class TalkIntroductionComponent {
  /**
   * False unless the parent binds it, which shows the invitation; true removes only the button.
   */
  readonly isCoupled = input(false);
  /**
   * While it's empty, the texts start with the particle that follows it.
   */
  readonly partnerTitle = input('');
  readonly sendToCouplingScreen = output();
  protected readonly appType = inject(Store).selectSignal(AppSelectors.getAppType);
}
