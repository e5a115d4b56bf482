import { computed, inject, signal } from '@angular/core';
import type { ContactFields } from '@app/core/model/user';
import { InquiryService } from './inquiry.service';

/** A telephone number goes in three parts, or not at all. */
export const splitPhoneNumber = (number: string) => {
  if (!number) return { tel1: null, tel2: null, tel3: null };
  const end = number.length === 10 ? 6 : 7;
  return { tel1: number.slice(0, 3), tel2: number.slice(3, end), tel3: number.slice(end) };
};

/** Who inquires, in texts. */
export type InquirySender = Record<'name' | 'mailAddress' | 'phoneNumber', string>;

/** Who inquires and how they are reached, with the messages about each text. */
export class ContactForm {
  private readonly rules = inject(InquiryService);

  /** The surname. */
  readonly firstName = signal('');
  /** The given name. */
  readonly lastName = signal('');
  readonly mailAddress = signal('');
  readonly phoneNumber = signal('');

  private readonly fullNameErrorMessages = computed(() =>
    this.rules.realtimeCheckFullName(this.firstName(), this.lastName()),
  );
  private readonly firstNameErrorMessages = computed(() =>
    this.rules.realtimeCheckFirstName(this.firstName()),
  );
  private readonly lastNameErrorMessages = computed(() =>
    this.rules.realtimeCheckLastName(this.lastName()),
  );
  readonly mailAddressErrorMessages = computed(() =>
    this.rules.realtimeCheckMailAddress(this.mailAddress()),
  );
  readonly phoneNumberErrorMessages = computed(() =>
    this.rules.realtimeCheckPhoneNumber(this.phoneNumber()),
  );
  readonly nameErrorMessages = computed(() => [
    ...this.fullNameErrorMessages(),
    ...this.firstNameErrorMessages(),
    ...this.lastNameErrorMessages(),
  ]);

  // Together the names may be too long, and then neither is fine.
  readonly isValidatedFirstName = computed(
    () =>
      !!this.firstName() &&
      !this.fullNameErrorMessages().concat(this.firstNameErrorMessages()).length,
  );
  readonly isValidatedLastName = computed(
    () =>
      !!this.lastName() &&
      !this.fullNameErrorMessages().concat(this.lastNameErrorMessages()).length,
  );
  readonly isValidatedMailAddress = computed(
    () => !!this.mailAddress() && !this.mailAddressErrorMessages().length,
  );
  readonly isValidatedPhoneNumber = computed(
    () => !!this.phoneNumber() && !this.phoneNumberErrorMessages().length,
  );
  /** One of the two is enough, but a faulty one has to go. */
  readonly isValidatedContact = computed(
    () =>
      (this.isValidatedMailAddress() || this.isValidatedPhoneNumber()) &&
      !this.mailAddressErrorMessages().length &&
      !this.phoneNumberErrorMessages().length,
  );

  /** What every inquiry needs, each with whether it's there. */
  readonly required = computed(() => [
    this.isValidatedContact(),
    this.isValidatedFirstName(),
    this.isValidatedLastName(),
  ]);

  get name(): string {
    return `${this.firstName()} ${this.lastName()}`;
  }

  /** As the confirm page shows it. */
  toSender(): InquirySender {
    return {
      name: this.name,
      mailAddress: this.mailAddress(),
      phoneNumber: this.phoneNumber(),
    };
  }

  /** Takes over how the user signed the last inquiry. */
  prefill({ FIRST_NAME, LAST_NAME, EMAIL, TEL1, TEL2, TEL3 }: ContactFields): void {
    if (FIRST_NAME) this.firstName.set(FIRST_NAME);
    if (LAST_NAME) this.lastName.set(LAST_NAME);
    if (EMAIL) this.mailAddress.set(EMAIL);
    if (TEL1 && TEL2 && TEL3) this.phoneNumber.set(TEL1 + TEL2 + TEL3);
  }

  toUserFields(): ContactFields {
    const { tel1: TEL1, tel2: TEL2, tel3: TEL3 } = splitPhoneNumber(this.phoneNumber());
    return {
      FIRST_NAME: this.firstName(),
      LAST_NAME: this.lastName(),
      EMAIL: this.mailAddress(),
      TEL1,
      TEL2,
      TEL3,
    };
  }
}
