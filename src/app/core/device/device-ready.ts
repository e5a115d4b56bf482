/** Settled once the phone's plug-ins answer; also for those who ask long after. */
export const deviceReady = new Promise<void>((resolve) =>
  document.addEventListener('deviceready', () => resolve(), { once: true }),
);

/** A browser has no plug-ins to wait for: it says so at once. */
export const announceBrowserAsDevice = (): void => {
  document.dispatchEvent(new Event('deviceready'));
};
