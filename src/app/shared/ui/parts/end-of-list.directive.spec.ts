/*
 * Puts the directive on a plain element, gives that element sizes and scroll positions by hand,
 * and counts in `pages` how often the output fires. The steps build on each other: each
 * expectation depends on the lengths and positions that came before it.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { EndOfListDirective } from './end-of-list.directive';

@Component({
  imports: [EndOfListDirective],
  template: `<div [endOfListOff]="isOff()" (endOfList)="pages = pages + 1"></div>`,
  changeDetection: ChangeDetectionStrategy.Eager,
})
class HostComponent {
  readonly isOff = signal(false);
  pages = 0;
}

it('tells the end of a list once for each length, and only on the way down', async () => {
  vi.useFakeTimers();
  const fixture = TestBed.createComponent(HostComponent);
  fixture.detectChanges();
  const { componentInstance: host, nativeElement } = fixture;
  const list: HTMLElement = nativeElement.firstChild;
  /** What the list tells when it has been scrolled to a place. */
  const scroll = async (scrollTop: number, scrollHeight: number) => {
    // The count runs on through the whole test, so only the difference belongs to this scroll.
    const before = host.pages;
    // Must stay configurable, or the next call could not define the sizes again.
    Object.defineProperties(list, {
      scrollHeight: { value: scrollHeight, configurable: true },
      clientHeight: { value: 500, configurable: true },
    });
    list.scrollTop = scrollTop;
    list.dispatchEvent(new Event('scroll'));
    // The clock is a fake one and moves only here.
    await vi.advanceTimersByTimeAsync(1000);
    return host.pages - before;
  };

  // Of 2000 pixels 500 are visible: at 1000 another 500 lie below, at 1300 only 200.
  expect(await scroll(1000, 2000)).toBe(0);
  expect(await scroll(1300, 2000)).toBe(1);
  expect(await scroll(1500, 2000)).toBe(0);
  // The end again, at 1900 - 500 = 1400, but reached upwards from 1500 in a shorter list.
  expect(await scroll(1400, 1900)).toBe(0);
  expect(await scroll(3500, 4000)).toBe(1);

  host.isOff.set(true);
  fixture.detectChanges();
  expect(await scroll(4500, 5000)).toBe(0);
  host.isOff.set(false);
  fixture.detectChanges();
  expect(await scroll(3000, 4000)).toBe(0);
  expect(await scroll(3500, 4000)).toBe(1);
  vi.useRealTimers();
});
