/** What a dialog is opened with. Each dialog says which of the members it reads. */
export class ModalConfig {
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- each dialog knows its own members
  data?: any;
  /** Whether a tap beside the dialog and the back button close it. */
  cancelable?: boolean;
  /** Whether the page behind stays undimmed. */
  hideMask?: boolean;
  largerSize?: boolean;
  /** As wide as the phone; wins over `largerSize`. */
  extraLargeSize?: boolean;
  contentAlignLeft?: boolean;
  titleAlignLeft?: boolean;
  titleFontSizeLarge?: boolean;
  titleFontWeightNormal?: boolean;
  /** Whether the box "今後は表示しない" is there. */
  doNotShowAgainCheck?: boolean;
}
