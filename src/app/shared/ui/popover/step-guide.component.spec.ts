/*
 * Plays a guide of three steps from opening to end, going on by each of the three ways: back key,
 * mask and button. The current step is read from the copied button, so each move needs a tick
 * before the copy is looked at.
 */
import { TestBed } from '@angular/core/testing';
import { PopoverService } from './popover.service';
import { StepGuidePopoverComponent } from './step-guide.component';

it('leads through its steps, shows each target enabled, and is gone after the last', () => {
  const service = TestBed.inject(PopoverService);
  const targets = ['トーク', 'はじめる', 'さがす'].map((name) => {
    const target = document.createElement('button');
    target.textContent = name;
    // Disabled on purpose: the copy has to lose this attribute, which is checked below.
    target.disabled = true;
    return target;
  });
  const data = targets.map((target, index) => ({ target, content: `${index}<br />` }));
  const ref = service.show(StepGuidePopoverComponent, { data });
  TestBed.tick();

  const guide = () => document.querySelector('app-step-guide-popover');
  const copy = () => guide()!.querySelector('button')!;
  expect(copy().textContent).toBe('トーク');
  expect(copy().disabled).toBe(false);

  // Neither the element in full nor the text leads on.
  guide()!.querySelector<HTMLElement>('.copy')!.click();
  guide()!.querySelector('p')!.click();
  TestBed.tick();
  expect(copy().textContent).toBe('トーク');

  // The phone's back key does what a tap on the mask does.
  const register = (_: number, answer: () => void) => answer();
  document.dispatchEvent(new CustomEvent('ionBackButton', { detail: { register } }));
  TestBed.tick();
  expect(copy().textContent).toBe('はじめる');
  guide()!.querySelector<HTMLElement>('.mask')!.click();
  TestBed.tick();
  expect(copy().textContent).toBe('さがす');

  guide()!.querySelector<HTMLElement>('ion-button')!.click();
  // No tick is needed, because hidden() destroys the popover synchronously.
  expect(guide()).toBeNull();
  expect(service.popovers.value).toEqual([]);
  const late = vi.fn();
  // Subscribes after the end and is still told, as hidden$ replays its last value.
  ref.hidden$.subscribe(late);
  expect(late).toHaveBeenCalledTimes(1);
});
