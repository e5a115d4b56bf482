/** Whether the app runs in its own shell on a phone, which brings the plug-ins, or in any browser. */
export const isInPhoneShell = (): boolean =>
  !!(
    globalThis as { Capacitor?: { isNativePlatform?(): boolean } }
  ).Capacitor?.isNativePlatform?.();
