import type { FaqSection } from './answer';
import { appQuestions } from './questions/app';
import { inquiryQuestions } from './questions/inquiry';
import { modeQuestions } from './questions/modes';
import { pairingQuestions } from './questions/pairing';

/** The whole FAQ, the same in every mode. */
export const faqSections: readonly FaqSection[] = [
  appQuestions,
  ...modeQuestions,
  pairingQuestions,
  inquiryQuestions,
];
