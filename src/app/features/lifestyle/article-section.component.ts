import { ChangeDetectionStrategy, Component, signal } from '@angular/core';

/**
 * A block of an article that opens and closes in place, by a tap anywhere on it. What stands in its
 * header carries the attribute `header`.
 */
@Component({
  selector: 'app-article-section',
  template: `
    <button class="folds" type="button" [attr.aria-expanded]="isOpen()">
      <ng-content select="[header]" />
    </button>
    <div class="contents">
      <div><ng-content /></div>
    </div>
  `,
  styleUrl: './article-section.component.css',
  host: { '[class.open]': 'isOpen()', '(click)': 'toggle($event)' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ArticleSectionComponent {
  protected readonly isOpen = signal(false);

  protected toggle({ target }: Event): void {
    // Whoever marks some words of the text wants to read on.
    const marked = getSelection();
    if (marked?.type === 'Range' && marked.getRangeAt(0).intersectsNode(target as Node)) return;
    this.isOpen.update((isOpen) => !isOpen);
  }
}
