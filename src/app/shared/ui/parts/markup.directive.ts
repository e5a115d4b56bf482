import { Directive, input } from '@angular/core';

/**
 * Shows a text that may hold markup, from wherever it comes: `<p [appMarkup]="text"></p>`. What could
 * run is taken out, and links open above the app instead of in its place.
 */
@Directive({
  selector: '[appMarkup]',
  host: { '[innerHTML]': 'appMarkup() ?? ""', '(click)': 'openLink($event)' },
})
export class MarkupDirective {
  readonly appMarkup = input.required<string | null | undefined>();

  protected openLink(event: Event): void {
    const link = (event.target as Element).closest<HTMLAnchorElement>('a, area');
    if (!link) return;
    event.preventDefault();
    // The text may lie in something else to tap.
    event.stopPropagation();
    if (link.href) showHelp(link.href);
  }
}
