/*
 * Shows a card with a heading, a short prompt and an example picture of a talk, and keeps no state
 * of its own. The app type comes into the card as a required input and is passed on to the inner
 * component, which derives the image's file name from it. A change of the input therefore swaps
 * the picture by itself.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { AppType } from '@app/core/model/app-type';

/** What a talk may look like; students and couples see one of their own. */
@Component({
  selector: 'talk-example',
  template: `<img [src]="'assets/common/img/app-usage/' + picture()" alt="トークの例" />`,
  styles: `
    img {
      display: block;
      width: 100%;
      max-width: 320px;
      margin: 0 auto;
      border-radius: var(--radius-m);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TalkExampleComponent {
  readonly appType = input.required<AppType>();
  /**
   * Student is the special case and gives img_student_talk.svg. Every other type falls through to
   * the couple's picture, so a type added later gets that one too.
   */
  protected readonly picture = computed(() =>
    this.appType() === AppType.Student ? 'img_student_talk.svg' : 'img_couple_talk.svg',
  );
}

/** Stands above the oldest message. */
@Component({
  selector: 'app-talk-start-notification',
  imports: [IonIcon, TalkExampleComponent],
  template: `
    <h2><ion-icon name="talk" />気になる物件をトーク！</h2>
    <p>物件の画像を相手に送って、<br />トークで話し合ってみましょう！</p>
    <talk-example [appType]="appType()" />
  `,
  styles: `
    h2 {
      font-size: var(--text-l);
    }

    ion-icon {
      margin-inline-end: var(--space-xs);
      color: var(--color-brand-text);
      font-size: 22px;
      vertical-align: -5px;
    }

    p {
      margin: var(--space-s) 0 var(--space-m);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { class: 'card' },
})
export class TalkStartNotificationComponent {
  readonly appType = input.required<AppType>();
}
