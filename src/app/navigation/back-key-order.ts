/**
 * Who answers the phone's back key: the one with the highest number, which may pass it on. The UI
 * kit's own overlays have 100, and the side menu has 99.
 */
export const BackKeyOrder = {
  /** Also keeps the key from the page below while it must be answered. */
  dialog: 110,
  /** Lies below dialogs. */
  popover: 105,
  /** Pages that do more than go back. */
  page: 20,
  /** Goes back one page, and asks before it leaves the app. */
  app: 10,
} as const;
