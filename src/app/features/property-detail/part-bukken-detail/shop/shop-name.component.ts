/*
 * Shows a company's name as a button if `tempoKoukai` is '1', and as a plain heading otherwise.
 * The tap asks the store for the company's details and then opens the page for them.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import type { TenpoInfo } from '@app/core/model/property-detail';
import { GetMemberDetail } from '@app/features/inquiry/member-detail/member-detail.actions';
import { BaseComponent } from '@app/navigation/base.component';

/** What a company is called. A tap leads to its shop, if the shop has a page. */
@Component({
  selector: 'shop-name',
  imports: [IonIcon],
  template: `
    @if (shop().tempoKoukai === '1') {
      <button type="button" class="spread" (click)="showShop()">
        {{ shop().tenpoName }}<ion-icon name="storefront" />
      </button>
    } @else {
      <h3>{{ shop().tenpoName }}</h3>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    button,
    h3 {
      width: 100%;
      min-height: var(--tap-size);
      padding: var(--space-s) 0;
      font-size: var(--text-l);
      font-weight: 700;
      line-height: var(--line-height-tight);
      text-align: start;
    }

    ion-icon {
      flex: none;
      padding: var(--space-s);
      border-radius: 50%;
      background: var(--color-brand-soft);
      color: var(--color-brand-text);
      font-size: 22px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ShopNameComponent extends BaseComponent {
  private readonly store = inject(Store);
  readonly shop = input.required<TenpoInfo>();
  /**
   * Given apart from `shop`, and required even where the name is no button. The template never
   * shows it; it only tells the request which company is meant.
   */
  readonly kailinkNo = input.required<string>();

  protected showShop(): void {
    // Goes out before the page opens. The push below carries no data, so this action is the only
    // place where the number is passed on.
    this.store.dispatch(GetMemberDetail({ payload: { kailinkNo: this.kailinkNo() } }));
    this.push('MemberDetailComponent');
  }
}
