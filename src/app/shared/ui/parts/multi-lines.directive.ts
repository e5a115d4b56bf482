import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';

const watched = { childList: true, characterData: true };

/** Shows bound markup with exactly the line breaks that it holds, without blanks around them. */
@Directive({ selector: '[appMultiLines]', host: { style: 'white-space: pre-wrap' } })
export class MultiLinesDirective {
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private readonly observer = new MutationObserver(() => this.rewrite());

  constructor() {
    this.observer.observe(this.host, watched);
    inject(DestroyRef).onDestroy(() => this.observer.disconnect());
  }

  private rewrite(): void {
    if (!this.host.innerHTML) {
      return;
    }
    // Its own change must not call it again.
    this.observer.disconnect();
    this.host.innerHTML = breakLines(this.host.innerHTML);
    this.observer.observe(this.host, watched);
  }
}

/** Turns break tags and all kinds of line ends into line feeds. */
export function breakLines(markup: string): string {
  return markup
    .replace(/\r\n?|<br[\s/]*>/gi, '\n')
    .replace(/[ \t]*\n[ \t]*/g, '\n')
    .replace(/^[ \t\n]+|[ \t\n]+$/g, '');
}
