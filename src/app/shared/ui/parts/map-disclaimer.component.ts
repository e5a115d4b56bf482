import { ChangeDetectionStrategy, Component, input, model, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';

/** Tells above a map that its pins mark a nearby address. The user can close it. */
@Component({
  selector: 'part-map-disclaimer',
  imports: [IonIcon],
  templateUrl: './map-disclaimer.component.html',
  styleUrl: './map-disclaimer.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { '[class.closed]': 'isHidden()' },
})
export class PartMapDisclaimerComponent {
  readonly isHidden = model(false);
  /** The picture of the pin that the text speaks of. */
  readonly iconUrl = input<string>();
  readonly closeDisclaimer = output();

  protected readonly rest =
    'は付近住所に所在することを表すものであり、実際の物件所在地とは異なる場合がございます。必ず不動産会社におたずねください。';

  protected onClickClose(): void {
    this.isHidden.set(true);
    this.closeDisclaimer.emit();
  }
}
