/** Globals of the page script, which runs before the app's code. */

/** The mode in use: an app type, or empty text until the start has found it. */
declare var appType: string; // eslint-disable-line no-var
