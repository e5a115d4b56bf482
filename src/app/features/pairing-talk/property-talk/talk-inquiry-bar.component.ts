/*
 * Chooses from its inputs between a notice that the listing has ended, an offer to call or mail,
 * and no content at all. The end of the listing is checked first, so even a shop that can be
 * reached both ways gets no buttons then. Calling and mailing themselves are left to the parent,
 * which learns of a tap through an output.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import type { TenpoInfo } from '@app/core/model/property-detail';

/** Offers beside the talk to ask the company, as far as it can be asked. */
@Component({
  selector: 'talk-inquiry-bar',
  imports: [IonButton, IonIcon],
  template: `
    @if (unavailable()) {
      <p>物件の公開が終了しました。</p>
    } @else if (canCall() || canMail()) {
      <p>物件の空室状況などを<br />問い合わせ（無料）</p>
      @if (canCall()) {
        <ion-button size="small" fill="outline" (click)="telInquiry.emit()">
          <ion-icon slot="start" name="tel" />電話
        </ion-button>
      }
      @if (canMail()) {
        <ion-button size="small" fill="outline" (click)="mailInquiry.emit()">
          <ion-icon slot="start" name="mail" />メール
        </ion-button>
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex: none;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--space-s);
      padding: 0 max(var(--space-l), (100% - var(--page-width)) / 2);
      background: var(--color-brand-soft);
    }

    /* Large letters send the buttons below it */
    p {
      flex: 1 1 min-content;
      margin: 0;
      padding: var(--space-s) 0;
      font-size: clamp(10px, 3.2vw, var(--text-s));
      font-weight: 700;
      word-break: keep-all;
      overflow-wrap: normal;
      line-height: var(--line-height-tight);
    }

    p:only-child {
      text-align: center;
    }

    ion-button {
      flex: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TalkInquiryBarComponent {
  /**
   * As long as it's undefined, both ways count as closed and the bar stays without text or
   * buttons.
   */
  readonly shop = input<TenpoInfo>();
  /** Whether the listing has ended. */
  readonly unavailable = input(false);
  readonly telInquiry = output();
  readonly mailInquiry = output();

  /**
   * The flag is a string, so it is compared with '1': a mere test for truth would accept '0' as
   * well.
   */
  protected readonly canCall = computed(() => this.shop()?.freedialFlg === '1');
  /**
   * Only the presence of the address counts here; a missing or empty one hides the button.
   */
  protected readonly canMail = computed(() => !!this.shop()?.ryutsuToiawaseUrl);
}
