import { ChangeDetectionStrategy, Component, input, model } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { InquiryMarkComponent } from './mark.component';

/** Something that the user can ask; `value` goes out with the inquiry. */
export interface InquiryContent {
  label: string;
  subLabel?: string;
  value: string;
}

/** What the inquiry is about: at least one of the choices. */
@Component({
  selector: 'inquiry-contents-choice',
  imports: [InquiryMarkComponent, IonCheckbox],
  template: `
    <h2 class="section__title spread">
      お問い合わせ内容 <inquiry-mark [isOk]="selected().length > 0" />
    </h2>
    @for (choice of choices(); track choice.value) {
      <ion-checkbox
        labelPlacement="end"
        justify="start"
        [checked]="selected().includes(choice.value)"
        (ionChange)="onClickInquiryContents(choice.value)"
      >
        <b>{{ choice.label }}</b>{{ choice.subLabel }}
      </ion-checkbox>
    }
  `,
  styles: `
    ion-checkbox {
      display: block;
      min-height: var(--tap-size);
      padding-block: var(--space-s);
    }

    ion-checkbox::part(label) {
      white-space: normal;
    }
  `,
  host: { class: 'section', style: 'display: block' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class InquiryContentsChoiceComponent {
  readonly choices = input.required<readonly InquiryContent[]>();
  /** The values of the chosen ones, in the order of the choices. */
  readonly selected = model<readonly string[]>([]);

  protected onClickInquiryContents(value: string): void {
    const isSelected = (other: string) => this.selected().includes(other) !== (other === value);
    this.selected.set(
      this.choices()
        .map((choice) => choice.value)
        .filter(isSelected),
    );
  }
}
