/*
 * Lets the user type a nickname and judges it anew on each input with `checkNickname`. The text
 * lives in a two-way model, and the error derived from it drives the badge, the invalid mark and
 * the message. An empty name merely keeps the badge at required, while one that is too long is
 * also told in words.
 */
import { ChangeDetectionStrategy, Component, computed, input, model } from '@angular/core';
import { checkNickname, nicknameLength } from './nickname';
import { RequiredBadgeComponent } from './required-badge.component';

/** Asks users for the name under which the partner sees them; its content tells them so. */
@Component({
  selector: 'app-nickname-field',
  imports: [RequiredBadgeComponent],
  template: `
    <label class="field">
      <span class="field__label">
        あなたの名前（最大{{ length }}文字）
        <app-required-badge [done]="!error()" />
      </span>
      <input
        id="name"
        required
        autocomplete="nickname"
        enterkeyhint="done"
        [placeholder]="example()"
        [value]="name()"
        [attr.aria-invalid]="error()?.kind === 'length'"
        (input)="name.set($any($event.target).value)"
      />
    </label>
    @if (error(); as error) {
      @if (error.kind === 'length') {
        <p class="field__error" role="alert">{{ error.message }}</p>
      }
    }
    <p class="note"><ng-content /></p>
  `,
  styles: `
    :host {
      display: block;
    }

    .note {
      margin-top: var(--space-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class NicknameFieldComponent {
  /**
   * The parent gets the text as it was typed: blanks around it are ignored by the check but not
   * removed here.
   */
  readonly name = model('');
  readonly example = input('');

  protected readonly length = nicknameLength;
  protected readonly error = computed(() => checkNickname(this.name()));
}
