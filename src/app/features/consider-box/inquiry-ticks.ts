/** A property that the user ticked, or not any more, to ask about several at once. */
export interface InquiryTick {
  id: string;
  checked: boolean;
}
