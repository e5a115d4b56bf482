/*
 * Renders a text with a link and a picture inside a button, and taps on both the link and the
 * plain text. The button's counter shows which taps get through to what lies around, and a stub
 * stands in for the global showHelp, which the directive calls with the link's address.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MarkupDirective } from './markup.directive';

@Component({
  imports: [MarkupDirective],
  template: `<button type="button" (click)="taps = taps + 1"><p [appMarkup]="text"></p></button>`,
  changeDetection: ChangeDetectionStrategy.Eager,
})
class HostComponent {
  taps = 0;
  text =
    'お知らせ<br><a href="https://elsewhere.test/login"><b>ログイン</b></a><img src="x" onerror="alert()">';
}

it('opens links above the app, and leaves other taps to what lies around the text', () => {
  const showHelp = vi.fn();
  vi.stubGlobal('showHelp', showHelp);
  const { componentInstance: host, nativeElement } = TestBed.createComponent(HostComponent);
  TestBed.tick();
  const tap = (selector: string) => {
    const event = new MouseEvent('click', { bubbles: true, cancelable: true });
    nativeElement.querySelector(selector).dispatchEvent(event);
    // True once a listener has kept the browser from following the link itself.
    return event.defaultPrevented;
  };
  // The text holds a `<`, so it goes through Angular's sanitizer, which drops the attribute.
  expect(nativeElement.querySelector('[onerror]')).toBeNull();
  // The tap lands on the bold text within the link, which is found from there by looking upwards.
  expect(tap('a b')).toBe(true);
  expect(showHelp).toHaveBeenCalledExactlyOnceWith('https://elsewhere.test/login');
  expect(host.taps).toBe(0);
  expect(tap('p')).toBe(false);
  expect(host.taps).toBe(1);
  vi.unstubAllGlobals();
});
