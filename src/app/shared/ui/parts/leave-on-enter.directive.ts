import { Directive, ElementRef, inject } from '@angular/core';

/** What the key code is while an input method has the key. */
const takenByInputMethod = 229;

/** Lets Enter leave a field, except where it ends the conversion of Japanese text. */
@Directive({ selector: 'input[leaveOnEnter]', host: { '(keydown.enter)': 'leave($event)' } })
export class LeaveOnEnterDirective {
  private readonly field: HTMLInputElement = inject(ElementRef).nativeElement;

  protected leave(event: Event): void {
    const { isComposing, keyCode } = event as KeyboardEvent;
    // Apple's browsers end the conversion first, and only the code still tells of it.
    if (!isComposing && keyCode !== takenByInputMethod) this.field.blur();
  }
}
