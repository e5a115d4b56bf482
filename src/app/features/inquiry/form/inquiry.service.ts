import { Injectable } from '@angular/core';
import { ValidationMessages } from '@app/core/constants/inquiry';

const longestName = 19;
const longestMailAddress = 63;
const longestRequest = 1000;
/** Old mail systems break lines only between words. */
const longestRun = 64;

const mailAddress = /^[\w.-]+@\w[\w-]*(\.\w[\w-]*)+$/;

/** The makers' own characters, which the agents' mail systems can't read: rows FA to FC. */
const extendedCharacters = (): string => {
  const trails = Array.from({ length: 0xfc - 0x40 + 1 }, (_, index) => 0x40 + index);
  const codes = [0xfa, 0xfb, 0xfc].flatMap((lead) =>
    trails
      .filter((trail) => trail !== 0x7f && (lead < 0xfc || trail <= 0x4b))
      .flatMap((trail) => [lead, trail]),
  );
  return new TextDecoder('shift_jis').decode(Uint8Array.from(codes));
};

/** The given messages, each with whether its fault is there, without those that are not. */
const faults = (...checks: [isFault: boolean, message: string][]): string[] =>
  checks.filter(([isFault]) => isFault).map(([, message]) => message);

const isBlank = (text: string) => text !== '' && text.trim() === '';

/** What the fields of an inquiry take. Each check gives the messages about a text, none when it's fine. */
@Injectable({ providedIn: 'root' })
export class InquiryService {
  private extended?: string;

  realtimeCheckFirstName(surname: string): string[] {
    return faults([isBlank(surname), ValidationMessages.firstNameNoneError]);
  }

  realtimeCheckLastName(givenName: string): string[] {
    return faults([isBlank(givenName), ValidationMessages.lastNameNoneError]);
  }

  realtimeCheckFullName(surname: string, givenName: string): string[] {
    const { length } = surname + givenName;
    return faults([length > longestName, ValidationMessages.fullNameMaxError]);
  }

  realtimeCheckMailAddress(address: string): string[] {
    if (!address) return [];
    return faults(
      [address.length > longestMailAddress, ValidationMessages.mailLengthError],
      [!mailAddress.test(address), ValidationMessages.mailFormatError],
      [/[^ -~]/.test(address), ValidationMessages.mailCharacterWidthError],
    );
  }

  realtimeCheckPhoneNumber(number: string): string[] {
    if (!number) return [];
    return faults(
      [![10, 11].includes(number.length), ValidationMessages.telLengthError],
      [/[^0-9]/.test(number), ValidationMessages.telCharacterWidthError],
    );
  }

  realtimeCheckRequestText(text: string): string[] {
    return faults(
      [text.length > longestRequest, ValidationMessages.requestLengthError],
      [this.continuityCharCheck(text, longestRun), ValidationMessages.requestFormatError],
    );
  }

  /**
   * Whether half-width characters follow each other without a break up to the limit. The last
   * character of the text is not looked at, so a run that others follow is found one earlier.
   */
  continuityCharCheck(text: string, limit: number): boolean {
    let run = 1;
    for (const character of text.split('').slice(0, -1)) {
      run = /[!-~｡-ﾟ]/.test(character) ? run + 1 : 1;
      if (run >= limit) return true;
    }
    return false;
  }

  /** Finds every character that agents can't read. */
  ms932_ext_kanji_regex(): RegExp {
    this.extended ??= extendedCharacters();
    return new RegExp(`[${this.extended}]`, 'g');
  }
}
