/*
 * Fills the favourites page with a short introduction while there is nothing to list: a heading,
 * one card for each entry of features, and a button at the end. The only thing that varies is the
 * button's text, which depends on hasNoPlan. A tap on it emits start and leaves the navigation to
 * the parent.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';

/** Tells what favourites are good for while there are none. */
@Component({
  selector: 'consider-introduction',
  imports: [IonButton, IonIcon],
  template: `
    <h2><ion-icon name="lumina" aria-label="ルミナ！" />って？</h2>
    <p>あなたの気に入った物件を保存することできます！</p>
    @for (feature of features; track feature.title) {
      <section class="card">
        <img [src]="'assets/common/img/consider-box/' + feature.picture" alt="" />
        <div>
          <h3>{{ feature.title }}</h3>
          <p>{{ feature.text }}</p>
        </div>
      </section>
    }
    <ion-button (click)="start.emit()">{{
      hasNoPlan() ? 'プランを作る' : 'プランの物件を見る'
    }}</ion-button>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--space-m);
      max-width: 480px;
      margin: 0 auto;
      padding: var(--space-xl) var(--space-l);
      text-align: center;
    }
    h2 {
      display: flex;
      align-items: center;
      justify-content: center;
      gap: var(--space-xs);
      font-size: var(--text-xl);
    }
    h2 ion-icon {
      color: var(--color-action);
      font-size: 36px;
    }
    p {
      margin: 0;
    }
    .card {
      display: grid;
      grid-template-columns: 88px 1fr;
      align-items: center;
      gap: var(--space-m);
      margin: 0;
      text-align: start;
    }
    .card > * {
      margin: 0;
    }
    .card img {
      width: 88px;
    }
    .card p {
      color: var(--color-text-muted);
      font-size: var(--text-s);
    }
    ion-button {
      margin-top: var(--space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ConsiderIntroductionComponent {
  /**
   * Picks between the text for making a plan and the text for viewing the plan's properties. Left
   * unbound, it takes the second.
   */
  readonly hasNoPlan = input(false);
  /**
   * The event is the same for both button texts and says nothing about which was shown, so the
   * parent has to check for a plan itself.
   */
  readonly start = output<void>();

  /**
   * Shown in this order. The title is the key of the loop and has to be unique; picture is a bare
   * file name that the template appends to the image folder.
   */
  protected readonly features = [
    {
      title: 'ルミナ！でまとめてチェック',
      text: '気に入った物件はルミナ！をしてみましょう！気に入った物件はルミナ！物件から、まとめてチェックできます。',
      picture: 'img_feature_1.svg',
    },
    {
      title: '更新情報をまとめて確認',
      text: '物件の更新情報を受け取ることができます。',
      picture: 'img_feature_2.svg',
    },
    {
      title: 'まとめて問い合わせ',
      text: 'チェックボックスを選択するとまとめて問い合わせができます。',
      picture: 'img_feature_3.svg',
    },
  ];
}
