import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { IonButton, IonIcon } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { AppSelectors } from '@app/state/app/app.selectors';
import { TalkExampleComponent } from '../conversation/talk-start-notification.component';
import '../icons';

/** Tells those without any talk what it's good for, and leads to a partner. */
@Component({
  selector: 'app-talk-introduction',
  imports: [IonButton, IonIcon, TalkExampleComponent],
  template: `
    <h2><ion-icon name="talk" />トークって？</h2>
    <p>
      {{
        partnerTitle()
      }}をアプリに招待すると、アプリ内で物件ごとにトークしたり、画像を送ってふたりで検討することができます！
    </p>
    <talk-example [appType]="appType()" />
    <p class="band">{{ partnerTitle() }}と一緒に使うとさらに便利！</p>
    @if (!isCoupled()) {
      <ion-button (click)="sendToCouplingScreen.emit()">
        <ion-icon slot="start" name="smile-outline" />
        <ion-icon slot="start" name="smile" />
        {{ partnerTitle() }}を招待する
      </ion-button>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      justify-items: center;
      gap: var(--space-l);
      padding: var(--space-xl) var(--space-l);
      text-align: center;
    }

    h2 {
      display: flex;
      align-items: center;
      gap: var(--space-s);
      font-size: var(--text-xl);
    }

    h2 ion-icon {
      color: var(--color-brand-text);
      font-size: 28px;
    }

    p {
      max-width: 400px;
      margin: 0;
    }

    talk-example {
      width: 100%;
    }

    .band {
      width: 100%;
      box-sizing: border-box;
      padding: var(--space-m);
      border-radius: var(--radius-m);
      background: var(--color-brand-soft);
      font-weight: 700;
    }

    ion-icon[slot='start'] {
      margin-inline-end: 2px;
    }

    ion-icon[name='smile'] {
      margin-inline-end: var(--space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TalkIntroductionComponent {
  readonly isCoupled = input(false);
  readonly partnerTitle = input('');
  readonly sendToCouplingScreen = output();
  protected readonly appType = inject(Store).selectSignal(AppSelectors.getAppType);
}
