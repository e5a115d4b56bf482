/*
 * Pins down the limits of the inquiry rules: a table pairs a text's messages with the expected
 * ones, mostly right at a limit, and a second test counts the unreadable characters. The table
 * calls the rules while it is being built, before any test runs, so a rule that throws there stops
 * the whole table instead of one case.
 */
import { ValidationMessages as messages } from '@app/core/constants/inquiry';
import { InquiryService } from './inquiry.service';

const rules = new InquiryService();
const { telLengthError, telCharacterWidthError } = messages;
const { mailLengthError, mailFormatError, mailCharacterWidthError } = messages;
/**
 * Half-width letters, which count towards both an address's length and an unbroken run.
 */
const run = (length: number) => 'a'.repeat(length);

// Lengths are UTF-16 units: five rare letters make 10, and with 10 more reach 20, over the limit
// of 19. The address has 59 + 5 = 64. A run's count starts at 1 and skips the text's last
// character, so 63 letters at the end give 63, while 64 letters, or 63 with another character
// behind them, reach 64.
it.each([
  ['a blank surname', rules.realtimeCheckFirstName('　'), [messages.firstNameNoneError]],
  ['an empty name', rules.realtimeCheckLastName(''), []],
  ['19 letters', rules.realtimeCheckFullName('あ'.repeat(10), 'い'.repeat(9)), []],
  [
    '20 letters, a rare one counting double',
    rules.realtimeCheckFullName('𠮷'.repeat(5), 'い'.repeat(10)),
    [messages.fullNameMaxError],
  ],
  ['no address', rules.realtimeCheckMailAddress(''), []],
  ['an address', rules.realtimeCheckMailAddress('a.b-c_d@ex-ample.co.jp'), []],
  ['64 letters', rules.realtimeCheckMailAddress(`${run(59)}@a.jp`), [mailLengthError]],
  ['a plus sign', rules.realtimeCheckMailAddress('a+b@example.jp'), [mailFormatError]],
  ['no dot in the domain', rules.realtimeCheckMailAddress('a@example'), [mailFormatError]],
  [
    'a full-width at sign',
    rules.realtimeCheckMailAddress('a＠example.jp'),
    [mailFormatError, mailCharacterWidthError],
  ],
  ['a number', rules.realtimeCheckPhoneNumber('0312345678'), []],
  [
    'a number with hyphens',
    rules.realtimeCheckPhoneNumber('090-0000-1111'),
    [telLengthError, telCharacterWidthError],
  ],
  [
    'full-width digits',
    rules.realtimeCheckPhoneNumber('０９０００００１１１１'),
    [telCharacterWidthError],
  ],
  [
    '1001 letters',
    rules.realtimeCheckRequestText('あ'.repeat(1001)),
    [messages.requestLengthError],
  ],
  ['a run of 63 at the end', rules.realtimeCheckRequestText(run(63)), []],
  ['a run of 64', rules.realtimeCheckRequestText(run(64)), [messages.requestFormatError]],
  [
    'a run of 63 and one more letter',
    rules.realtimeCheckRequestText(`${'ｱ'.repeat(63)}あ`),
    [messages.requestFormatError],
  ],
  ['a run with a break', rules.realtimeCheckRequestText(`${run(62)}\n${run(62)}`), []],
])('%s', (_, found, expected) => {
  // The order counts too: messages come in the order in which the rule lists its checks.
  expect(found).toEqual(expected);
});

it('knows the 388 characters that agents can’t read', () => {
  // Each UTF-16 unit occurs once, so the number of matches is the number of different characters.
  const all = Array.from({ length: 0x10000 }, (_, code) => String.fromCharCode(code));
  // A new pattern for each use: with the "g" flag, test() remembers where it stopped, and a shared
  // one would begin the next letter there.
  const pattern = () => rules.ms932_ext_kanji_regex();
  // Two full rows of 188 and 12 from the third: 188 + 188 + 12 = 388.
  expect(all.join('').match(pattern())).toHaveLength(388);
  expect(['髙', '﨑', '㈱', '高', '①', 'é'].map((letter) => pattern().test(letter))).toEqual([
    true,
    true,
    true,
    false,
    false,
    false,
  ]);
});
