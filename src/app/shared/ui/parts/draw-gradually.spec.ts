/*
 * Draws a list of single letters with drawGradually at its default pace, four items first and two
 * more per frame, and compares the text on the page right after each change and again once the
 * frames have run.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { drawGradually } from './draw-gradually';

@Component({
  template: '@for (item of drawn(); track item) {{{ item }}}',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class ListComponent {
  readonly items = signal<readonly string[]>([]);
  protected readonly drawn = drawGradually(this.items);
}

it('draws what fills the screen at once, and all the rest in the frames after it', async () => {
  const list = TestBed.createComponent(ListComponent);
  list.autoDetectChanges();
  const drawn = () => list.nativeElement.textContent;
  // Each letter becomes one item. The tick renders at once, before any frame can run, so the check
  // after it sees only the first step.
  const show = (items: string) => {
    list.componentInstance.items.set([...items]);
    TestBed.tick();
  };
  show('abcdefghi');
  expect(drawn()).toBe('abcd');
  await vi.waitFor(() => expect(drawn()).toBe('abcdefghi'));

  // Nine are drawn by now and the count stays, so nine of the eleven show at once and one frame
  // adds the last two.
  show('bcdefghijkl');
  expect(drawn()).toBe('bcdefghij');
  await vi.waitFor(() => expect(drawn()).toBe('bcdefghijkl'));

  // Only an empty list that has been rendered sets the count back to four; without this step all
  // eleven would show at once.
  show('');
  show('lkjihgfedcb');
  expect(drawn()).toBe('lkji');
  await vi.waitFor(() => expect(drawn()).toBe('lkjihgfedcb'));
});
