/*
 * Checks which changes from another tab make this one reload. Each test loads a fresh `other-tabs`
 * module, catches the listener it registers and calls it with made-up storage events, while
 * `location.reload` is a mock that counts.
 */
import { writeRecord } from './stored-record';

const reload = vi.fn();

/** Opens a page that somebody looks at, and lets it hear what another tab has changed. */
const openTab = async () => {
  // `isOutdated` belongs to the module and never turns false again, so a second test needs a new
  // copy.
  vi.resetModules();
  reload.mockReset();
  let hear!: (change: StorageEventInit) => void;
  // Catches the listener instead of registering it, so none is left on the window for later tests.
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
  // Flags aren't shared between tabs, so this is ignored. A null key means that everything was
  // deleted.
  hear({ key: 'Flag', newValue: '{}' });
  expect(reload).not.toHaveBeenCalled();
  hear({ key: null });
  hear({ key: 'User', newValue: writeRecord('V2', { UUID: 'u-1' }) });
  expect(reload).toHaveBeenCalledOnce();
});

const room = (bukkenId: string) => ({ bukkenId, roomId: '1', tatemonoId: '1' });
const visited = { id: 'a', favId: [], visitedId: [room('1')] };
const other = { id: 'b', favId: [], visitedId: [] };

// The last number is how many reloads are expected. A difference in `visitedId` alone causes none.
it.each<[string, unknown[] | null, unknown[] | null, number]>([
  ['looks at a room', [visited, other], [visited, { ...other, visitedId: [room('2')] }], 0],
  ['looks at a room for a plan of old', [{ ...visited, visitedId: null }], [visited], 0],
  ['keeps a room that it has looked at', [other], [{ ...visited, id: 'b', favId: [room('1')] }], 1],
  ['deletes a plan', [visited, other], [visited], 1],
  ['makes the first plan', null, [visited], 1],
  ['forgets all plans', [visited], null, 1],
])('when another tab %s', async (_, before, now, restarts) => {
  const hear = await openTab();
  const [oldValue, newValue] = [before, now].map((plans) => plans && writeRecord('V4', plans));
  hear({ key: 'SEARCH', oldValue, newValue });
  expect(reload).toHaveBeenCalledTimes(restarts);
});
