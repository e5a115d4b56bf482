import { computed, Directive, inject, input } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';

/**
 * Shows a text that may hold markup, from wherever it comes: `<p [appMarkup]="text"></p>`. What could
 * run is taken out, and links open above the app instead of in its place.
 */
@Directive({
  selector: '[appMarkup]',
  host: { '[innerHTML]': 'content()', '(click)': 'openLink($event)' },
})
export class MarkupDirective {
  private readonly sanitizer = inject(DomSanitizer);

  readonly appMarkup = input.required<string | null | undefined>();

  /** Most texts hold no markup after all. To look for what could run takes longer than to show them. */
  protected readonly content = computed(() => {
    const text = this.appMarkup() ?? '';
    return /[<&]/.test(text) ? text : this.sanitizer.bypassSecurityTrustHtml(text);
  });

  protected openLink(event: Event): void {
    const link = (event.target as Element).closest<HTMLAnchorElement>('a, area');
    if (!link) return;
    event.preventDefault();
    // The text may lie in something else to tap.
    event.stopPropagation();
    if (link.href) showHelp(link.href);
  }
}
