/** The app's main file, whose name changes with its content. */
const mainFile = /main(-[\w-]{8})?\.js/;

const nameIn = (text: string) => mainFile.exec(text)?.[0];

/** Notes of earlier restarts: a cache may still give the old page, which would start anew for ever. */
const earlier = { ...sessionStorage };

/**
 * Starts the app anew when another version has taken its place on the server: code that can't be
 * loaded is then gone for good, and each tap that needs some would fail until the tab is closed.
 */
export const reloadWhenReplaced = async (): Promise<void> => {
  const startPage = await fetch('index.html', {
    cache: 'no-store',
    signal: AbortSignal.timeout(5000),
  }).then(
    (reply) => reply.text(),
    () => '',
  );
  const current = nameIn(startPage);
  const running = Array.from(document.scripts, ({ src }) => nameIn(src)).find(Boolean);
  if (!current || !running || current === running || earlier[`restart:${current}`]) return;
  sessionStorage.setItem(`restart:${current}`, 'true');
  location.reload();
  // Nobody needs to hear of a failure that ends with the page.
  await new Promise(() => undefined);
};
