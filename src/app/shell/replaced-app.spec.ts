/** Opens the page, and tells whether it starts anew when the server has this version of the app. */
const restartsFor = async (version: string) => {
  // The module copies sessionStorage when it loads, so each opening needs a fresh import to see
  // earlier restarts.
  vi.resetModules();
  const { reloadWhenReplaced } = await import('./replaced-app');
  return new Promise<boolean>((resolve) => {
    vi.stubGlobal('location', { reload: () => resolve(true) });
    vi.stubGlobal('fetch', async () => new Response(`<script src="main-${version}.js">`));
    // After a restart this promise never settles, so only the reload can give the answer then.
    void reloadWhenReplaced().then(() => resolve(false));
  });
};

it('starts anew once for each version, as a cache may still give the page of the old one', async () => {
  sessionStorage.clear();
  const script = document.createElement('script');
  script.src = 'main-RUNNING1.js';
  document.head.append(script);

  expect(await restartsFor('RUNNING1')).toBe(false);
  expect(await restartsFor('NEWER_01')).toBe(true);
  expect(await restartsFor('NEWER_01')).toBe(false);
  expect(await restartsFor('NEWER_02')).toBe(true);
  // Notes are kept per version, so that of NEWER_01 still holds after NEWER_02.
  expect(await restartsFor('NEWER_01')).toBe(false);
  script.remove();
});
