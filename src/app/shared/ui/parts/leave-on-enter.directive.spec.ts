/*
 * Sends Enter to a focused field in three states of the keyboard and checks whether the field
 * still has the focus afterwards.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LeaveOnEnterDirective } from './leave-on-enter.directive';

@Component({
  imports: [LeaveOnEnterDirective],
  template: '<input leaveOnEnter />',
  changeDetection: ChangeDetectionStrategy.Eager,
})
class FieldComponent {}

// The last row leaves isComposing at its default, false, so the key code alone has to keep the
// focus there.
it.each([
  ['leaves the field', {}, false],
  ['stays while Japanese is being converted', { isComposing: true }, true],
  ["stays when Apple's browser has just converted it", { keyCode: 229 }, true],
])('%s', (_, details, stays) => {
  const fixture = TestBed.createComponent(FieldComponent);
  // An element outside the document can't take the focus, and the rows that expect it to stay
  // would fail.
  document.body.append(fixture.nativeElement);
  const field: HTMLInputElement = fixture.nativeElement.querySelector('input');
  field.focus();
  field.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', ...details }));
  expect(document.activeElement === field).toBe(stays);
});
