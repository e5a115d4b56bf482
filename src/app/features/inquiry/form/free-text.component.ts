/*
 * Holds one free text in a signal that the textarea and the voice input both write to, and from
 * which the counter, the messages and the mark are derived. Whatever is heard replaces the whole
 * text. The textarea's maxlength holds back typing only, so a spoken text can pass 1000; the
 * counter then changes its look and the length message appears.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, model } from '@angular/core';
import { VoiceInputComponent } from '@app/shared/ui/parts/voice-input.component';
import { freeId } from './free-id';
import { InquiryService } from './inquiry.service';
import { InquiryMarkComponent } from './mark.component';
import { InquiryMessagesComponent } from './messages.component';

/** A text of the user's own, typed or spoken. */
@Component({
  selector: 'inquiry-free-text',
  imports: [InquiryMarkComponent, InquiryMessagesComponent, VoiceInputComponent],
  template: `
    <label class="field__label" [for]="id">
      <span class="spread">
        {{ label() }} <inquiry-mark [text]="isRequired() ? '必須' : '任意'" [isOk]="isOk()" />
      </span>
    </label>
    <div class="box">
      <textarea
        #area
        [id]="id"
        rows="7"
        maxlength="1000"
        [placeholder]="placeholder()"
        [attr.aria-invalid]="messages().length > 0"
        [value]="text()"
        (input)="text.set(area.value)"
      ></textarea>
      <part-voice-input [name]="voiceName()" (heard)="text.set($event)" />
    </div>
    <p class="note" [class.text-action]="text().length > 1000">{{ text().length }}/1000</p>
    <inquiry-messages [messages]="messages()" />
  `,
  styles: `
    .box {
      position: relative;
    }

    textarea {
      display: block;
      padding-inline-end: var(--tap-size);
      line-height: var(--line-height);
      resize: vertical;
    }

    part-voice-input {
      position: absolute;
      inset: auto 2px 2px auto;
    }

    .note {
      text-align: end;
    }
  `,
  host: { class: 'field' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class InquiryFreeTextComponent {
  /**
   * The template reads results through the computed signals below, so the rules run again only
   * when the text changes.
   */
  private readonly rules = inject(InquiryService);
  /**
   * Looked up once, before this component's own textarea is in the document; a later lookup would
   * find that one and add a needless "_". With one such field already there, the id becomes
   * "otherRequest_".
   */
  protected readonly id = freeId('otherRequest');

  readonly label = input.required<string>();
  readonly placeholder = input('');
  readonly isRequired = input(false);
  /** Tells apart the voice inputs of pages that lie on each other. */
  readonly voiceName = input.required<string>();
  /**
   * Handed to the parent with its faults too, so the parent has to check it before sending.
   */
  readonly text = model('');

  protected readonly messages = computed(() => this.rules.realtimeCheckRequestText(this.text()));
  /**
   * An optional text never turns to "OK", even when filled without fault. A required one of 1001
   * characters has a message and so doesn't either.
   */
  protected readonly isOk = computed(
    () => this.isRequired() && !!this.text() && !this.messages().length,
  );
}
