import { markLoss, putBack } from './restore-from-mirror';
import { writeRecord } from './stored-record';

const user = (UUID: string) => writeRecord('V2', { UUID });
const plans = (id: string) => writeRecord('V4', [{ id }]);

beforeEach(() => localStorage.clear());

// Whom the loss has spared, who is there when the mirror is read at last, and whose plans stay.
it.each([
  [null, 'known', 'known'],
  [null, 'new', 'known'],
  ['known', 'known', 'known'],
  ['later', 'later', undefined],
])('after a loss that spared %s, %s gets the plans of %s', (spared, here, expected) => {
  if (spared) localStorage.setItem('User', user(spared));
  localStorage.setItem('SEARCH', '{"vers');
  markLoss();
  localStorage.setItem('User', user(here));
  putBack([
    { key: 'User', value: user('known') },
    { key: 'SEARCH', value: plans('known') },
  ]);
  expect(localStorage.getItem('User')).toBe(user(expected ?? here));
  expect(localStorage.getItem('SEARCH')).toBe(expected ? plans(expected) : '{"vers');
});
