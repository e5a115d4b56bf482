/*
 * Draws one hint as a single large button and reports a tap through `next`, leaving the way onward
 * to its parent. The texts and the picture's name come in with the card. The mode in use and the
 * partner's title come from the store and are worked in when the card is drawn, so a change of
 * either shows at once.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { AppType } from '@app/core/model/app-type';
import { AppSelectors } from '@app/state/app/app.selectors';
import type { HintCard } from './hint-cards';

/** A card that leads on to the next step of the search, wherever it is tapped. */
@Component({
  selector: 'hint-card',
  imports: [IonIcon],
  template: `
    <button class="card card--tappable" type="button" (click)="next.emit()">
      <span class="text">
        <b>
          @for (line of card().message; track line) {
            <span>{{ fill(line) }}</span>
          }
        </b>
        <small>
          @for (line of card().note; track line) {
            <span>{{ fill(line) }}</span>
          }
        </small>
        <span class="action">{{ fill(card().button) }}<ion-icon name="chevron-forward" /></span>
      </span>
      <img [src]="picture()" alt="" />
    </button>
  `,
  styleUrl: './hint-card.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class HintCardComponent {
  private readonly store = inject(Store);
  private readonly appType = this.store.selectSignal(AppSelectors.getAppType);
  private readonly partnerTitle = this.store.selectSignal(AppSelectors.getCouplingPartnerTitle());

  readonly card = input.required<HintCard>();
  readonly next = output();

  /** Students look for a room each, and their pairing has a picture of its own. */
  protected readonly picture = computed(() => {
    // Only the pairing picture depends on the mode: `pairing` gives `img_hint_pairing_student.svg`
    // for students and `img_hint_pairing.svg` for others.
    const { picture } = this.card();
    const own = picture === 'pairing' && this.appType() === AppType.Student ? '_student' : '';
    return `assets/common/img/my-page/img_hint_${picture}${own}.svg`;
  });

  protected fill(text: string): string {
    const share = this.appType() === AppType.Couple ? 'トーク' : '共有';
    // A string pattern replaces its first match only, so a line can hold each placeholder once.
    // For a couple, `物件の{share}しませんか？` becomes `物件のトークしませんか？`.
    return text.replace('{partner}', this.partnerTitle()).replace('{share}', share);
  }
}
