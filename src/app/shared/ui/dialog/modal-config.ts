/**
 * What a dialog is opened with. A dialog declares its data by injecting this as a public member:
 * `readonly config: ModalConfig<PickerData> = inject(ModalConfig)`. Each says which of the others it reads.
 */
export class ModalConfig<Data = undefined> {
  data!: Data;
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
