import { BukkenInquiryConstants } from '@app/core/constants/inquiry';
import type { InquiryContent } from '../form/contents-choice.component';

/** What can be asked about a property, as the form shows it. */
export const choices: readonly InquiryContent[] = BukkenInquiryConstants.inquiryContents.map(
  ({ mainLabel: label, subLabel, value }) => ({ label, subLabel, value }),
);
