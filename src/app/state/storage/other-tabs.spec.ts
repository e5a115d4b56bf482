import { writeRecord } from './stored-record';

const reload = vi.fn();

/** Opens a page that somebody looks at, and lets it hear what another tab has changed. */
const openTab = async () => {
  vi.resetModules();
  reload.mockReset();
  let hear!: (change: StorageEventInit) => void;
  vi.stubGlobal('addEventListener', (_: string, listener: typeof hear) => (hear = listener));
  vi.spyOn(document, 'addEventListener').mockReturnValue();
  vi.spyOn(document, 'hidden', 'get').mockReturnValue(false);
  vi.stubGlobal('location', { reload });
  const { followOtherTabs } = await import('./other-tabs');
  followOtherTabs();
  return hear;
};
afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

it('starts anew once, however much another tab changes', async () => {
  const hear = await openTab();
  hear({ key: 'Flag', newValue: '{}' });
  expect(reload).not.toHaveBeenCalled();
  hear({ key: null });
  hear({ key: 'User', newValue: writeRecord('V2', { UUID: 'u-1' }) });
  expect(reload).toHaveBeenCalledOnce();
});
