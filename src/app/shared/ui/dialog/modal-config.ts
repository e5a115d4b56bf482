import type { StackedPage } from '@app/navigation/stacked-page';

/**
 * What a dialog is opened with. A dialog declares its data by injecting this as a public member:
 * `readonly config: ModalConfig<PickerData> = inject(ModalConfig)`. Each says which of the others it reads.
 */
export class ModalConfig<Data = undefined> {
  data!: Data;
  /**
   * The page that it belongs to, when what follows its end leads on from there. The dialog shows with
   * the page and goes with it. Without one it lies above all pages.
   */
  page?: StackedPage | null;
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
