import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';

/**
 * A microphone that turns speech into text. Apple's phones have no dialog of their own for it, so
 * the page's script shows the one here, and writes what it hears into the elements by their ids.
 */
@Component({
  selector: 'part-voice-input',
  imports: [IonIcon],
  template: `
    <button type="button" class="icon-button" aria-label="音声で入力" (click)="listen()">
      <ion-icon name="mic" />
    </button>
    <div class="overlay" hidden [id]="name() + 'Overlay'" (click)="stop()">
      <ion-icon name="mic" />
      <p hidden [id]="name() + 'Hopup'">お話しください</p>
      <p [id]="name() + 'Speechtext'"></p>
    </div>
    <span #data hidden [id]="name() + 'Speechdata'"></span>
    <button
      type="button"
      hidden
      [id]="name() + 'SpeechSearch'"
      (click)="heard.emit(data.textContent ?? '')"
    ></button>
  `,
  styles: `
    .overlay {
      position: fixed;
      z-index: var(--layer-loading);
      inset: 0;
      display: flex;
      flex-direction: column;
      align-items: center;
      justify-content: center;
      gap: var(--space-l);
      padding: var(--space-xl);
      background: var(--color-mask);
      color: #fff;
      font-size: var(--text-l);
      text-align: center;
    }

    .overlay ion-icon {
      font-size: 64px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class VoiceInputComponent {
  /** Begins the ids of the elements, which must be alone on all open pages. */
  readonly name = input.required<string>();
  readonly heard = output<string>();

  protected listen(): void {
    const name = this.name();
    onSpeechRecognition(`${name}SpeechSearch`, `${name}Speech`, `${name}Overlay`, `${name}Hopup`);
  }

  protected stop(): void {
    dialogClose(`${this.name()}Overlay`);
  }
}
