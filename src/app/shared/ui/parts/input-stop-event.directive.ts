import { Directive } from '@angular/core';

/**
 * Keeps taps on inputs and buttons from the tappable elements around them, without any attribute.
 * A button whose surroundings must see the tap carries `allowPropagation`.
 */
@Directive({
  // Radio buttons stay out: their group learns of the tap from the event.
  selector:
    '[appInputStopEvent], input, textarea, ion-input, ion-textarea, ion-searchbar, ion-checkbox, ion-toggle, ion-button:not([allowPropagation])',
  // Only the tap: what follows a finger, such as a carousel, must see where it is lifted.
  host: { '(click)': '$event.stopPropagation()' },
})
export class InputStopEventDirective {}
