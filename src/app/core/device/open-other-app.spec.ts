/*
 * Checks by the link's click which schemes reach another app and which are dropped without an
 * error.
 */
import { openOtherApp } from './open-other-app';

it.each([
  ['mailto:somebody@example.com', true],
  ['tel:0312345678', true],
  ['sms:09012345678?&body=a', true],
  ['about:blank', false],
  ['javascript:alert(1)', false],
  ['data:text/html,a', false],
])('hands %s to another app: %s', (address, isHandedOver) => {
  // Stubbed, so that no case really follows its address.
  const click = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockReturnValue();
  openOtherApp(address);
  expect(click).toHaveBeenCalledTimes(isHandedOver ? 1 : 0);
  click.mockRestore();
});
