import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';

/** Thanks for an inquiry, and tells what happens next. */
@Component({
  selector: 'inquiry-thanks',
  imports: [IonIcon],
  template: `
    <ion-icon name="paper-plane" />
    <h2>お問い合わせありがとうございました。</h2>
    @if (hasMail()) {
      <p>後ほどキヴォラから、お問い合わせいただいた内容の確認メールをお送りさせていただきます。</p>
    }
    <p>
      {{
        hasMail() ? 'また' : ''
      }}3営業日以内にお問い合わせいただいた物件を担当する不動産会社より連絡がございます。
    </p>
    <p>
      万が一、3営業日を過ぎても不動産会社より連絡がない場合は直接不動産会社へお問い合わせください。
    </p>
    <p class="note">（年末年始、お盆、ゴールデンウィークは連絡が遅くなることがございます。）</p>
  `,
  styles: `
    :host {
      display: block;
      padding: var(--space-xl) var(--space-l);
    }

    ion-icon {
      display: block;
      margin: 0 auto var(--space-l);
      padding: 22px;
      border-radius: 50%;
      background: var(--color-brand-soft);
      color: var(--color-brand-text);
      font-size: 44px;
    }

    h2 {
      margin-bottom: var(--space-l);
      text-align: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
  // Nothing else below the header takes the focus, without which keys scroll nothing.
  host: { tabindex: '0', role: 'region', 'aria-label': 'お問い合わせ完了' },
})
export class InquiryThanksComponent {
  /** Whether the user gets a copy by mail. */
  readonly hasMail = input(false);
}
